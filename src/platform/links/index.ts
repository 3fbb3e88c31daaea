import {Linking} from 'react-native'
import {URL_SCHEMES} from '@/buildSettings'
import {isSafeAddress, isWebAddress, schemeOf} from './schemes'
import type {Links} from './types'

/** Sign-in SDKs get their results through their own URL schemes. Those URLs are not links for the app. */
const isForApp = (address: string) => isWebAddress(address) || schemeOf(address) === URL_SCHEMES.toLowerCase()

export const links: Links = {
  getInitial: async () => {
    const address = await Linking.getInitialURL()
    return address && isForApp(address) ? address : null
  },
  onLink: listener => {
    const subscription = Linking.addEventListener('url', ({url}) => {
      if (isForApp(url)) listener(url)
    })
    return () => subscription.remove()
  },
  onScreen: () => () => {},
  canOpen: async address => isSafeAddress(address) && Linking.canOpenURL(address),
  open: async address => {
    if (!isSafeAddress(address)) throw new Error('This address is never opened')
    await Linking.openURL(address)
  },
  openSettings: () => Linking.openSettings(),
}

export type * from './types'
