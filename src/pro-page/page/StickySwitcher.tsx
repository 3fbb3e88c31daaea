import {useEffect, useRef, useState} from 'react'
import {Animated, ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {DownSVGIcon, UpSVGIcon} from '@/Component/icons'
import {colorTokens, gradientColor, HEIGHT, nativeDriver, typography} from '@/Component/tokens'
import {Gradient} from '@/platform/gradient'
import type {SectionTab} from './tabs'

interface StickySwitcherProps {
  items: readonly SectionTab[]
  activeIndex: number
  onSwitcherPress: (index: number) => void
}

/** The tabs of the page's sections. The arrow opens a list of them all. */
export function StickySwitcher({items, activeIndex, onSwitcherPress}: StickySwitcherProps) {
  const commonLabel = useCommonLabel()
  const [isListOpen, setIsListOpen] = useState(false)
  const strip = useRef<ScrollView>(null)
  /** The x position of each tab. */
  const tabPositions = useRef<number[]>([])
  const reveal = (index: number) => {
    const x = tabPositions.current[index]
    // Leaves room for the tab before it.
    if (x) strip.current?.scrollTo({x: x - 100, animated: true})
  }
  useEffect(() => reveal(activeIndex), [activeIndex])

  const press = (index: number) => {
    setIsListOpen(false)
    onSwitcherPress(index)
  }
  const Arrow = isListOpen ? UpSVGIcon : DownSVGIcon
  return (
    <View>
      <View style={styles.strip}>
        <ScrollView
          ref={strip}
          horizontal
          showsHorizontalScrollIndicator={false}
          role="tablist"
          contentContainerStyle={styles.tabs}
        >
          {items.map(({key, label}, index) => {
            const isActive = index === activeIndex
            return (
              <Touchable
                key={key}
                role="tab"
                aria-selected={isActive}
                hitSlop={{top: 12, left: 8, right: 8, bottom: 0}}
                onLayout={({nativeEvent}) => {
                  tabPositions.current[index] = nativeEvent.layout.x
                  if (isActive) reveal(index)
                }}
                onPress={() => press(index)}
                style={styles.tab}
              >
                <Text style={isActive ? styles.activeLabel : styles.label}>
                  <FormattedMessage {...label} />
                </Text>
                {isActive ? (
                  <Gradient {...gradientColor.gradientVako} style={styles.underline} />
                ) : (
                  <View style={styles.underline} />
                )}
              </Touchable>
            )
          })}
        </ScrollView>
        <Touchable
          aria-label={commonLabel('sections')}
          aria-expanded={isListOpen}
          onPress={() => setIsListOpen(!isListOpen)}
          style={styles.toggle}
        >
          <Gradient {...gradientColor.whiteFade} angle={90} style={styles.fade} />
          <View style={styles.arrow}>
            <Arrow width={20} height={20} />
          </View>
        </Touchable>
      </View>
      {isListOpen && <TabList items={items} activeIndex={activeIndex} onPress={press} />}
    </View>
  )
}

function TabList({
  items,
  activeIndex,
  onPress,
}: {
  items: readonly SectionTab[]
  activeIndex: number
  onPress: (index: number) => void
}) {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const appearance = Animated.timing(progress, {toValue: 1, duration: 500, useNativeDriver: nativeDriver})
    appearance.start()
    return () => appearance.stop()
  }, [progress])
  const slide = {transform: [{translateY: progress.interpolate({inputRange: [0, 1], outputRange: [-24, 0]})}]}
  return (
    <Animated.View style={[styles.cover, {opacity: progress}]}>
      <Animated.View style={[styles.list, slide]}>
        {items.map(({key, label}, index) => (
          <Touchable key={key} onPress={() => onPress(index)} style={styles.row}>
            <Text style={[typography.BodyRegular, index === activeIndex && styles.chosen]}>
              <FormattedMessage {...label} />
            </Text>
          </Touchable>
        ))}
      </Animated.View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  strip: {
    paddingTop: 12,
    backgroundColor: colorTokens.white,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
    zIndex: 1,
  },
  // Leaves room to scroll the last tab out from under the arrow.
  tabs: {columnGap: 16, paddingLeft: 16, paddingRight: 52},
  tab: {rowGap: 8},
  label: {...typography.BodyLight, color: colorTokens.grey},
  activeLabel: typography.BodyBold,
  underline: {height: 3, borderRadius: 1.5},
  toggle: {position: 'absolute', right: 0, top: 0, bottom: 0, flexDirection: 'row'},
  // Fades out the tabs beside the arrow.
  fade: {width: 16},
  arrow: {justifyContent: 'center', paddingLeft: 4, paddingRight: 12, backgroundColor: colorTokens.white},
  cover: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    height: HEIGHT,
    backgroundColor: colorTokens.blackOverlay75,
  },
  list: {paddingVertical: 16, backgroundColor: colorTokens.white},
  row: {alignItems: 'center', paddingVertical: 8},
  chosen: {color: colorTokens.vakoRed},
})
