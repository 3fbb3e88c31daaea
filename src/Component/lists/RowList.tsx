import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import {createContext, memo, useContext, useEffect, useRef} from 'react'
import type {ComponentProps, ReactElement, ReactNode, Ref} from 'react'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {useSteady} from '../hooks'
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
  | 'onScroll'
>

interface RowsProps<Item> extends Rows<Item> {
  listRef?: Ref<FlashListRef<Item>>
  onRefresh: () => void
  onEndReached: () => void
}

interface Signs {
  isLoading: boolean
  /** Below the last row. */
  footer: ReactNode
  /** In place of rows. */
  empty: ReactNode
}

const SignsContext = createContext<Signs>({isLoading: false, footer: null, empty: null})

/** A list that is loaded page by page. What shows a load is told of it by itself: the rows are not drawn for it. */
export function RowList<Item>({isLoading, footer, empty, onRefresh, onEndReached, ...rows}: RowsProps<Item> & Signs) {
  const refresh = useSteady(onRefresh)
  // A list tells only once that its end is reached: during a load, that is heard after it.
  const isEndReached = useRef(false)
  const loadMore = useSteady(() => {
    isEndReached.current = isLoading
    if (!isLoading) onEndReached()
  })
  useEffect(() => {
    if (!isLoading && isEndReached.current) loadMore()
  }, [isLoading, loadMore])
  /** Whoever is back further up, such as on a list that began anew, has not asked for more. */
  const watchEnd = useSteady(({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent
    if (contentOffset.y + 2 * layoutMeasurement.height < contentSize.height) isEndReached.current = false
  })
  return (
    <SignsContext value={{isLoading, footer, empty}}>
      <SteadyRows {...rows} onRefresh={refresh} onEndReached={loadMore} onScroll={watchEnd} />
    </SignsContext>
  )
}

const SteadyRows = memo(function SteadyRows<Item>({listRef, onRefresh, ...rows}: RowsProps<Item>) {
  return (
    <FeedList
      {...rows}
      ref={listRef}
      refreshControl={<Refresh onRefresh={onRefresh} />}
      ListFooterComponent={Footer}
      ListEmptyComponent={Empty}
    />
  )
}) as <Item>(props: RowsProps<Item>) => ReactElement

const Refresh = (props: Omit<ComponentProps<typeof ListRefresh>, 'isLoading'>) => (
  <ListRefresh {...props} isLoading={useContext(SignsContext).isLoading} />
)
const Footer = () => useContext(SignsContext).footer
const Empty = () => useContext(SignsContext).empty
