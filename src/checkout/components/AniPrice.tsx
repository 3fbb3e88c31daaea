import {useEffect, useState} from 'react'
import {Animated, StyleSheet, Text, View} from 'react-native'
import {formatNumber} from '@/Component/texts/format'
import {colorTokens, nativeDriver, typography} from '@/Component/tokens'

interface AniPriceProps {
  /** Currency units. */
  value: number
  /** In larger type, for a deposit above the full amount. */
  deposit?: boolean
}

/** The amount to pay. A new amount slides in from above, in red if it is lower. */
export function AniPrice({value, deposit = false}: AniPriceProps) {
  const font = deposit ? typography.Title2 : typography.Large
  const [offsetY] = useState(() => new Animated.Value(0))
  const [shown, setShown] = useState({value, isLower: false})
  if (shown.value !== value) setShown({value, isLower: value < shown.value})

  useEffect(() => {
    const sliding = Animated.timing(offsetY, {toValue: 0, duration: 300, useNativeDriver: nativeDriver})
    sliding.start()
    return () => {
      sliding.stop()
      offsetY.setValue(-font.lineHeight)
    }
  }, [value, offsetY, font.lineHeight])

  return (
    <View style={styles.box}>
      <Animated.View style={{transform: [{translateY: offsetY}]}}>
        <Text numberOfLines={1} style={[font, shown.isLower && styles.lower]}>
          ${formatNumber(value)}
        </Text>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  lower: {color: colorTokens.vakoRed},
})
