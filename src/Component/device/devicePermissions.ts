import {device} from '@/platform/device'
import {type PermissionAnswer, type PermissionName, permissions} from '@/platform/permissions'
import {push} from '@/platform/push'

/** Since Android 13 there are separate permissions for pictures and videos. */
const hasMediaPermissions = () => device.apiLevel >= 33

type Answers = Record<string, PermissionAnswer>

async function checkAll(names: PermissionName[]): Promise<Answers> {
  const answers = await Promise.all(names.map(name => permissions.check(name)))
  return Object.fromEntries(names.map((name, i) => [name, answers[i] ?? 'denied']))
}

/** One after the other: a phone shows only one permission dialog at a time. */
async function requestAll(names: PermissionName[]): Promise<Answers> {
  const answers: Answers = {}
  for (const name of names) answers[name] = await permissions.request(name)
  return answers
}

/** Shows the phone's permission dialogs, unless all of the permissions are granted or finally refused. */
async function checkOrRequest(names: PermissionName[]): Promise<Answers> {
  const answers = await checkAll(names)
  return Object.values(answers).includes('denied') ? requestAll(names) : answers
}

export async function checkStoragePermission(): Promise<boolean> {
  if (device.os === 'ios') return true
  const answers = await checkOrRequest(hasMediaPermissions() ? ['readImages', 'readVideos'] : ['readStorage'])
  return Object.values(answers).every(answer => answer === 'granted')
}

export async function checkCameraPermission(): Promise<boolean> {
  return (await checkOrRequest(['camera'])).camera === 'granted'
}

/** For flows that offer both the camera and the library. */
export async function checkFileUploaderPermission(): Promise<{camera: boolean; storage: boolean}> {
  if (device.os === 'ios') return {camera: await checkCameraPermission(), storage: true}
  const storage = hasMediaPermissions() ? 'readImages' : 'readStorage'
  const answers = await checkOrRequest(['camera', storage])
  return {camera: answers.camera === 'granted', storage: answers[storage] === 'granted'}
}

export async function getNotificationStatus(): Promise<'granted' | 'denied' | 'blocked'> {
  const answer = await permissions.check('notifications')
  return answer === 'granted' || answer === 'denied' ? answer : 'blocked'
}

export async function checkNotificationPermission(): Promise<boolean> {
  const answer = await permissions.check('notifications')
  if (answer !== 'denied') return answer !== 'blocked' && answer !== 'unavailable'
  if ((await permissions.request('notifications')) !== 'granted') return false
  push.optIn()
  return true
}

/** True while the pro can still be asked for the microphone. After a final refusal the answer is "blocked". */
export const audioPermissionIsDenied = async (): Promise<boolean> =>
  (await permissions.check('microphone')) === 'denied'
export const requestAudioPermission = async (): Promise<boolean> =>
  (await permissions.request('microphone')) === 'granted'
