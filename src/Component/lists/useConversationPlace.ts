import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useRef} from 'react'
import type {RefObject} from 'react'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {useSteady} from '../hooks'

/** So close to the end still counts as there. */
const END = 40

/** For `maintainVisibleContentPosition`: the newest message stands at the bottom. */
export const fromNewest = {
  startRenderingFromBottom: true,
  autoscrollToBottomThreshold: 0.1,
  animateAutoScrollToBottom: false,
}

/**
 * Who reads the newest messages goes on doing so when the list gets less room; who has gone up keeps the place.
 * What the pro sends is seen all the same: `newestOwn` is another one then.
 */
export function useConversationPlace<Row>(list: RefObject<FlashListRef<Row> | null>, newestOwn: unknown) {
  const isAtEnd = useRef(true)
  const height = useRef(0)
  const stayAtEnd = useSteady(() => {
    if (isAtEnd.current) void list.current?.scrollToEnd({animated: false})
  })
  const notePlace = useSteady(({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent
    const isNearEnd = contentOffset.y + layoutMeasurement.height > contentSize.height - END
    // A list that has just lost room is still to follow its end: nobody has gone up.
    const hasNewHeight = layoutMeasurement.height !== height.current
    height.current = layoutMeasurement.height
    isAtEnd.current = isNearEnd || (hasNewHeight && isAtEnd.current)
  })
  useEffect(() => {
    if (newestOwn) void list.current?.scrollToEnd({animated: false})
  }, [list, newestOwn])
  return {stayAtEnd, notePlace}
}
