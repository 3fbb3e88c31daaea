import {memo, type ReactNode} from 'react'
import {type GestureResponderEvent, Pressable, type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {debounce, useLimitedPress} from './pressLimits'
import {colorsV1} from '../tokens'

export interface RippleProps extends Omit<PressableProps, 'children' | 'style' | 'onPress'> {
  onPress?: ((event: GestureResponderEvent) => void) | (() => void)
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  rippleColor?: string
  rippleContainerBorderRadius?: number
}

const RIPPLE_OPACITY = 0.06

/** The Material-style pressable: a veil of the ripple's colour while pressed; after a press it rests for a second. */
export const Ripple = memo(function Ripple(props: RippleProps) {
  const {onPress, children, style, rippleColor = colorsV1.inkBlack, rippleContainerBorderRadius = 0, disabled, ...rest} = props
  const press = useLimitedPress(onPress, debounce, 1000)
  return (
    <Pressable role={onPress ? 'button' : undefined} aria-disabled={disabled ?? undefined} {...rest} disabled={disabled} onPress={press} style={style}>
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
