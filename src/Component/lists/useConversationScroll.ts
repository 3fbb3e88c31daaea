import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useRef} from 'react'
import type {RefObject} from 'react'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {useStableCallback} from '../hooks'

/** Within this distance the list still counts as being at its end. */
const END_TOLERANCE = 40

/** For `maintainVisibleContentPosition`: the newest message is at the bottom. */
export const fromNewest = {
  startRenderingFromBottom: true,
  autoscrollToBottomThreshold: 0.1,
  animateAutoScrollToBottom: false,
}

/**
 * Keeps the end of a conversation visible when the list gets smaller, unless the pro has scrolled up. `justSent`
 * identifies the message that the pro has just sent: when it changes, the list scrolls to the end.
 */
export function useConversationScroll<Row>(list: RefObject<FlashListRef<Row> | null>, justSent: unknown) {
  const isAtEnd = useRef(true)
  const height = useRef(0)
  const stayAtEnd = useStableCallback(() => {
    if (isAtEnd.current) void list.current?.scrollToEnd({animated: false})
  })
  const trackPosition = useStableCallback(({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent
    const isNearEnd = contentOffset.y + layoutMeasurement.height > contentSize.height - END_TOLERANCE
    // Just after a change of height the list has not followed its end yet, which is not the pro scrolling up.
    const hasNewHeight = layoutMeasurement.height !== height.current
    height.current = layoutMeasurement.height
    isAtEnd.current = isNearEnd || (hasNewHeight && isAtEnd.current)
  })
  useEffect(() => {
    if (justSent) void list.current?.scrollToEnd({animated: false})
  }, [list, justSent])
  return {stayAtEnd, trackPosition}
}
