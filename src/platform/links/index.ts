import {Linking} from 'react-native'
import {isSafeAddress} from './schemes'
import type {Links} from './types'

export const links: Links = {
  getInitial: () => Linking.getInitialURL(),
  onLink: listener => {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url))
    return () => subscription.remove()
  },
  canOpen: async address => isSafeAddress(address) && Linking.canOpenURL(address),
  open: async address => {
    if (!isSafeAddress(address)) throw new Error('This address is never opened')
    await Linking.openURL(address)
  },
  openSettings: () => Linking.openSettings(),
}

export type * from './types'
