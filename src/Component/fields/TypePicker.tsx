import {useEffect, useRef} from 'react'
import {Animated, StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '../displayable'
import {clock} from '@/platform/clock'
import {Touchable} from '../buttons/Touchable'
import {hitSlopFor} from '../buttons/usePressable'
import {BAR_TEXT_GROWTH, WIDTH, colorTokens, nativeDriver, primaryColor, typography} from '../tokens'
import {useDisplayLocale} from '../useDisplayLocale'

interface TypePickerItem<Value> {
  value: Value
  label: Displayable
  hasDot?: boolean
}
interface TypePickerProps<Value> {
  items?: ReadonlyArray<TypePickerItem<Value>>
  selectedValue?: Value
  onPress?: (value: Value) => void
}

/** Both sides together: the row's margin (16) and padding (4). */
const HORIZONTAL_SPACE = 40
const FIRST_SLIDE_DELAY_MS = 200
const hitSlop = {top: hitSlopFor(32), bottom: hitSlopFor(32)}

export function TypePicker<Value>({items, selectedValue, onPress}: TypePickerProps<Value>) {
  const isEnglish = useDisplayLocale().includes('en')
  const position = useRef(new Animated.Value(30)).current
  const hasMoved = useRef(false)
  const count = Array.isArray(items) ? items.length : 0
  const width = count ? (WIDTH - HORIZONTAL_SPACE) / count : 0
  const index = count && items ? items.findIndex(item => item.value === selectedValue) : -1

  useEffect(() => {
    if (index < 0) return
    const slide = Animated.timing(position, {toValue: index * width + 4, duration: 250, useNativeDriver: nativeDriver})
    const cancel = clock.after(hasMoved.current ? 0 : FIRST_SLIDE_DELAY_MS, () => {
      hasMoved.current = true
      slide.start()
    })
    return () => {
      cancel()
      slide.stop()
    }
  }, [index, width, position])

  if (!count || !items) return null
  return (
    <View style={styles.row} role="tablist">
      <Animated.View style={[styles.indicator, {width, transform: [{translateX: position}]}]} />
      {items.map(item => {
        const isSelected = item.value === selectedValue
        return (
          <Touchable
            key={String(item.value)}
            role="tab"
            aria-selected={isSelected}
            style={[styles.segment, {width}]}
            hitSlop={hitSlop}
            onPress={() => onPress?.(item.value)}
          >
            <View style={styles.name}>
              <Text
                maxFontSizeMultiplier={BAR_TEXT_GROWTH}
                numberOfLines={1}
                style={[
                  isEnglish ? typography.Small : typography.BodyRegular,
                  styles.label,
                  isSelected && styles.selected,
                ]}
              >
                {item.label}
              </Text>
              {item.hasDot && <View style={styles.dot} />}
            </View>
          </Touchable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', backgroundColor: colorTokens.grey10, borderRadius: 20, padding: 4},
  indicator: {position: 'absolute', left: 0, top: 4, height: 32, borderRadius: 25, backgroundColor: colorTokens.white},
  segment: {height: 32, alignItems: 'center', justifyContent: 'center'},
  // The dot is beside the label, inside the segment.
  name: {maxWidth: '100%', paddingHorizontal: 8},
  label: {lineHeight: 32, textAlign: 'center'},
  selected: {color: primaryColor},
  dot: {
    position: 'absolute',
    top: 7,
    right: 0,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: colorTokens.vakoRed,
  },
})
