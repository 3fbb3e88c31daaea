import {BackHandler} from 'react-native'
import type {Back} from './types'

/** `isLayer` is not needed here: on Android a layer is a native modal, which gets the press before these listeners. */
export const back: Back = {
  onPress: listener => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
    return () => subscription.remove()
  },
}

export type * from './types'
