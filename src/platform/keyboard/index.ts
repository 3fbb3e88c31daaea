import {Keyboard as PhoneKeyboard} from 'react-native'
import {device} from '../device'
import type {Keyboard} from './types'

// iOS reports the keyboard before it moves, Android only afterwards.
const [shows, hides] =
  device.os === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const)

export const keyboard: Keyboard = {
  dismiss: () => PhoneKeyboard.dismiss(),
  onChange: listener => {
    const subscriptions = [
      PhoneKeyboard.addListener(shows, event => listener(event.endCoordinates.height, true)),
      PhoneKeyboard.addListener(hides, () => listener(0, false)),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  },
}

export type * from './types'
