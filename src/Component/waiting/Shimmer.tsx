import {useEffect} from 'react'
import {Animated, type StyleProp, type ViewStyle} from 'react-native'
import {nativeDriver, skeletonDefaultProps} from '../tokens'

// All placeholders share one animation. It stops when the last one unmounts.
const opacity = new Animated.Value(1)
const pulse = Animated.loop(
  Animated.sequence([
    Animated.timing(opacity, {toValue: 0.45, duration: 700, useNativeDriver: nativeDriver}),
    Animated.timing(opacity, {toValue: 1, duration: 700, useNativeDriver: nativeDriver}),
  ]),
)
let mountedCount = 0

/** A pulsing placeholder for content that is loading. */
export function Shimmer({style}: {style?: StyleProp<ViewStyle>}) {
  useEffect(() => {
    if (mountedCount++ === 0) pulse.start()
    return () => {
      if (--mountedCount === 0) pulse.stop()
    }
  }, [])
  return <Animated.View style={[{backgroundColor: skeletonDefaultProps.backgroundColor, opacity}, style]} />
}
