import type {Back} from './types'

let listeners: (() => boolean)[] = []

export const fakeBack = {
  /** Returns whether a listener handled the press; otherwise the phone would leave the app. */
  press: (): boolean => [...listeners].reverse().some(listener => listener()),
}

export const back: Back = {
  onPress: listener => {
    const entry = () => listener()
    listeners.push(entry)
    return () => void (listeners = listeners.filter(other => other !== entry))
  },
}

export type * from './types'
