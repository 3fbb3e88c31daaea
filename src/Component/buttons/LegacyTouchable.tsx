import type {ReactNode} from 'react'
import {ActivityIndicator, type GestureResponderEvent, Pressable, type PressableProps, type StyleProp, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {debounce, useLimitedPress} from './pressLimits'

export interface LegacyTouchableProps extends Omit<PressableProps, 'children' | 'style' | 'onPress'> {
  onPress?: ((event: GestureResponderEvent) => void) | (() => void)
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** A spinner in place of the content. */
  loading?: boolean
  /** Android: the ripple may spread beyond the control. */
  hasBorder?: boolean
  isWithoutFeedback?: boolean
  activeOpacity?: number
}

const isAndroid = device.os === 'android'

/** The pressable of the oldest screens, with the phone's own press effect and a long rest after each press. */
export function LegacyTouchable(props: LegacyTouchableProps) {
  const {onPress, children, style, loading = false, hasBorder = false, isWithoutFeedback = false, activeOpacity = 0.2, disabled, ...rest} = props
  const press = useLimitedPress(onPress, debounce, isAndroid ? 2000 : 1000)
  // A browser that plays Android has no ripple to draw.
  const dims = !isWithoutFeedback && (!isAndroid || device.isBrowser)
  return (
    <Pressable
      role={onPress ? 'button' : undefined}
      aria-disabled={disabled ?? undefined}
      aria-busy={loading}
      {...rest}
      disabled={disabled}
      onPress={press}
      android_ripple={isWithoutFeedback ? null : {color: '#EFEFEF', borderless: hasBorder, foreground: true}}
      style={dims ? ({pressed}) => [style, pressed && {opacity: activeOpacity}] : style}>
      {loading ? <ActivityIndicator /> : children}
    </Pressable>
  )
}
