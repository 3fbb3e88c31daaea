import {
  applicationId,
  getAndroidId,
  getIosIdForVendorAsync,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application'
import {modelName, osVersion} from 'expo-device'
import {getLocales} from 'expo-localization'
import {Dimensions, PixelRatio, Platform} from 'react-native'
import {initialWindowMetrics} from 'react-native-safe-area-context'
import type {Device} from './types'

const os = Platform.OS === 'ios' ? 'ios' : 'android'
const window = Dimensions.get('window')
const isIphone = os === 'ios'
/**
 * A fallback for an app that a notification has started: it has no window to measure yet. All tall iPhones have a notch
 * and a home indicator.
 */
const likelyInsets = !isIphone
  ? {top: 0, bottom: 0}
  : window.height > 2 * window.width
    ? {top: 59, bottom: 34}
    : {top: 20, bottom: 0}
const insets = initialWindowMetrics?.insets ?? likelyInsets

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
