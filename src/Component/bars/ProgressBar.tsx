import {useEffect, useState} from 'react'
import {Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle} from 'react-native'
import {clock} from '@/platform/clock'
import {Gradient} from '@/platform/gradient'
import {colorTokens, gradientColor, type GradientName, typography} from '../tokens'

export const DEFAULT_BAR_BACKGROUND = colorTokens.grey5

interface ProgressBarProps {
  'aria-label'?: string
  value: number
  /** Must be above 0. */
  total: number
  gradientType?: GradientName | ''
  textColor?: string
  /** Hides the text such as 3/10. */
  hideText?: boolean
  containerStyle?: StyleProp<ViewStyle>
  barStyle?: StyleProp<ViewStyle>
  /** Fills the bar with this colour, animated, instead of the gradient. */
  activeColor?: string
  barBackground?: string
  barBackgroundOpacity?: boolean
}

export function ProgressBar(props: ProgressBarProps) {
  const {
    value,
    total,
    gradientType,
    textColor = colorTokens.vakoRed,
    hideText = false,
    barStyle,
    activeColor,
    barBackground,
  } = props
  const percent = (value / total) * 100
  const [filled] = useState(() => new Animated.Value(0))
  useEffect(
    () =>
      clock.after(0, () => {
        // The native driver cannot animate a width.
        Animated.timing(filled, {toValue: percent, useNativeDriver: false}).start()
      }),
    [filled, percent],
  )

  const width = filled.interpolate({inputRange: [0, 100], outputRange: ['0%', '100%']})
  return (
    <View
      style={[styles.container, props.containerStyle]}
      role="progressbar"
      aria-label={props['aria-label']}
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={value}
    >
      <View
        style={[
          styles.bar,
          styles.track,
          {backgroundColor: barBackground ?? DEFAULT_BAR_BACKGROUND, opacity: props.barBackgroundOpacity ? 0.5 : 1},
          barStyle,
        ]}
      />
      {activeColor ? (
        <Animated.View style={[styles.bar, barStyle, {backgroundColor: activeColor, width}]} />
      ) : (
        <Gradient
          {...gradientColor[gradientType || 'gradientVako']}
          style={[styles.bar, {width: `${percent}%`}, barStyle]}
        />
      )}
      {!hideText && (
        <Text style={[styles.text, {color: textColor}]}>
          {value}/{total}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  container: {flexDirection: 'row', alignItems: 'center'},
  // Shrinks if needed, so that the text fits beside a full bar.
  bar: {height: 8, borderRadius: 4, overflow: 'hidden', flexShrink: 1},
  track: {position: 'absolute', left: 0, right: 0},
  text: {...typography.Small, width: 40, textAlign: 'right'},
})
