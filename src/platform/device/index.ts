import {applicationId, getAndroidId, getIosIdForVendorAsync, nativeApplicationVersion, nativeBuildVersion} from 'expo-application'
import {modelName, osVersion} from 'expo-device'
import {getLocales} from 'expo-localization'
import {Dimensions, PixelRatio, Platform} from 'react-native'
import {initialWindowMetrics} from 'react-native-safe-area-context'
import type {Device} from './types'

const os = Platform.OS === 'ios' ? 'ios' : 'android'
const window = Dimensions.get('window')
const insets = initialWindowMetrics?.insets ?? {top: 0, bottom: 0, left: 0, right: 0}
const isIphone = os === 'ios'

export const device: Device = {
  os,
  isBrowser: false,
  width: window.width,
  // On Android the app is drawn between the system's bars.
  height: (initialWindowMetrics?.frame.height ?? window.height) - (isIphone ? 0 : insets.top + insets.bottom),
  pixelRatio: PixelRatio.get(),
  isNotchedIphone: isIphone && insets.bottom > 0,
  statusBarHeight: isIphone ? insets.top : 0,
  safeAreaBottom: isIphone ? insets.bottom : 0,
  bundleId: applicationId ?? 'com.vako.pro',
  version: nativeApplicationVersion ?? '0.0.0',
  buildNumber: nativeBuildVersion ?? '1',
  apiLevel: typeof Platform.Version === 'number' ? Platform.Version : 0,
  language: getLocales()[0].languageTag,
  getUserAgent: async () => `${modelName ?? 'Phone'} (${isIphone ? 'iOS' : 'Android'} ${osVersion ?? ''})`,
  getUniqueId: async () => (isIphone ? ((await getIosIdForVendorAsync()) ?? '') : getAndroidId()),
}

export type * from './types'
