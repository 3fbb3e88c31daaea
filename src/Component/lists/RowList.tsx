import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import {createContext, memo, useContext, useEffect, useRef} from 'react'
import type {ComponentProps, ReactElement, ReactNode, Ref} from 'react'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {useStableCallback} from '../hooks'
import {FeedList} from './FeedList'
import {ListRefresh} from './ListRefresh'

type Rows<Item> = Pick<
  FlashListProps<Item>,
  | 'data'
  | 'extraData'
  | 'renderItem'
  | 'keyExtractor'
  | 'getItemType'
  | 'stickyHeaderIndices'
  | 'onEndReachedThreshold'
  | 'contentContainerStyle'
  | 'keyboardShouldPersistTaps'
  | 'keyboardDismissMode'
>

interface RowsProps<Item> extends Rows<Item> {
  listRef?: Ref<FlashListRef<Item>>
  onRefresh: () => void
  onEndReached: () => void
}

interface Indicators {
  isLoading: boolean
  /** Shown below the last row. */
  footer: ReactNode
  /** Shown if there are no rows. */
  empty: ReactNode
}

const IndicatorsContext = createContext<Indicators>({isLoading: false, footer: null, empty: null})

/** A list that loads page by page. When loading starts or ends, only the indicators re-render, not the rows. */
export function RowList<Item>({
  isLoading,
  footer,
  empty,
  onRefresh,
  onEndReached,
  ...rows
}: RowsProps<Item> & Indicators) {
  const refresh = useStableCallback(onRefresh)
  // A list reports its end only once. If it does so during a load, the next page is requested afterwards.
  const isEndReached = useRef(false)
  const loadMore = useStableCallback(() => {
    isEndReached.current = isLoading
    if (!isLoading) onEndReached()
  })
  useEffect(() => {
    if (!isLoading && isEndReached.current) loadMore()
  }, [isLoading, loadMore])
  /** Forgets that the end was reached if the pro is no longer near it, for example after a reload. */
  const watchEnd = useStableCallback(({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent
    if (contentOffset.y + 2 * layoutMeasurement.height < contentSize.height) isEndReached.current = false
  })
  return (
    <IndicatorsContext value={{isLoading, footer, empty}}>
      <MemoizedRows {...rows} onRefresh={refresh} onEndReached={loadMore} onScroll={watchEnd} />
    </IndicatorsContext>
  )
}

type MemoizedRowsProps<Item> = RowsProps<Item> & Pick<FlashListProps<Item>, 'onScroll'>

const MemoizedRows = memo(function MemoizedRows<Item>({listRef, onRefresh, ...rows}: MemoizedRowsProps<Item>) {
  return (
    <FeedList
      {...rows}
      ref={listRef}
      refreshControl={<Refresh onRefresh={onRefresh} />}
      ListFooterComponent={Footer}
      ListEmptyComponent={Empty}
    />
  )
}) as <Item>(props: MemoizedRowsProps<Item>) => ReactElement

const Refresh = (props: Omit<ComponentProps<typeof ListRefresh>, 'isLoading'>) => (
  <ListRefresh {...props} isLoading={useContext(IndicatorsContext).isLoading} />
)
const Footer = () => useContext(IndicatorsContext).footer
const Empty = () => useContext(IndicatorsContext).empty
