import type {ReactNode, Ref} from 'react'
import {Pressable, type PressableProps, type StyleProp, View, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {throttle, useLimitedPress} from './pressLimits'
import {getTestID} from '../testIds'

export {getTestID, tID} from '../testIds'

export interface TouchableProps extends Omit<PressableProps, 'children' | 'style' | 'testID' | 'onPress'> {
  onPress?: PressableProps['onPress'] | (() => void)
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** False dims the content while it is pressed. */
  isWithoutFeedback?: boolean
  testID?: unknown
  ref?: Ref<View>
}

/** The pressable under nearly everything: of quick presses only the first counts, so nothing is sent twice. */
export function Touchable({onPress, style, isWithoutFeedback = true, testID, disabled, children, ...rest}: TouchableProps) {
  const press = useLimitedPress(onPress, throttle, 500)
  return (
    <Pressable
      // Something that cannot be pressed is no button to a screen reader.
      role={onPress ? 'button' : undefined}
      aria-disabled={disabled ?? undefined}
      {...rest}
      {...getTestID(testID)}
      disabled={disabled}
      onPress={press}
      style={isWithoutFeedback ? style : ({pressed}) => [style, pressed && {opacity: 0.4}]}>
      {device.isBrowser && !!rest.hitSlop && <Reach hitSlop={rest.hitSlop} />}
      {children}
    </Pressable>
  )
}

/** Browsers know no `hitSlop`; there an unseen layer takes the presses beside a small control. */
function Reach({hitSlop}: Required<Pick<PressableProps, 'hitSlop'>>) {
  const {top = 0, left = 0, right = 0, bottom = 0} =
    typeof hitSlop === 'number' ? {top: hitSlop, left: hitSlop, right: hitSlop, bottom: hitSlop} : hitSlop ?? {}
  return <View style={{position: 'absolute', top: -top, left: -left, right: -right, bottom: -bottom}} />
}
