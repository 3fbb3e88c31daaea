import type {FlashListRef} from '@shopify/flash-list'
import {useIsFocused} from '@react-navigation/native'
import {useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useIsKeyboardUp} from '@/Component/hooks'
import {ListFooter} from '@/Component/lists/ListFooter'
import {RowList} from '@/Component/lists/RowList'
import {colorTokens, typography} from '@/Component/tokens'
import {CardSkeleton} from '@/Component/waiting/CardSkeleton'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {fetchContractProfiles, useAppDispatch, useAppSelector} from '@/core'
import {NoOrder} from '../components/NoOrder'
import {OrderCard} from '../components/OrderCard'
import {listContent, listStyles} from '../components/listStyles'
import {getDealTransactionFilter} from './actions'
import type {OrderDaySection} from './daySections'
import {FilterSection} from './filters/FilterSection'
import {useOrders} from './queries'
import {RedeemButton} from './RedeemButton'
import type {DealTransaction, OrderListFilter} from './requests'
import {selectContractProfiles, selectHaveProfilesLoaded, selectProfilesError} from './selectors'
import {useAutoRefresh} from './useAutoRefresh'

/** The orders, grouped by day. Only a pro with a profile under contract can sell deals. */
export function OrderPanel({link}: {link?: object}) {
  const dispatch = useAppDispatch()
  const [filter, setFilter] = useState<OrderListFilter>({})
  // A search hides the other filters and ignores them; they apply again afterwards.
  const activeFilter = useMemo(() => (filter.keywords ? {keywords: filter.keywords} : filter), [filter])
  const orders = useOrders(activeFilter)
  const {sections, totalCount, isFetching, hasNextPage, refetch} = orders
  const list = useRef<FlashListRef<Row>>(null)
  const isKeyboardShown = useIsKeyboardUp()
  const isSeller = useAppSelector(selectContractProfiles).length > 0
  const haveProfilesLoaded = useAppSelector(selectHaveProfilesLoaded)
  const profilesError = useAppSelector(selectProfilesError)

  useEffect(() => {
    dispatch(getDealTransactionFilter())
    dispatch(fetchContractProfiles())
  }, [dispatch])
  const rows = useMemo(() => sections.flatMap(rowsOf), [sections])
  useAutoRefresh({
    link,
    isFetching,
    isFocused: useIsFocused(),
    agreesWith: ({id, statusLabel}) =>
      !rows.some(row => isOrder(row) && row.id === id && row.statusLabel !== statusLabel),
    refetch: () => {
      const {startIndex = 0, endIndex = 0} = list.current?.computeVisibleIndices() ?? {}
      return orders.refetchVisible(rows.slice(startIndex, endIndex + 1).filter(isOrder))
    },
  })

  const hasOrders = rows.length > 0
  const loadMore = () => {
    if (hasOrders && hasNextPage && !isFetching) void orders.fetchNextPage()
  }

  const retryAll = () => {
    dispatch(fetchContractProfiles())
    if (orders.isError) void refetch()
  }
  if (!isSeller) {
    return (
      <View style={styles.panel}>
        {/* A failed request does not mean that the pro has no profile to sell with. */}
        {profilesError ? (
          <TryAgain error={profilesError} onPress={retryAll} />
        ) : haveProfilesLoaded && orders.isFetched ? (
          <NoOrder noProfile />
        ) : (
          skeleton
        )}
      </View>
    )
  }
  return (
    <View style={styles.panel}>
      <FilterSection
        filterValues={filter}
        updateFilter={setFilter}
        // The filters stay usable while a further page loads.
        isFetching={isFetching && !orders.isFetchingNextPage}
        totalCount={orders.isError ? undefined : totalCount}
      />
      <View style={styles.panel}>
        <RowList
          // A new filter remounts the list, so that it starts at the top even if its orders are cached.
          key={JSON.stringify(activeFilter)}
          listRef={list}
          data={rows}
          extraData={filter.keywords}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          getItemType={getItemType}
          isLoading={isFetching && hasOrders}
          onRefresh={() => void orders.restart()}
          onEndReached={loadMore}
          onEndReachedThreshold={0.8}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          footer={
            hasOrders && (
              <ListFooter
                isFetching={isFetching}
                hasMore={hasNextPage}
                error={orders.isFetchNextPageError ? orders.error : undefined}
                onRetry={loadMore}
              />
            )
          }
          empty={
            isFetching ? (
              <CardSkeleton />
            ) : orders.isError ? (
              <TryAgain error={orders.error} onPress={() => void refetch()} />
            ) : (
              <NoOrder noSearchResult={!!filter.keywords} />
            )
          }
          contentContainerStyle={styles.list}
        />
      </View>
      {!isKeyboardShown && redeemButton}
    </View>
  )
}

/** A day's heading or an order. Both stay equal when further pages load, so that visible rows do not re-render. */
type Row = string | DealTransaction

const isOrder = (row: Row): row is DealTransaction => typeof row !== 'string'

const rowsOf = ({date, data}: OrderDaySection): Row[] => [date, ...data]

const keyExtractor = (row: Row) => (isOrder(row) ? `order-${row.id}` : `day-${row}`)

const getItemType = (row: Row) => (isOrder(row) ? 'order' : 'day')

const renderItem = ({item, extraData}: {item: Row; extraData?: string}) =>
  isOrder(item) ? (
    <View style={listStyles.card}>
      <OrderCard order={item} searchValue={extraData} />
    </View>
  ) : (
    <Text role="heading" style={styles.day}>
      {item}
    </Text>
  )

const redeemButton = <RedeemButton />
const skeleton = (
  <View style={listStyles.content}>
    <CardSkeleton />
  </View>
)

const styles = StyleSheet.create({
  panel: {flex: 1, backgroundColor: colorTokens.white},
  // The last card can be scrolled clear of the button.
  list: {...listContent, paddingBottom: 112},
  day: {...typography.Tiny, color: colorTokens.grey, paddingBottom: 8},
})
