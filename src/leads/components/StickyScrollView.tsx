import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import {useRef, useState} from 'react'
import type {ComponentProps, ReactNode, Ref} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {FlashList} from '@/Component/lists/FlashList'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {colorTokens, dimensions, HEIGHT, isAndroid} from '@/Component/tokens'

export const HEADER_EXPANDED_HEIGHT = dimensions.navbarHeight
/** What stays of the top bar: the ground under an iPhone's status bar, nothing on Android. */
export const HEADER_COLLAPSED_HEIGHT = HEADER_EXPANDED_HEIGHT - 56
const COLLAPSE = HEADER_EXPANDED_HEIGHT - HEADER_COLLAPSED_HEIGHT
/** Scrolled this far, the top bar has gone; on Android it goes at half the speed of the list. */
const COLLAPSE_SCROLL = isAndroid ? COLLAPSE * 2 : COLLAPSE

interface StickyScrollViewProps<Item> {
  navbarProps: ComponentProps<typeof StaticNavbar>
  /** Stands between top bar and list and does not scroll. */
  stickyComponent: ReactNode
  flatListProps: FlashListProps<Item>
  listRef?: Ref<FlashListRef<Item>>
  children?: ReactNode
}

/**
 * A list under a top bar that slides away as the list scrolls. Bar and list are only moved, never
 * resized, so that a scroll lays out and redraws nothing.
 */
export function StickyScrollView<Item>({
  navbarProps,
  stickyComponent,
  flatListProps,
  listRef,
  children,
}: StickyScrollViewProps<Item>) {
  const [scrolled] = useState(() => new Animated.Value(0))
  const [moves] = useState(() => {
    const move = (to: number) =>
      scrolled.interpolate({inputRange: [0, COLLAPSE_SCROLL], outputRange: [0, to], extrapolate: 'clamp'})
    return {up: {transform: [{translateY: move(-COLLAPSE)}]}, down: {transform: [{translateY: move(COLLAPSE)}]}}
  })

  const place = useRef(0)
  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize} = event.nativeEvent
    const next = Math.min(Math.max(contentOffset.y, 0), COLLAPSE_SCROLL)
    // A list that nearly fits must not lose its bar; at the top the bar always comes back.
    // Once the bar has gone, the rest of the way moves nothing: each new value would draw the bar anew.
    if (next !== place.current && (next === 0 || contentSize.height > HEIGHT - HEADER_EXPANDED_HEIGHT)) {
      place.current = next
      scrolled.setValue(next)
    }
    flatListProps.onScroll?.(event)
  }

  return (
    <View style={styles.screen}>
      <Animated.View style={[styles.header, moves.up]}>
        <View style={styles.headerClip}>
          <Animated.View style={moves.down}>
            <StaticNavbar {...navbarProps} />
          </Animated.View>
        </View>
      </Animated.View>
      <Animated.View style={[styles.body, moves.up]}>
        {stickyComponent}
        <View style={styles.list}>
          <FlashList ref={listRef} {...flatListProps} onScroll={onScroll} scrollEventThrottle={16} />
        </View>
      </Animated.View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, overflow: 'hidden', backgroundColor: colorTokens.grey5},
  body: {position: 'absolute', left: 0, right: 0, top: HEADER_EXPANDED_HEIGHT, bottom: -COLLAPSE},
  list: {flex: 1},
  header: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    height: HEADER_EXPANDED_HEIGHT,
    zIndex: 4,
    elevation: 4,
    backgroundColor: colorTokens.white,
    boxShadow: '0 1px 4px rgba(50, 55, 64, 0.16)',
  },
  headerClip: {flex: 1, overflow: 'hidden'},
})
