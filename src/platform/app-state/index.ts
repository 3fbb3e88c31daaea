import {AppState as PhoneState} from 'react-native'
import type {AppState, AppStatus} from './types'

/** React Native also has the states "unknown" and "extension"; in neither is the app in the foreground. */
const toStatus = (state: string | null): AppStatus =>
  state === 'active' || state === 'background' ? state : 'inactive'

export const appState: AppState = {
  current: () => toStatus(PhoneState.currentState),
  onChange: listener => {
    const subscription = PhoneState.addEventListener('change', state => listener(toStatus(state)))
    return () => subscription.remove()
  },
}

export type * from './types'
