import {useIsFocused} from '@react-navigation/native'
import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {ComponentProps, ReactElement, ReactNode, Ref} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {useStableCallback} from '@/Component/hooks'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {colorTokens, dimensions, HEIGHT, isAndroid} from '@/Component/tokens'

export const HEADER_EXPANDED_HEIGHT = dimensions.navbarHeight
/** What remains of the top bar: the area behind the status bar on iPhones, nothing on Android. */
export const HEADER_COLLAPSED_HEIGHT = HEADER_EXPANDED_HEIGHT - 56
const COLLAPSE = HEADER_EXPANDED_HEIGHT - HEADER_COLLAPSED_HEIGHT
/** Scroll distance at which the top bar has collapsed. On Android it moves at half the speed of the list. */
const COLLAPSE_SCROLL = isAndroid ? COLLAPSE * 2 : COLLAPSE

/** Props that connect a list to the bar above it. */
export interface ListScrollProps<Item> {
  ref: Ref<FlashListRef<Item>>
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
  scrollEventThrottle: number
}

interface StickyScrollViewProps<Item> {
  navbarProps: ComponentProps<typeof StaticNavbar>
  /** Shown between the top bar and the list; doesn't scroll. */
  stickyComponent: ReactNode
  renderList: (scrollProps: ListScrollProps<Item>) => ReactElement
  children?: ReactNode
}

/**
 * A list under a top bar that slides away as the list scrolls. Both are only moved, never resized, so that scrolling
 * causes no new layout.
 */
export function StickyScrollView<Item>({
  navbarProps,
  stickyComponent,
  renderList,
  children,
}: StickyScrollViewProps<Item>) {
  const {scrollProps, moves} = useCollapsingBar<Item>()
  return (
    <View style={styles.screen}>
      <Animated.View style={[styles.header, moves.up]}>
        <View style={styles.headerClip}>
          {/* Moves down as its frame moves up, so that the title stays in place and is cut off from below. */}
          <Animated.View style={moves.down}>
            <StaticNavbar {...navbarProps} />
          </Animated.View>
        </View>
      </Animated.View>
      <Animated.View style={[styles.body, moves.up]}>
        {stickyComponent}
        <View style={styles.list}>{renderList(scrollProps)}</View>
      </Animated.View>
      {children}
    </View>
  )
}

interface ScrollState {
  /** The scroll position. */
  offset: number
  /** Height of the list's content. */
  height: number
  /** The scroll position at which the bar begins to collapse. 0 until the pro has been on another screen. */
  start: number
  /** The scroll distance by which the bar has collapsed. */
  collapsed: number
}

function useCollapsingBar<Item>() {
  const list = useRef<FlashListRef<Item>>(null)
  /** `collapsed` of the scroll state, for the styles. */
  const [animatedCollapse] = useState(() => new Animated.Value(0))
  const [moves] = useState(() => {
    const move = (to: number) =>
      animatedCollapse.interpolate({inputRange: [0, COLLAPSE_SCROLL], outputRange: [0, to], extrapolate: 'clamp'})
    return {up: {transform: [{translateY: move(-COLLAPSE)}]}, down: {transform: [{translateY: move(COLLAPSE)}]}}
  })

  const scroll = useRef<ScrollState>({offset: 0, height: 0, start: 0, collapsed: 0})
  const onScroll = useStableCallback(
    ({nativeEvent: {contentOffset, contentSize}}: NativeSyntheticEvent<NativeScrollEvent>) => {
      const {height} = contentSize
      const previous = scroll.current
      const offset = Math.max(contentOffset.y, 0)
      // If the list has grown, rows were probably added on top, which changes the scroll position: `start` moves along.
      const isPushed = previous.start > 0 && height > previous.height
      const start = isPushed ? previous.start + offset - previous.offset : previous.start
      const collapsed = Math.min(Math.max(offset - start, 0), COLLAPSE_SCROLL)
      scroll.current = {offset, height, start: Math.min(start, offset), collapsed: previous.collapsed}
      // If the list nearly fits the screen, the bar doesn't collapse any further, but at the top it always returns.
      // Equal values are not set again, since each one redraws the bar.
      const mayMove = collapsed === 0 || height > HEIGHT - HEADER_EXPANDED_HEIGHT
      if (mayMove && collapsed !== previous.collapsed) {
        scroll.current.collapsed = collapsed
        animatedCollapse.setValue(collapsed)
      }
    },
  )

  // When the pro leaves the screen, the bar is restored, and the list scrolled so that its rows stay in place.
  const isFocused = useIsFocused()
  const restoreBar = useEffectEvent(() => {
    const {offset, collapsed} = scroll.current
    const start = offset + (COLLAPSE * collapsed) / COLLAPSE_SCROLL
    scroll.current = {...scroll.current, offset: start, start, collapsed: 0}
    animatedCollapse.setValue(0)
    list.current?.scrollToOffset({offset: start, animated: false})
  })
  useEffect(() => {
    if (!isFocused && scroll.current.collapsed > 0) restoreBar()
  }, [isFocused])

  return {scrollProps: {ref: list, onScroll, scrollEventThrottle: 16}, moves}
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
