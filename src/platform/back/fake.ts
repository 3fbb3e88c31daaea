import type {Back} from './types'

let listeners: (() => boolean)[] = []

export const fakeBack = {
  /** Returns whether a listener handled the press; otherwise the phone would leave the app. */
  press: (): boolean => [...listeners].reverse().some(listener => listener()),
}

export const back: Back = {
  onPress: listener => {
    const own = () => listener()
    listeners.push(own)
    return () => void (listeners = listeners.filter(one => one !== own))
  },
}

export type * from './types'
