import type {Ref} from 'react'
import {Pressable, type StyleProp, type View, type ViewStyle} from 'react-native'
import {getTestID} from '../testIds'
import {throttle} from './pressLimits'
import {type PressProps, usePressable} from './usePressable'

interface TouchableProps extends Omit<PressProps, 'testID'> {
  style?: StyleProp<ViewStyle>
  /** False dims the content while it is pressed. */
  isWithoutFeedback?: boolean
  testID?: unknown
  /** How long further presses are ignored after a press, in ms. */
  throttleMs?: number
  ref?: Ref<View>
}

/** The app's standard pressable. Only the first of several quick presses counts, so that nothing is submitted twice. */
export function Touchable({style, isWithoutFeedback = true, testID, throttleMs = 500, ...props}: TouchableProps) {
  return (
    <Pressable
      {...usePressable(props, throttle, throttleMs)}
      {...getTestID(testID)}
      style={isWithoutFeedback ? style : ({pressed}) => [style, pressed && {opacity: 0.4}]}
    />
  )
}
