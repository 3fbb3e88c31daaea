import {memo} from 'react'
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {colorsV1} from '../tokens'
import {debounce} from './pressLimits'
import {type PressProps, usePressable} from './usePressable'

interface RippleProps extends PressProps {
  style?: StyleProp<ViewStyle>
  rippleColor?: string
  rippleContainerBorderRadius?: number
}

const RIPPLE_OPACITY = 0.06

/** Material-style pressable, tinted while pressed. After a press it ignores others until none has come for a second. */
export const Ripple = memo(function Ripple({
  rippleColor = colorsV1.inkBlack,
  rippleContainerBorderRadius = 0,
  ...rest
}: RippleProps) {
  const {children, ...props} = usePressable(rest, debounce, 1000)
  return (
    <Pressable {...props}>
      {({pressed}) => (
        <>
          {children}
          {pressed && (
            <View style={[styles.veil, {backgroundColor: rippleColor, borderRadius: rippleContainerBorderRadius}]} />
          )}
        </>
      )}
    </Pressable>
  )
})

const styles = StyleSheet.create({
  veil: {...StyleSheet.absoluteFill, opacity: RIPPLE_OPACITY, pointerEvents: 'none'},
})
