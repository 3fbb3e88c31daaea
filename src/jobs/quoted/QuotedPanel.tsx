import type {FlashListRef} from '@shopify/flash-list'
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useStableCallback} from '@/Component/hooks'
import {ListFooter} from '@/Component/lists/ListFooter'
import {RowList} from '@/Component/lists/RowList'
import {colorTokens} from '@/Component/tokens'
import {CardSkeleton} from '@/Component/waiting/CardSkeleton'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {EmptyState} from '../components/EmptyState'
import {NoSearchResult} from '../components/NoSearchResult'
import {listStyles} from '../components/listStyles'
import {filterOf, isFiltered, NO_CHOICE} from './filter'
import type {FilterChoice} from './filter'
import {FilterSection} from './FilterSection'
import {QuotedCard} from './QuotedCard'
import type {JobListItem} from './requests'
import {useQuotedJobs} from './useQuotedJobs'

/** The jobs that the pro has quoted for. */
export function QuotedPanel() {
  const [choice, setChoice] = useState(NO_CHOICE)
  const {status, jobs, isFetching, hasMore, error, pageError, retry, refresh, loadMore, changeFilter} = useQuotedJobs()
  const list = useRef<FlashListRef<JobListItem>>(null)

  const choose = useStableCallback((next: FilterChoice) => {
    setChoice(next)
    changeFilter(filterOf(next))
    list.current?.scrollToOffset({offset: 0, animated: false})
  })
  return (
    <View style={styles.panel}>
      <FilterSection choice={choice} onChange={choose} />
      <View style={styles.panel}>
        <RowList
          listRef={list}
          data={jobs}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          isLoading={status === 'loaded' && isFetching}
          onRefresh={refresh}
          onEndReached={loadMore}
          onEndReachedThreshold={0.8}
          footer={jobs.length > 0 && <ListFooter {...{isFetching, hasMore}} error={pageError} onRetry={loadMore} />}
          empty={
            status === 'loading' ? (
              <CardSkeleton />
            ) : status === 'failed' ? (
              <TryAgain error={error} onPress={retry} />
            ) : isFiltered(choice) ? (
              <NoSearchResult />
            ) : (
              <EmptyState />
            )
          }
          contentContainerStyle={listStyles.content}
        />
      </View>
    </View>
  )
}

const keyExtractor = ({quoteId}: JobListItem) => `job-${quoteId}`
const renderItem = ({item}: {item: JobListItem}) => (
  <View style={listStyles.card}>
    <QuotedCard job={item} />
  </View>
)

const styles = StyleSheet.create({panel: {flex: 1, backgroundColor: colorTokens.white}})
