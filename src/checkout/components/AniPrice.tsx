import {useEffect, useState} from 'react'
import {Animated, StyleSheet, Text, View} from 'react-native'
import {formatNumber} from '@/Component/texts/format'
import {colorTokens, nativeDriver, typography} from '@/Component/tokens'

interface AniPriceProps {
  /** Currency units. */
  value: number
  /** Larger, above the full amount. */
  deposit?: boolean
}

const priceText = (value: number) => `$${formatNumber(value)}`

/** The amount to pay. A new one slides in from above, red when it is lower. */
export function AniPrice({value, deposit = false}: AniPriceProps) {
  const font = deposit ? typography.Title2 : typography.Large
  const [slide] = useState(() => new Animated.Value(1))
  const [shown, setShown] = useState<{value: number; before?: number; isLower?: boolean}>({value})
  if (shown.value !== value) setShown({value, before: shown.value, isLower: value < shown.value})

  useEffect(() => {
    if (shown.before === undefined) return
    slide.setValue(0)
    const sliding = Animated.timing(slide, {toValue: 1, duration: 300, useNativeDriver: nativeDriver})
    sliding.start(({finished}) => {
      if (finished) setShown(now => ({...now, before: undefined}))
    })
    return () => sliding.stop()
  }, [shown, slide])

  const from = (start: number, end: number) =>
    ({transform: [{translateY: slide.interpolate({inputRange: [0, 1], outputRange: [start * font.lineHeight, end * font.lineHeight]})}]})
  return (
    <View style={[styles.box, {height: font.lineHeight}]}>
      <Animated.View style={from(-1, 0)}>
        <Text numberOfLines={1} style={[font, shown.isLower && styles.lower]}>{priceText(value)}</Text>
      </Animated.View>
      {shown.before !== undefined && (
        <Animated.View aria-hidden style={[styles.before, from(0, 1)]}>
          <Text numberOfLines={1} style={font}>{priceText(shown.before)}</Text>
        </Animated.View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  lower: {color: colorTokens.vakoRed},
  before: {position: 'absolute', top: 0, left: 0},
})
