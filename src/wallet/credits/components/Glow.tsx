import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, Easing, StyleSheet, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {colorsV1, nativeDriver} from '@/Component/tokens'

const CYCLE_MS = 2000

/** A pulsing glow around the border of a recommended package. */
export function Glow({style, children}: {style?: StyleProp<ViewStyle>; children: ReactNode}) {
  const [light] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const half = (toValue: number) =>
      Animated.timing(light, {
        toValue,
        duration: CYCLE_MS / 2,
        easing: Easing.inOut(Easing.quad),
        useNativeDriver: nativeDriver,
        isInteraction: false,
      })
    const glowing = Animated.loop(Animated.sequence([half(1), half(0)]))
    glowing.start()
    return () => glowing.stop()
  }, [light])

  return (
    <View>
      <Animated.View style={[StyleSheet.absoluteFill, style, styles.light, {opacity: light}]} />
      <View style={[style, styles.border]}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  light: {
    shadowColor: colorsV1.brandYellow,
    shadowOffset: {width: 0, height: 0},
    shadowOpacity: 1,
    shadowRadius: 10,
    elevation: 6,
  },
  border: {borderColor: colorsV1.brandYellow},
})
