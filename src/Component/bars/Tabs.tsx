import {type ReactNode, useEffect, useRef, useState} from 'react'
import {Animated, I18nManager, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Ripple} from '../buttons/Ripple'
import {WIDTH, appTheme, colorsV1, nativeDriver, shadow, typography} from '../tokens'

interface TabItem<Value> {
  label: Displayable
  value: Value
  count?: number
}
interface TabsProps<Value> {
  items: ReadonlyArray<TabItem<Value>>
  selectedValue?: Value
  onPress?: (value: Value) => void
  tabWidth?: number
  showShadow?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** Up to four tabs share the window; more of them scroll. */
const widthFor = (count: number) => (count <= 4 ? WIDTH / Math.max(count, 1) : WIDTH * 0.4)

/** Positions of the underline and of the strip, which scrolls so that part of the previous tab stays visible. */
export function getAnimateValues(index: number, count: number, width: number) {
  const indicatorPosition = index * width
  if (index === 0) return {indicatorPosition, scrollPosition: 0}
  const isLastOfMany = index > 1 && index === count - 1
  return {indicatorPosition, scrollPosition: (index - (isLastOfMany ? 1.5 : 0.75)) * width}
}

export function Tabs<Value>({
  items,
  selectedValue,
  onPress,
  tabWidth,
  showShadow = false,
  containerStyle,
}: TabsProps<Value>) {
  const count = items.length
  const index = items.findIndex(item => item.value === selectedValue)
  const [width, setWidth] = useState(() => tabWidth || widthFor(count))
  const [previous, setPrevious] = useState({tabWidth, count})
  if (previous.tabWidth !== tabWidth || previous.count !== count) {
    setPrevious({tabWidth, count})
    if (previous.count !== count && count <= 4) setWidth(widthFor(count))
    else if (previous.tabWidth !== tabWidth && tabWidth) setWidth(tabWidth)
  }

  const strip = useRef<ScrollView>(null)
  const underline = useRef(new Animated.Value(Math.max(index, 0) * width)).current
  const isFirstRender = useRef(true)
  // Runs after every render, so that a strip the pro has scrolled returns to the selected tab.
  useEffect(() => {
    if (isFirstRender.current) {
      isFirstRender.current = false
      return
    }
    const {indicatorPosition, scrollPosition} = getAnimateValues(index, count, width)
    const move = Animated.spring(underline, {
      toValue: I18nManager.isRTL ? -indicatorPosition : indicatorPosition,
      tension: 300,
      friction: 20,
      useNativeDriver: nativeDriver,
    })
    move.start()
    strip.current?.scrollTo({x: scrollPosition, animated: true})
    return () => move.stop()
  })

  return (
    <View style={[styles.strip, showShadow && styles.shadow, containerStyle]}>
      {/* Scrolling is never disabled: browsers could then not scroll the page by a swipe that starts here either. */}
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        alwaysBounceHorizontal={false}
        contentContainerStyle={styles.row}
        role="tablist"
      >
        {items.map(item => (
          <Tab
            key={String(item.value)}
            label={item.label}
            count={item.count}
            tabWidth={width || 90}
            active={item.value === selectedValue}
            onPress={() => onPress?.(item.value)}
          />
        ))}
        <Animated.View style={[styles.underline, {width, transform: [{translateX: underline}]}]} />
      </ScrollView>
    </View>
  )
}

interface TabProps {
  label: ReactNode
  count?: number
  tabWidth: number
  active: boolean
  onPress: () => void
}

function Tab({label, count, tabWidth, active, onPress}: TabProps) {
  return (
    <Ripple role="tab" aria-selected={active} onPress={onPress} style={[styles.tab, {width: tabWidth}]}>
      <Text numberOfLines={2} style={[styles.label, active && styles.activeLabel]}>
        {label}
      </Text>
      {!!count && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{count}</Text>
        </View>
      )}
    </Ripple>
  )
}

const styles = StyleSheet.create({
  strip: {backgroundColor: colorsV1.white, minHeight: 48, maxHeight: 78, zIndex: 1},
  shadow: {...shadow.buttonShadow, elevation: 4},
  row: {minHeight: 48, maxHeight: 78, flexDirection: 'row'},
  tab: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8},
  label: {...typography.Small, color: colorsV1.surfaceGrey, textAlign: 'center', flexShrink: 1},
  activeLabel: {color: appTheme.primary.main},
  underline: {position: 'absolute', left: 0, bottom: 0, height: 2, backgroundColor: appTheme.primary.main},
  badge: {
    minWidth: 20,
    minHeight: 20,
    marginLeft: 4,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: colorsV1.white,
    backgroundColor: colorsV1.vividPink,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    overflow: 'hidden',
  },
  badgeText: {color: colorsV1.white, fontSize: 12, fontWeight: 'normal'},
})
