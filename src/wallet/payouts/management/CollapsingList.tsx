import type {FlashListProps} from '@shopify/flash-list'
import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react'
import type {ReactNode, Ref} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent, ScrollView, ScrollViewProps} from 'react-native'
import {useSteady} from '@/Component/hooks'
import {useTrailing} from '@/Component/layout/useTrailing'
import {FlashList} from '@/Component/lists/FlashList'
import {nativeDriver} from '@/Component/tokens'

interface Top {
  /** Leaves at half the page's speed, and never stays halfway. */
  header: ReactNode
  /** Below it; stays once it has reached the top. */
  strip: ReactNode
  /** Which rows show. Others begin at their first one. */
  part: string
}

const TopContext = createContext<Top>({header: null, strip: null, part: ''})

/** Nothing comes above the rows, and the phone would take the strip that stays for a row that moved. */
const FREE = {disabled: true}

/** A long list below a header that makes room for it. */
export const CollapsingList = <Item,>({header, strip, part, ...list}: Top & FlashListProps<Item>) => (
  <TopContext value={useMemo(() => ({header, strip, part}), [header, strip, part])}>
    <FlashList {...list} renderScrollComponent={Page} maintainVisibleContentPosition={FREE} />
  </TopContext>
)

/** Let go further down than this, the page goes on until the header has left; else it comes back. */
const LEAVES_FROM = 140
/** After the last movement, in ms. */
const REST = 100
const STRIP = [1]

/** What the list scrolls in. */
function Page({children, onScroll, ref, ...props}: ScrollViewProps & {ref?: Ref<ScrollView>}) {
  const {header, strip, part} = useContext(TopContext)
  const page = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => page.current!)
  const height = useRef(0)
  const place = useRef({offset: 0, furthest: 0})
  const finger = useRef<'away' | 'down' | 'lifted'>('away')

  const settle = useTrailing(() => {
    if (finger.current !== 'lifted') return
    finger.current = 'away'
    const {offset, furthest} = place.current
    // A list that ends before would hide its last rows again.
    if (offset <= 0 || offset >= height.current || furthest < height.current) return
    page.current?.scrollTo({y: offset < LEAVES_FROM ? 0 : height.current, animated: true})
  }, REST)
  const hold = () => {
    finger.current = 'down'
  }
  const letGo = () => {
    finger.current = 'lifted'
    settle()
  }

  const showFirstRow = useEffectEvent(() => {
    if (place.current.offset > height.current) page.current?.scrollTo({y: height.current, animated: false})
  })
  useEffect(() => showFirstRow(), [part])

  const follow = useSteady((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = event.nativeEvent
    place.current = {offset: contentOffset.y, furthest: contentSize.height - layoutMeasurement.height}
    settle()
    onScroll?.(event)
  })
  const [{shift, track}] = useState(() => {
    const offset = new Animated.Value(0)
    return {
      shift: {
        transform: [
          {translateY: offset.interpolate({inputRange: [0, 2], outputRange: [0, 1], extrapolateLeft: 'clamp'})},
        ],
      },
      // On phones the header moves without this thread, however busy the list keeps it.
      track: Animated.event([{nativeEvent: {contentOffset: {y: offset}}}], {
        useNativeDriver: nativeDriver,
        listener: follow,
      }),
    }
  })
  return (
    <Animated.ScrollView
      {...props}
      ref={page}
      onScroll={track}
      scrollEventThrottle={16}
      stickyHeaderIndices={STRIP}
      // A phone tells of drags, a browser of touches.
      onTouchStart={hold}
      onScrollBeginDrag={hold}
      onTouchEnd={letGo}
      onScrollEndDrag={letGo}
    >
      <View
        style={styles.frame}
        onLayout={({nativeEvent}) => {
          height.current = nativeEvent.layout.height
        }}
      >
        <Animated.View style={shift}>{header}</Animated.View>
      </View>
      <View>{strip}</View>
      {children}
    </Animated.ScrollView>
  )
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}})
