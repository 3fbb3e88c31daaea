import {useEffect, useRef} from 'react'
import {Animated, Easing, type StyleProp, View, type ViewStyle} from 'react-native'
import {Circle, Svg} from '@/platform/svg'
import {appTheme, nativeDriver} from '../tokens'
import {useLoadingProps} from './useLoadingProps'

interface ProgressCircleProps {
  animationDuration?: number
  size?: number
  color?: string
  style?: StyleProp<ViewStyle>
}

export function ProgressCircle({
  animationDuration = 1200,
  size = 24,
  color = appTheme.primary.main,
  style,
}: ProgressCircleProps) {
  const loadingProps = useLoadingProps()
  const progress = useRef(new Animated.Value(0)).current
  useEffect(() => {
    const animation = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: animationDuration,
        easing: Easing.linear,
        useNativeDriver: nativeDriver,
      }),
    )
    animation.start()
    return () => animation.stop()
  }, [animationDuration, progress])

  const rotate = progress.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']})
  return (
    <View {...loadingProps} style={[{width: size, height: size}, style]}>
      <Animated.View style={{transform: [{rotate}]}}>
        <Svg width={size} height={size} viewBox="0 0 24 24">
          <Circle
            cx={12}
            cy={12}
            r={10}
            fill="none"
            stroke={color}
            strokeWidth={2.5}
            strokeLinecap="round"
            strokeDasharray="44 63"
          />
        </Svg>
      </Animated.View>
    </View>
  )
}
