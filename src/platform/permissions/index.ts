import {getRecordingPermissionsAsync, requestRecordingPermissionsAsync} from 'expo-audio'
import {
  getCameraPermissionsAsync,
  getMediaLibraryPermissionsAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker'
import {getForegroundPermissionsAsync, requestForegroundPermissionsAsync} from 'expo-location'
import {PermissionsAndroid, type Permission} from 'react-native'
import {OneSignal} from 'react-native-onesignal'
import {GOOGLE_SERVICE_API_KEY_ANDROID, GOOGLE_SERVICE_API_KEY_IOS, ONE_SIGNAL_APP_ID} from '@/buildSettings'
import {device} from '../device'
import type {PermissionAnswer, PermissionName, Permissions} from './types'

interface Source {
  check(): Promise<PermissionAnswer>
  request(): Promise<PermissionAnswer>
}
interface Answer {
  granted: boolean
  canAskAgain: boolean
  accessPrivileges?: 'all' | 'limited' | 'none'
}

const toAnswer = ({granted, canAskAgain, accessPrivileges}: Answer): PermissionAnswer =>
  accessPrivileges === 'limited' ? 'limited' : granted ? 'granted' : canAskAgain ? 'denied' : 'blocked'

const viaExpo = (check: () => Promise<Answer>, request: () => Promise<Answer>): Source => ({
  check: async () => toAnswer(await check()),
  request: async () => toAnswer(await request()),
})

/** `others` are requested in the same dialog. */
const android = (permission: Permission, ...others: Permission[]): Source => ({
  // Android reveals that a permission is blocked only when it is requested.
  check: async () => ((await PermissionsAndroid.check(permission)) ? 'granted' : 'denied'),
  request: async () => {
    const {[permission]: answer} = await PermissionsAndroid.requestMultiple([permission, ...others])
    return answer === 'granted' ? 'granted' : answer === 'never_ask_again' ? 'blocked' : 'denied'
  },
})

const always = (answer: PermissionAnswer): Source => ({check: async () => answer, request: async () => answer})

const notifications: Source = {
  check: async () => {
    if (!ONE_SIGNAL_APP_ID) return 'unavailable'
    if (await OneSignal.Notifications.getPermissionAsync()) return 'granted'
    return (await OneSignal.Notifications.canRequestPermission()) ? 'denied' : 'blocked'
  },
  request: async () => {
    if (!ONE_SIGNAL_APP_ID) return 'unavailable'
    return (await OneSignal.Notifications.requestPermission(false)) ? 'granted' : notifications.check()
  },
}

const iphoneLibrary = viaExpo(
  () => getMediaLibraryPermissionsAsync(),
  () => requestMediaLibraryPermissionsAsync(),
)

const common = {
  camera: viaExpo(getCameraPermissionsAsync, requestCameraPermissionsAsync),
  microphone: viaExpo(getRecordingPermissionsAsync, requestRecordingPermissionsAsync),
  notifications,
  // Builds without maps do not declare this permission, and phones refuse undeclared ones.
  location: (device.os === 'ios' ? GOOGLE_SERVICE_API_KEY_IOS : GOOGLE_SERVICE_API_KEY_ANDROID)
    ? viaExpo(getForegroundPermissionsAsync, requestForegroundPermissionsAsync)
    : always('unavailable'),
}

const {READ_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO} = PermissionsAndroid.PERMISSIONS
const androidVideos = android(READ_MEDIA_VIDEO)

const sources: Record<PermissionName, Source> =
  device.os === 'ios'
    ? {...common, readImages: iphoneLibrary, readVideos: iphoneLibrary, readStorage: iphoneLibrary}
    : {
        ...common,
        readImages: android(READ_MEDIA_IMAGES, READ_MEDIA_VIDEO),
        // Requested together with `readImages`. Asked separately, a refusal would count twice, and after two Android
        // does not ask again.
        readVideos: {...androidVideos, request: androidVideos.check},
        readStorage: android(READ_EXTERNAL_STORAGE),
      }

export const permissions: Permissions = {
  check: name => sources[name].check(),
  request: name => sources[name].request(),
}

export type * from './types'
