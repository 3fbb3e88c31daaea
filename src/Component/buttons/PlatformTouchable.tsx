import type {ReactNode} from 'react'
import {Pressable, type PressableProps, type StyleProp, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {debounce, useLimitedPress} from './pressLimits'

interface PlatformTouchableProps extends Omit<PressableProps, 'children' | 'style' | 'onPress'> {
  onPress?: PressableProps['onPress'] | (() => void)
  isWithoutFeedback?: boolean
  /** Lets Android's ripple spread beyond the control. */
  hasBorder?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Dims while it is pressed. */
function TouchableIOS({onPress, isWithoutFeedback = false, hasBorder: _hasBorder, style, ...rest}: PlatformTouchableProps) {
  const press = useLimitedPress(onPress, debounce, 1000)
  return (
    <Pressable role={onPress ? 'button' : undefined} {...rest} onPress={press}
      style={isWithoutFeedback ? style : ({pressed}) => [style, pressed && {opacity: 0.2}]} />
  )
}

function TouchableAndroid({onPress, isWithoutFeedback = false, hasBorder = false, style, ...rest}: PlatformTouchableProps) {
  const press = useLimitedPress(onPress, debounce, 1000)
  return (
    <Pressable role={onPress ? 'button' : undefined} {...rest} onPress={press} style={style}
      android_ripple={isWithoutFeedback ? undefined : {color: '#EFEFEF', borderless: hasBorder, foreground: true}} />
  )
}

const drawsRipples = device.os === 'android' && !device.isBrowser && device.apiLevel >= 23
export const PlatformTouchable = drawsRipples ? TouchableAndroid : TouchableIOS
