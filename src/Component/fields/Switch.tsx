import {useEffect, useRef} from 'react'
import {Animated, StyleSheet, Text, type TextStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Touchable} from '../buttons/Touchable'
import {hitSlopFor} from '../buttons/usePressable'
import {appColors, colorTokens, typography} from '../tokens'

export const defaultTrackColor = appColors.main
export const defaultThumbColor = colorTokens.grey15
export const disabledThumbColor = colorTokens.grey5

export interface SwitchProps {
  value?: boolean
  label?: Displayable
  labelPosition?: 'left' | 'right'
  /** In a "list" the label takes the rest of the row. */
  type?: 'normal' | 'list'
  disabled?: boolean
  testID?: string
  /** Gets the new state. The switch does not move until `value` changes. */
  onPress?: (value: boolean) => void
  /** Colour of the track while on. */
  trackColor?: string
  /** Colour of the track while off, despite the name. The thumb is always white. */
  thumbColor?: string
  /** Name for screen readers, if the switch has no label. */
  'aria-label'?: string
}

export function Switch({
  value = false,
  label,
  labelPosition = 'right',
  type = 'normal',
  disabled = false,
  testID,
  onPress,
  trackColor = defaultTrackColor,
  thumbColor = defaultThumbColor,
  'aria-label': ariaLabel,
}: SwitchProps) {
  const position = useRef(new Animated.Value(value ? 1 : 0)).current
  useEffect(() => {
    const move = Animated.timing(position, {toValue: value ? 1 : 0, duration: 200, useNativeDriver: false})
    move.start()
    return () => move.stop()
  }, [position, value])

  const isList = type === 'list'
  const isRight = labelPosition !== 'left'
  const text = !!label && (
    <Text
      style={[
        styles.label,
        isRight ? styles.labelRight : styles.labelLeft,
        isList && styles.stretched,
        isList && isRight && styles.toEnd,
        disabled && styles.disabledLabel,
      ]}
    >
      {label}
    </Text>
  )
  const backgroundColor = disabled
    ? disabledThumbColor
    : position.interpolate({inputRange: [0, 1], outputRange: [thumbColor, trackColor]})
  const left = position.interpolate({inputRange: [0, 1], outputRange: [3, 15]})
  return (
    <Touchable
      role="switch"
      aria-checked={value}
      aria-disabled={disabled}
      aria-label={ariaLabel}
      disabled={disabled}
      testID={testID ? `${testID}_switch_toggleBtn` : undefined}
      onPress={() => onPress?.(!value)}
      hitSlop={hitSlopFor(20)}
      style={[styles.row, isList && styles.listRow]}
    >
      {!isRight && text}
      <Animated.View style={[styles.track, {backgroundColor}]}>
        <Animated.View style={[styles.thumb, {transform: [{translateX: left}]}]} />
      </Animated.View>
      {isRight && text}
    </Touchable>
  )
}

const labelStyle: TextStyle = {...typography.BodyLight, flexShrink: 1}
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  listRow: {alignSelf: 'stretch'},
  track: {width: 32, height: 20, borderRadius: 25, overflow: 'hidden'},
  thumb: {
    position: 'absolute',
    left: 0,
    top: 3,
    width: 14,
    height: 14,
    borderRadius: 7,
    backgroundColor: colorTokens.white,
  },
  label: labelStyle,
  labelRight: {marginLeft: 8},
  labelLeft: {marginRight: 8},
  stretched: {flex: 1},
  toEnd: {textAlign: 'right'},
  disabledLabel: {color: colorTokens.grey20},
})
