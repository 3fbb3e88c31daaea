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

interface Road {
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

const kit = (check: () => Promise<Answer>, request: () => Promise<Answer>): Road => ({
  check: async () => toAnswer(await check()),
  request: async () => toAnswer(await request()),
})

/** Some permissions are asked for together, in one question. */
const android = (permission: Permission, ...others: Permission[]): Road => ({
  // Android does not tell a blocked permission before it is asked for.
  check: async () => ((await PermissionsAndroid.check(permission)) ? 'granted' : 'denied'),
  request: async () => {
    const {[permission]: answer} = await PermissionsAndroid.requestMultiple([permission, ...others])
    return answer === 'granted' ? 'granted' : answer === 'never_ask_again' ? 'blocked' : 'denied'
  },
})

const always = (answer: PermissionAnswer): Road => ({check: async () => answer, request: async () => answer})

const notifications: Road = {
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

const iphoneLibrary = kit(
  () => getMediaLibraryPermissionsAsync(),
  () => requestMediaLibraryPermissionsAsync(),
)

const common = {
  camera: kit(getCameraPermissionsAsync, requestCameraPermissionsAsync),
  microphone: kit(getRecordingPermissionsAsync, requestRecordingPermissionsAsync),
  notifications,
  // Builds without maps do not name it, and a phone refuses what is not named.
  location: (device.os === 'ios' ? GOOGLE_SERVICE_API_KEY_IOS : GOOGLE_SERVICE_API_KEY_ANDROID)
    ? kit(getForegroundPermissionsAsync, requestForegroundPermissionsAsync)
    : always('unavailable'),
}

const {READ_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO} = PermissionsAndroid.PERMISSIONS
const androidVideos = android(READ_MEDIA_VIDEO)

const roads: Record<PermissionName, Road> =
  device.os === 'ios'
    ? {...common, readImages: iphoneLibrary, readVideos: iphoneLibrary, readStorage: iphoneLibrary}
    : {
        ...common,
        readImages: android(READ_MEDIA_IMAGES, READ_MEDIA_VIDEO),
        // The question about pictures covers them. Asked on its own, a refusal would count twice, and after two Android asks no more.
        readVideos: {...androidVideos, request: androidVideos.check},
        readStorage: android(READ_EXTERNAL_STORAGE),
      }

export const permissions: Permissions = {
  check: name => roads[name].check(),
  request: name => roads[name].request(),
}

export type * from './types'
