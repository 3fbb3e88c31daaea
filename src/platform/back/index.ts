import {BackHandler} from 'react-native'
import type {Back} from './types'

/** A layer has a window of its own, which hears of the button first. */
export const back: Back = {
  onPress: listener => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
    return () => subscription.remove()
  },
}

export type * from './types'
