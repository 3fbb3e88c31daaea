import {useEffect, useState} from 'react'
import {Animated, Easing, StyleSheet, View} from 'react-native'
import {colorTokens, nativeDriver} from '../tokens'
import {useLoadingProps} from './useLoadingProps'

interface EllipsisLoadingProps {
  size?: number
  color?: string
  /** "center": centred in both directions; "inlineCenter": only horizontally. */
  position?: 'center' | 'inlineCenter'
  /** For use inside a button, which announces by itself that it is busy and keeps its own name. */
  isInButton?: boolean
}

/** A row of dots that moves to the right: a new one grows on the left, and the last one shrinks away. */
export function EllipsisLoading({
  size = 48,
  color = colorTokens.black,
  position,
  isInButton = false,
}: EllipsisLoadingProps) {
  const loadingProps = useLoadingProps()
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const animation = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: 600,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: nativeDriver,
        isInteraction: false,
      }),
    )
    animation.start()
    return () => animation.stop()
  }, [progress])

  const diameter = size * 0.1625
  const grow = {transform: [{scale: progress}]}
  const shrink = {transform: [{scale: progress.interpolate({inputRange: [0, 1], outputRange: [1, 0]})}]}
  const move = {transform: [{translateX: progress.interpolate({inputRange: [0, 1], outputRange: [0, size * 0.3]})}]}
  const dots = [
    {left: 0.1, motion: grow},
    {left: 0.1, motion: move},
    {left: 0.4, motion: move},
    {left: 0.7, motion: shrink},
  ]
  return (
    <View
      {...(isInButton ? {role: 'progressbar'} : loadingProps)}
      style={[
        {width: size, height: size},
        position === 'center' && styles.center,
        position === 'inlineCenter' && styles.inline,
      ]}
    >
      {dots.map(({left, motion}, index) => (
        <Animated.View
          key={index}
          style={[
            {
              position: 'absolute',
              left: left * size,
              top: (size - diameter) / 2,
              width: diameter,
              height: diameter,
              borderRadius: diameter / 2,
              backgroundColor: color,
            },
            motion,
          ]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  center: {margin: 'auto'},
  inline: {alignSelf: 'center'},
})
