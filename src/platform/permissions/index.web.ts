import {phone, type BrowserPermission} from '../browser/phone'
import type {PermissionAnswer, PermissionName, Permissions} from './types'

/** The names of the simulated permissions in `window.phone`. */
const simulated: Record<PermissionName, BrowserPermission> = {
  camera: 'camera',
  microphone: 'microphone',
  notifications: 'notifications',
  location: 'location',
  readImages: 'photos',
  readVideos: 'photos',
  readStorage: 'photos',
}

const answers: Record<PermissionState, PermissionAnswer> = {granted: 'granted', prompt: 'denied', denied: 'blocked'}

/** Only the microphone's permission is the browser's own; the others are simulated. */
const queryBrowser = async (name: PermissionName): Promise<PermissionAnswer> => {
  if (name !== 'microphone') return 'denied'
  try {
    return answers[(await navigator.permissions.query({name})).state]
  } catch {
    // Some browsers cannot be queried, and answer only a real request.
    return 'denied'
  }
}

const requestMicrophone = async (): Promise<PermissionAnswer> => {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({audio: true})
    stream.getTracks().forEach(track => track.stop())
    return 'granted'
  } catch (error) {
    // The browser remembers a refusal and does not ask again. Any other failure means that there is no microphone.
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'blocked' : 'unavailable'
  }
}

export const permissions: Permissions = {
  check: async name => phone.permissions[simulated[name]] ?? queryBrowser(name),
  request: async name => {
    const current = await permissions.check(name)
    if (current !== 'denied') return current
    const answer = name === 'microphone' ? await requestMicrophone() : 'granted'
    if (answer === 'granted' || answer === 'blocked') phone.permissions[simulated[name]] = answer
    return answer
  },
}

export type * from './types'
