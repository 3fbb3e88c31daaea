import {phone, type BrowserPermission} from '../browser/phone'
import type {PermissionAnswer, PermissionName, Permissions} from './types'

const asked: Record<PermissionName, BrowserPermission> = {
  camera: 'camera',
  microphone: 'microphone',
  notifications: 'notifications',
  location: 'location',
  readImages: 'photos',
  readVideos: 'photos',
  readStorage: 'photos',
}

/** The one permission that this app needs from the browser itself. */
const askForMicrophone = async (): Promise<PermissionAnswer> => {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({audio: true})
    stream.getTracks().forEach(one => one.stop())
    return 'granted'
  } catch (error) {
    // The browser remembers a refusal and asks no more; any other failure means that there is no microphone.
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'blocked' : 'unavailable'
  }
}

export const permissions: Permissions = {
  check: async name => phone.permissions[asked[name]] ?? 'denied',
  request: async name => {
    const known = phone.permissions[asked[name]]
    if (known) return known
    const answer = name === 'microphone' ? await askForMicrophone() : 'granted'
    if (answer === 'granted' || answer === 'blocked') phone.permissions[asked[name]] = answer
    return answer
  },
}

export type * from './types'
