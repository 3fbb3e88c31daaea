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
import {useStableCallback} from '@/Component/hooks'
import {useDebouncedCallback} from '@/Component/layout/useDebouncedCallback'
import {FlashList} from '@/Component/lists/FlashList'
import {nativeDriver} from '@/Component/tokens'

interface Top {
  /** Scrolls away at half speed, and does not stay half hidden if the list is long enough to hide it. */
  header: ReactNode
  /** Below the header; sticks to the top once it gets there. */
  strip: ReactNode
  /** Identifies the rows that are shown. When it changes, the list scrolls back to the first row. */
  part: string
}

const TopContext = createContext<Top>({header: null, strip: null, part: ''})

/** No rows are ever added at the top, and phones would mistake the sticky strip for a row that has moved. */
const DISABLED = {disabled: true}

/** A long list below a header that scrolls away. */
export const CollapsingList = <Item,>({header, strip, part, ...list}: Top & FlashListProps<Item>) => (
  <TopContext value={useMemo(() => ({header, strip, part}), [header, strip, part])}>
    <FlashList {...list} renderScrollComponent={CollapsingScrollView} maintainVisibleContentPosition={DISABLED} />
  </TopContext>
)

/** Released beyond this offset, the list scrolls on until the header is hidden; released before it, back to the top. */
const HIDE_FROM_OFFSET = 140
/** How long after the last scroll event the list counts as at rest, in ms. */
const REST_MS = 100
const STICKY_INDICES = [1]

/** The scroll view inside the list. */
function CollapsingScrollView({children, onScroll, ref, ...props}: ScrollViewProps & {ref?: Ref<ScrollView>}) {
  const {header, strip, part} = useContext(TopContext)
  const scrollView = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => scrollView.current!)
  const headerHeight = useRef(0)
  const position = useRef({offset: 0, maxOffset: 0})
  /** "lifted": the list may still be moving. */
  const finger = useRef<'away' | 'down' | 'lifted'>('away')

  const settle = useDebouncedCallback(() => {
    if (finger.current !== 'lifted') return
    finger.current = 'away'
    const {offset, maxOffset} = position.current
    // A list too short to hide the header stays where it is: scrolling back would hide its last rows.
    if (offset <= 0 || offset >= headerHeight.current || maxOffset < headerHeight.current) return
    scrollView.current?.scrollTo({y: offset < HIDE_FROM_OFFSET ? 0 : headerHeight.current, animated: true})
  }, REST_MS)
  const hold = () => {
    finger.current = 'down'
  }
  const letGo = () => {
    finger.current = 'lifted'
    settle()
  }

  const showFirstRow = useEffectEvent(() => {
    if (position.current.offset <= headerHeight.current) return
    scrollView.current?.scrollTo({y: headerHeight.current, animated: false})
  })
  useEffect(() => showFirstRow(), [part])

  const handleScroll = useStableCallback((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = event.nativeEvent
    position.current = {offset: contentOffset.y, maxOffset: contentSize.height - layoutMeasurement.height}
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
      // On phones the header is animated natively, and so moves smoothly while the list keeps the JS thread busy.
      track: Animated.event([{nativeEvent: {contentOffset: {y: offset}}}], {
        useNativeDriver: nativeDriver,
        listener: handleScroll,
      }),
    }
  })
  return (
    <Animated.ScrollView
      {...props}
      ref={scrollView}
      onScroll={track}
      scrollEventThrottle={16}
      stickyHeaderIndices={STICKY_INDICES}
      // Phones report drags, browsers touches.
      onTouchStart={hold}
      onScrollBeginDrag={hold}
      onTouchEnd={letGo}
      onScrollEndDrag={letGo}
    >
      <View
        style={styles.frame}
        onLayout={({nativeEvent}) => {
          headerHeight.current = nativeEvent.layout.height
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
