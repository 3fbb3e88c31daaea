import {version} from '../../../package.json'
import {browserStore} from '../browser/store'
import type {Device} from './types'

const simulatedOs = new URLSearchParams(window.location.search).get('os') === 'ios' ? 'ios' : 'android'
const isTall = window.innerHeight / window.innerWidth > 2

/** A random id that stays the same until the browser's storage is cleared. */
const getUniqueId = async () => {
  const savedId = browserStore.getItem('browserId')
  const id =
    savedId ??
    Array.from(crypto.getRandomValues(new Uint8Array(8)), byte => byte.toString(16).padStart(2, '0')).join('')
  if (!savedId) browserStore.setItem('browserId', id)
  return id
}

export const device: Device = {
  os: simulatedOs,
  isBrowser: true,
  width: window.innerWidth,
  height: window.innerHeight,
  pixelRatio: window.devicePixelRatio,
  isNotchedIphone: simulatedOs === 'ios' && isTall,
  // An Android window begins below the status bar.
  statusBarHeight: simulatedOs === 'android' ? 0 : isTall ? 47 : 20,
  safeAreaBottom: simulatedOs === 'ios' && isTall ? 34 : 0,
  bundleId: 'com.vako.pro',
  version,
  buildNumber: '1',
  apiLevel: simulatedOs === 'android' ? 34 : 0,
  language: navigator.language,
  getUserAgent: async () => navigator.userAgent,
  getUniqueId,
}

export type * from './types'
