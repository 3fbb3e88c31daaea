import {fakeDevice} from '@/platform/device/fake'
import {fakePermissions} from '@/platform/permissions/fake'
import {fakePush} from '@/platform/push/fake'
import type {PermissionAnswer, PermissionName} from '@/platform/permissions/types'
import {
  checkCameraPermission,
  checkFileUploaderPermission,
  checkNotificationPermission,
  checkStoragePermission,
} from './devicePermissions'

type Answers = Partial<Record<PermissionName, PermissionAnswer>>

beforeEach(() => {
  fakePermissions.requested = []
  fakePush.calls = []
})

test.each<
  [
    phone: string,
    check: () => Promise<unknown>,
    now: Answers,
    whenAsked: Answers,
    result: unknown,
    asked: PermissionName[],
  ]
>([
  ['android 34', checkStoragePermission, {readImages: 'granted', readVideos: 'blocked'}, {}, false, []],
  ['android 34', checkStoragePermission, {}, {}, true, ['readImages', 'readVideos']],
  ['android 32', checkStoragePermission, {}, {readStorage: 'blocked'}, false, ['readStorage']],
  ['ios 0', checkStoragePermission, {readImages: 'blocked'}, {}, true, []],
  [
    'android 34',
    checkFileUploaderPermission,
    {camera: 'granted'},
    {},
    {camera: true, storage: true},
    ['camera', 'readImages'],
  ],
  [
    'android 32',
    checkFileUploaderPermission,
    {},
    {camera: 'denied'},
    {camera: false, storage: true},
    ['camera', 'readStorage'],
  ],
  [
    'android 34',
    checkFileUploaderPermission,
    {camera: 'blocked', readImages: 'granted'},
    {},
    {camera: false, storage: true},
    [],
  ],
  ['ios 0', checkFileUploaderPermission, {}, {}, {camera: true, storage: true}, ['camera']],
  ['ios 0', checkCameraPermission, {camera: 'blocked'}, {}, false, []],
  ['ios 0', checkCameraPermission, {camera: 'limited'}, {}, false, []],
])(
  'on %s, %p with the permissions %j, and %j when asked, returns %j',
  async (phone, check, now, whenAsked, result, asked) => {
    const [os, apiLevel] = phone.split(' ')
    Object.assign(fakeDevice, {os, apiLevel: Number(apiLevel)})
    Object.assign(fakePermissions, {answers: {...now}, whenAsked})
    expect(await check()).toEqual(result)
    expect(fakePermissions.requested).toEqual(asked)
  },
)

test.each<[PermissionAnswer, PermissionAnswer | undefined, boolean, boolean]>([
  ['granted', undefined, true, false],
  ['denied', 'granted', true, true],
  ['denied', 'blocked', false, false],
  ['blocked', undefined, false, false],
  ['unavailable', undefined, false, false],
])(
  'notifications are "%s", and "%s" when asked: allowed %p, subscribed %p',
  async (now, whenAsked, isAllowed, isSubscribed) => {
    Object.assign(fakePermissions, {answers: {notifications: now}, whenAsked: {notifications: whenAsked}})
    expect(await checkNotificationPermission()).toBe(isAllowed)
    expect(fakePush.calls).toEqual(isSubscribed ? [['optIn']] : [])
  },
)
