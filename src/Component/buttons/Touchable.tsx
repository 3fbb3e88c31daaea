import type {Ref} from 'react'
import {Pressable, type StyleProp, type View, type ViewStyle} from 'react-native'
import {getTestID} from '../testIds'
import {throttle} from './pressLimits'
import {type PressProps, usePressable} from './usePressable'

export {getTestID, tID} from '../testIds'

interface TouchableProps extends Omit<PressProps, 'testID'> {
  style?: StyleProp<ViewStyle>
  /** False dims the content while it is pressed. */
  isWithoutFeedback?: boolean
  testID?: unknown
  /** How long after a press further ones do not count, in ms. */
  rest?: number
  ref?: Ref<View>
}

/** The pressable under nearly everything: of quick presses only the first counts, so nothing is sent twice. */
export function Touchable({style, isWithoutFeedback = true, testID, rest = 500, ...props}: TouchableProps) {
  return (
    <Pressable
      {...usePressable(props, throttle, rest)}
      {...getTestID(testID)}
      style={isWithoutFeedback ? style : ({pressed}) => [style, pressed && {opacity: 0.4}]}
    />
  )
}
