import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import {useState} from 'react'
import type {Ref} from 'react'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {FlashList} from './FlashList'

/**
 * A list whose new rows come on top. Whoever is at the top sees them at once; further down the rows in sight stay where
 * they are, or they would slip from under a finger.
 */
export function FeedList<Item>({onScroll, ...props}: FlashListProps<Item> & {ref?: Ref<FlashListRef<Item>>}) {
  const [isAtTop, setIsAtTop] = useState(true)
  const watchTop = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    setIsAtTop(event.nativeEvent.contentOffset.y <= 0)
    onScroll?.(event)
  }
  return <FlashList {...props} onScroll={watchTop} maintainVisibleContentPosition={isAtTop ? free : held} />
}

const free = {disabled: true}
const held = {disabled: false}
