import type {Device} from './types'

type Changeable<Type> = {-readonly [Key in keyof Type]: Type[Key]}

/** An Android phone. Tests may change it, but some modules read it only once, when they are loaded. */
export const fakeDevice: Changeable<Device> = {
  os: 'android',
  isBrowser: false,
  width: 390,
  height: 844,
  pixelRatio: 3,
  isNotchedIphone: false,
  statusBarHeight: 0,
  safeAreaBottom: 0,
  bundleId: 'com.vako.pro',
  version: '3.0.0',
  buildNumber: '1',
  apiLevel: 34,
  language: 'zh-Hant-HK',
  getUserAgent: async () => 'TestPhone/1.0',
  getUniqueId: async () => 'test-phone',
}

export const device: Device = fakeDevice

export type * from './types'
