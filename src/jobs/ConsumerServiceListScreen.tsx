import {useState} from 'react'
import type {ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {FlashList} from '@/Component/lists/FlashList'
import {colorTokens} from '@/Component/tokens'
import {CardSkeleton} from '@/Component/waiting/CardSkeleton'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {navigationService, useQueryWithError} from '@/core'
import type {ReplyEnvelope, ScreenProps} from '@/core'
import {EmptyState} from './components/EmptyState'
import {NoOrder} from './components/NoOrder'
import {OrderCard} from './components/OrderCard'
import {JobTypePicker} from './components/JobTypePicker'
import type {JobType} from './components/JobTypePicker'
import {listStyles} from './components/listStyles'
import {getConsumerOrders} from './orders/requests'
import type {DealTransaction} from './orders/requests'
import {QuotedCard} from './quoted/QuotedCard'
import {getConsumerJobs} from './quoted/requests'
import type {JobListItem} from './quoted/requests'

type ConsumerServiceListProps = ScreenProps<{
  consumerId: string
  /** The quote or order that the conversation is about; its card is highlighted. */
  defaultSelectedQuotedId?: JobListItem['quoteId']
  defaultSelectedOrderId?: DealTransaction['id']
}>

/** All jobs and orders of one customer. */
export function ConsumerServiceListScreen({route}: ConsumerServiceListProps) {
  const {consumerId, defaultSelectedQuotedId, defaultSelectedOrderId} = route.params
  const [type, setType] = useState<JobType>(defaultSelectedOrderId && !defaultSelectedQuotedId ? 'order' : 'quoted')
  return (
    <View style={styles.screen}>
      <Header
        hideBottomBorder
        title={<FormattedMessage id="consumerServiceList.header" defaultMessage="服務資料" />}
        leftIconButtonType={{type: 'back', onPress: navigationService.goBack}}
      />
      <JobTypePicker selected={type} onPress={setType} />
      {type === 'quoted' ? (
        <CardList<JobListItem>
          key="quoted"
          queryKey={['consumer-quote-list', consumerId]}
          fetchList={() => getConsumerJobs(consumerId)}
          empty={<EmptyState />}
          keyOf={job => String(job.quoteId)}
          cardOf={job => <QuotedCard hideChatBtn job={job} defaultSelectedQuotedId={defaultSelectedQuotedId} />}
        />
      ) : (
        <CardList<DealTransaction>
          key="order"
          queryKey={['consumer-deal-list', consumerId]}
          fetchList={() => getConsumerOrders(consumerId)}
          empty={<NoOrder />}
          keyOf={order => String(order.id)}
          cardOf={order => <OrderCard hideChatBtn order={order} defaultSelectedOrderId={defaultSelectedOrderId} />}
        />
      )}
    </View>
  )
}

interface CardListProps<Item> {
  queryKey: string[]
  fetchList: () => Promise<ReplyEnvelope<Item[]>>
  empty: ReactElement
  keyOf: (item: Item) => string
  cardOf: (item: Item) => ReactElement
}

/** Short, so that a later visit whose request fails shows the error instead of an old list. */
const CACHE_MS = 1000

function CardList<Item>({queryKey, fetchList, empty, keyOf, cardOf}: CardListProps<Item>) {
  const {data, error, isFetching, refetch} = useQueryWithError<Item[]>(
    queryKey,
    fetchList,
    false,
    // Without a customer id the back end would return every customer's.
    {gcTime: CACHE_MS, enabled: queryKey.every(Boolean)},
    [],
  )
  return (
    <FlashList
      // While fetching, the list cached by an earlier visit is hidden: it may be out of date.
      data={isFetching || !Array.isArray(data) ? [] : data}
      renderItem={({item}) => <View style={listStyles.card}>{cardOf(item)}</View>}
      keyExtractor={keyOf}
      showsVerticalScrollIndicator={false}
      ListEmptyComponent={
        isFetching ? <CardSkeleton /> : error ? <TryAgain error={error} onPress={() => void refetch()} /> : empty
      }
      contentContainerStyle={listStyles.content}
    />
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
