import {useEffect, useState} from 'react'
import {Animated, Easing, StyleSheet, View} from 'react-native'
import {DIM_COLOR, nativeDriver} from '../tokens'
import {useLoadingProps} from './useLoadingProps'

interface EntryLoadingProps {
  size?: 'large' | 'small' | number
  /** One colour for all dots. */
  color?: string
  /** "center": centred in both directions; "inlineCenter": only horizontally. */
  position?: 'center' | 'inlineCenter'
  /** Fills its parent. */
  fullscreen?: boolean
  /** Covers its parent with a dimmed background. */
  isAbsolute?: boolean
}

const sizes = {large: 56, small: 32}

/** Two steps to the same progress are a pause. */
type Step = [progress: number, duration: number]
const flyApart: Step[] = [
  [0.2, 300],
  [0.45, 300],
  [0.45, 100],
  [0.6, 150],
]
const comeBack: Step[] = [
  [0.8, 300],
  [0.8, 150],
  [1, 300],
]
const ease = Easing.bezier(0.42, 0, 1, 1)
const inputRange = [0.2, 0.45, 0.6, 0.8, 1]
/** The dots fly apart: `across` and `down` are the direction and relative distance of each one. */
const dots = [
  {color: '#83ADFF', across: 1, down: 0.9},
  {color: '#F8D2DE', across: -1, down: 0.9},
  {color: '#FF4483', across: 0, down: -0.9},
]

/** The app's loading indicator: three dots fly apart and come back, each time with another one on top. */
export function EntryLoading({
  size = 'large',
  color,
  position,
  fullscreen = false,
  isAbsolute = false,
}: EntryLoadingProps) {
  const side = typeof size === 'number' ? size : (sizes[size] ?? sizes.large)
  const loadingProps = useLoadingProps()
  const [progress] = useState(() => new Animated.Value(0))
  const [topDot, setTopDot] = useState(0)

  useEffect(() => {
    let isStopped = false
    let animation: Animated.CompositeAnimation | undefined
    const animate = (steps: Step[], onEnd: () => void) => {
      animation = Animated.sequence(
        steps.map(([toValue, duration]) =>
          Animated.timing(progress, {
            toValue,
            duration,
            easing: ease,
            useNativeDriver: nativeDriver,
            isInteraction: false,
          }),
        ),
      )
      animation.start(({finished}) => finished && !isStopped && onEnd())
    }
    const runCycle = () => {
      progress.setValue(0)
      animate(flyApart, () => {
        // The dots do not overlap at this point, so the change is invisible.
        setTopDot(dot => (dot + 1) % dots.length)
        animate(comeBack, runCycle)
      })
    }
    runCycle()
    return () => {
      isStopped = true
      animation?.stop()
    }
  }, [progress])

  const offset = (direction: number) =>
    progress.interpolate({
      inputRange,
      outputRange: [0, 0.5, 1.5, 1.5, 0].map(distance => distance * direction * side),
      extrapolate: 'clamp',
    })
  const scale = progress.interpolate({inputRange, outputRange: [1, 0.45, 0.45, 0.45, 1], extrapolate: 'clamp'})
  return (
    <View
      {...loadingProps}
      aria-busy
      style={[
        isAbsolute && styles.cover,
        fullscreen && styles.fill,
        position === 'center' && styles.center,
        position === 'inlineCenter' && styles.inline,
      ]}
    >
      <View style={{width: side, height: side}}>
        {dots.map((dot, index) => (
          <Animated.View
            key={dot.color}
            style={[
              styles.dot,
              {
                borderRadius: side / 2,
                backgroundColor: color ?? dot.color,
                zIndex: dots.length - ((index - topDot + dots.length) % dots.length),
                transform: [{scale}, {translateX: offset(dot.across)}, {translateY: offset(dot.down)}],
              },
            ]}
          />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, backgroundColor: DIM_COLOR, zIndex: 10},
  fill: {flex: 1},
  center: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  inline: {alignItems: 'center'},
  dot: {...StyleSheet.absoluteFill},
})
