import CookieManager from '@react-native-cookies/cookies'
import {device} from '../device'
import type {Cookies} from './types'

export const cookies: Cookies = {
  clearAll: async () => {
    await CookieManager.clearAll()
    // An iPhone keeps those of its web views apart.
    if (device.os === 'ios') await CookieManager.clearAll(true)
  },
}

export type * from './types'
