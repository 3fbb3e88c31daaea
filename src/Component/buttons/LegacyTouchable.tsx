import {ActivityIndicator, Pressable, type StyleProp, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {debounce} from './pressLimits'
import {type PressProps, usePressable} from './usePressable'

interface LegacyTouchableProps extends PressProps {
  style?: StyleProp<ViewStyle>
  /** Shows a spinner instead of the content. */
  loading?: boolean
  /** Android: the ripple may spread beyond the control. */
  hasBorder?: boolean
  isWithoutFeedback?: boolean
  activeOpacity?: number
}

const isAndroid = device.os === 'android'

/** The pressable of the oldest screens. After a press it ignores others until none has come for one or two seconds. */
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
  // Browsers have no Android ripple, so there the content dims as on an iPhone.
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
