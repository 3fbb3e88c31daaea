import {Pressable, type StyleProp, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {debounce} from './pressLimits'
import {type PressProps, usePressable} from './usePressable'

interface PlatformTouchableProps extends PressProps {
  isWithoutFeedback?: boolean
  /** Lets Android's ripple spread beyond the control. */
  hasBorder?: boolean
  style?: StyleProp<ViewStyle>
}

/** Dims while it is pressed. Also used in browsers, which have no Android ripple. */
const TouchableIOS = ({isWithoutFeedback = false, hasBorder: _hasBorder, style, ...rest}: PlatformTouchableProps) => (
  <Pressable
    {...usePressable(rest, debounce, 1000)}
    style={isWithoutFeedback ? style : ({pressed}) => [style, pressed && {opacity: 0.2}]}
  />
)

const TouchableAndroid = ({isWithoutFeedback = false, hasBorder = false, ...rest}: PlatformTouchableProps) => (
  <Pressable
    {...usePressable(rest, debounce, 1000)}
    android_ripple={isWithoutFeedback ? undefined : {color: '#EFEFEF', borderless: hasBorder, foreground: true}}
  />
)

const hasRipples = device.os === 'android' && !device.isBrowser && device.apiLevel >= 23
export const PlatformTouchable = hasRipples ? TouchableAndroid : TouchableIOS
