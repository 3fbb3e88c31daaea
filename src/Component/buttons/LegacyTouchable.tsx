import {ActivityIndicator, Pressable, type StyleProp, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {debounce} from './pressLimits'
import {type PressProps, usePressable} from './usePressable'

interface LegacyTouchableProps extends PressProps {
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
  const {
    children,
    style,
    loading = false,
    hasBorder = false,
    isWithoutFeedback = false,
    activeOpacity = 0.2,
    ...rest
  } = props
  // A browser that plays Android has no ripple to draw.
  const dims = !isWithoutFeedback && (!isAndroid || device.isBrowser)
  const press = usePressable(
    {'aria-busy': loading, ...rest, children: loading ? <ActivityIndicator /> : children},
    debounce,
    isAndroid ? 2000 : 1000,
  )
  return (
    <Pressable
      {...press}
      android_ripple={isWithoutFeedback ? null : {color: '#EFEFEF', borderless: hasBorder, foreground: true}}
      style={dims ? ({pressed}) => [style, pressed && {opacity: activeOpacity}] : style}
    />
  )
}
