import {getRecordingPermissionsAsync, requestRecordingPermissionsAsync} from 'expo-audio'
import {getCameraPermissionsAsync, getMediaLibraryPermissionsAsync, requestCameraPermissionsAsync, requestMediaLibraryPermissionsAsync} from 'expo-image-picker'
import {PermissionsAndroid, type Permission} from 'react-native'
import {OneSignal} from 'react-native-onesignal'
import {ONE_SIGNAL_APP_ID} from '@/buildSettings'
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

const iphoneLibrary = kit(() => getMediaLibraryPermissionsAsync(), () => requestMediaLibraryPermissionsAsync())

const common = {
  camera: kit(getCameraPermissionsAsync, requestCameraPermissionsAsync),
  microphone: kit(getRecordingPermissionsAsync, requestRecordingPermissionsAsync),
  notifications,
}

const {ACCESS_FINE_LOCATION, READ_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO} = PermissionsAndroid.PERMISSIONS
const androidVideos = android(READ_MEDIA_VIDEO)

const roads: Record<PermissionName, Road> =
  device.os === 'ios'
    ? {...common, location: always('unavailable'), readImages: iphoneLibrary, readVideos: iphoneLibrary, readStorage: iphoneLibrary}
    : {
        ...common,
        location: android(ACCESS_FINE_LOCATION),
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
