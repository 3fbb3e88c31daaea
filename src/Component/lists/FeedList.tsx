import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import {useState} from 'react'
import type {Ref} from 'react'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {FlashList} from './FlashList'

/**
 * A list that gets its new rows at the top. If the pro is there, they show at once; further down, the visible rows stay
 * where they are instead of moving away under a finger.
 */
export function FeedList<Item>({onScroll, ...props}: FlashListProps<Item> & {ref?: Ref<FlashListRef<Item>>}) {
  const [isAtTop, setIsAtTop] = useState(true)
  const watchTop = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    setIsAtTop(event.nativeEvent.contentOffset.y <= 0)
    onScroll?.(event)
  }
  return (
    <FlashList {...props} onScroll={watchTop} maintainVisibleContentPosition={isAtTop ? showNewRows : keepPosition} />
  )
}

const showNewRows = {disabled: true}
const keepPosition = {disabled: false}
