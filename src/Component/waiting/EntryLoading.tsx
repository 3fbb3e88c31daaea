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

/** Progress and time of each step of a cycle; two steps with the same progress are a pause. */
const steps: [progress: number, duration: number][] = [
  [0.2, 300],
  [0.45, 300],
  [0.45, 100],
  [0.6, 150],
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
  const [top, setTop] = useState(0)

  useEffect(() => {
    let isOver = false
    let flight: Animated.CompositeAnimation | undefined
    const fly = (part: typeof steps, then: () => void) => {
      flight = Animated.sequence(
        part.map(([toValue, duration]) =>
          Animated.timing(progress, {
            toValue,
            duration,
            easing: ease,
            useNativeDriver: nativeDriver,
            isInteraction: false,
          }),
        ),
      )
      flight.start(({finished}) => finished && !isOver && then())
    }
    const run = () => {
      progress.setValue(0)
      fly(steps.slice(0, 4), () => {
        // The dots do not overlap at this point, so the change is invisible.
        setTop(dot => (dot + 1) % dots.length)
        fly(steps.slice(4), run)
      })
    }
    run()
    return () => {
      isOver = true
      flight?.stop()
    }
  }, [progress])

  const shift = (share: number) =>
    progress.interpolate({
      inputRange,
      outputRange: [0, share * 0.5, share * 1.5, share * 1.5, 0].map(part => part * side),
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
                zIndex: dots.length - ((index - top + dots.length) % dots.length),
                transform: [{scale}, {translateX: shift(dot.across)}, {translateY: shift(dot.down)}],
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
