import {useEffect} from 'react'
import {Animated, type StyleProp, type ViewStyle} from 'react-native'
import {nativeDriver, skeletonDefaultProps} from '../tokens'

// All placeholders share one animation. It stops when the last one unmounts.
const breath = new Animated.Value(1)
const breathing = Animated.loop(
  Animated.sequence([
    Animated.timing(breath, {toValue: 0.45, duration: 700, useNativeDriver: nativeDriver}),
    Animated.timing(breath, {toValue: 1, duration: 700, useNativeDriver: nativeDriver}),
  ]),
)
let shown = 0

/** A pulsing placeholder for content that is loading. */
export function Shimmer({style}: {style?: StyleProp<ViewStyle>}) {
  useEffect(() => {
    if (shown++ === 0) breathing.start()
    return () => {
      if (--shown === 0) breathing.stop()
    }
  }, [])
  return <Animated.View style={[{backgroundColor: skeletonDefaultProps.backgroundColor, opacity: breath}, style]} />
}
