import {version} from '../../../package.json'
import {browserStore} from '../browser/store'
import type {Device} from './types'

const plays = new URLSearchParams(window.location.search).get('os') === 'ios' ? 'ios' : 'android'
const isTall = window.innerHeight / window.innerWidth > 2

/** A browser keeps its id for the life of its store. */
const getUniqueId = async () => {
  const known = browserStore.getItem('browserId')
  const id =
    known ?? Array.from(crypto.getRandomValues(new Uint8Array(8)), byte => byte.toString(16).padStart(2, '0')).join('')
  if (!known) browserStore.setItem('browserId', id)
  return id
}

export const device: Device = {
  os: plays,
  isBrowser: true,
  width: window.innerWidth,
  height: window.innerHeight,
  pixelRatio: window.devicePixelRatio,
  isNotchedIphone: plays === 'ios' && isTall,
  // An Android window begins below the status bar.
  statusBarHeight: plays === 'android' ? 0 : isTall ? 47 : 20,
  safeAreaBottom: plays === 'ios' && isTall ? 34 : 0,
  bundleId: 'com.vako.pro',
  version,
  buildNumber: '1',
  apiLevel: plays === 'android' ? 34 : 0,
  language: navigator.language,
  getUserAgent: async () => navigator.userAgent,
  getUniqueId,
}

export type * from './types'
