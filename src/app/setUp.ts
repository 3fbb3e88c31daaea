import type {SagaIterator, Task} from 'redux-saga'
import {all, call, fork, join, put, spawn} from 'redux-saga/effects'
import {CURRENT_ENV} from '@/buildSettings'
import {FETCH_COUNTRY_LIST, FETCH_DISTRICT, setupLocale} from '@/intl'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import {isNewer, updates} from '@/platform/updates'
import {isNetworkIssue} from '@/core/requests/failures'
import {fetchCMS, fetchManually} from '@/core/requests/helpers'
import type {Outcome} from '@/core/requests/helpers'
import {askWhoIsHere} from '@/core/session/saga'
import {BugReporter} from '@/core/tracking/BugReporter'
import {DeviceInfoResolver} from '@/core/tracking/DeviceInfoResolver'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {APP_META_CONTENT, APP_SHOW_SOFT_UPDATE} from '@/core/shell/actions'
import type {AppMetaContent} from '@/core/shell/slice'

const META_PATH = '/prismic/common/staticContent/zh-hk'

function* checkIsCN(): SagaIterator<boolean> {
  const {response}: Outcome = yield call(fetchManually, 'get', '/api/ip2c')
  return response?.data === 'CN'
}

async function checkForUpdate() {
  try {
    return (await updates.checkStore()).isNeeded
  } catch (error) {
    BugReporter.logError(error)
    return false
  }
}

interface Place {
  isCN: boolean
  /** Only release builds outside mainland China ask for updates. */
  canUpdate: boolean
  isInStore: boolean
}

function* findPlace(): SagaIterator<Place> {
  const isCN: boolean = yield call(checkIsCN)
  const canUpdate = CURRENT_ENV === 'release' && !isCN
  return {isCN, canUpdate, isInStore: canUpdate && (yield call(checkForUpdate))}
}

/** Ids that earlier versions of the app kept on the device. */
const OLD_LOCALES: Partial<Record<string, string>> = {'zh-Hant-HK': 'zh-hk', 'zh-Hant-TW': 'zh-tw'}

/** Brings back the region and language that were chosen on this device, if any were. */
function* restoreLocale(): SagaIterator {
  const {locale, country}: Record<string, string | null> = yield call(storage.getMany, ['locale', 'country'])
  if (locale) yield put(setupLocale(OLD_LOCALES[locale] ?? locale, country ?? undefined, true))
}

interface FirstReads {
  place: Place
  meta: Outcome
  account: Task
}

/** What every start reads first. It changes nothing at the back end. */
function* readFirst(): SagaIterator<FirstReads> {
  yield call(DeviceInfoResolver.setDeviceInfo)
  yield call(restoreLocale)
  return yield all({
    place: call(findPlace),
    meta: call(fetchCMS, undefined, 'get', META_PATH, {params: {contentName: 'pro_app_meta'}}),
    // On its own: the others are not to wait for it.
    account: spawn(askWhoIsHere),
  })
}

let headStart: Task<FirstReads> | undefined

/** While the app is drawn, and waits for the notification that may have opened it, its first answers are on their way. */
export function* askAhead(): SagaIterator {
  headStart = yield fork(readFirst)
}

export interface SetUp {
  found: 'ready' | 'offline' | 'tooOld'
  /** The answer about the kept session. It counts only in an app that may run, so a start takes it up after this. */
  account: Task
}

/** What only a start needs, before anybody's session is looked at. */
export function* setUp(): SagaIterator<SetUp> {
  const asked = headStart
  headStart = undefined
  const {place, meta, account}: FirstReads = yield asked ? join(asked) : call(readFirst)
  const content = meta.response?.data as AppMetaContent | undefined
  if (content) yield put({type: APP_META_CONTENT, result: content})
  else if (isNetworkIssue(meta.error)) return {found: 'offline', account}

  if (!(yield call(storage.get, 'locale'))) yield put(setupLocale(undefined, undefined, true))

  const required = device.os === 'android' ? content?.android_version : content?.ios_version
  if (place.canUpdate && required && isNewer(required, device.version)) return {found: 'tooOld', account}
  if (place.isInStore) yield put({type: APP_SHOW_SOFT_UPDATE})

  if (!place.isCN && !UniversalTracker.firebaseTracker) UniversalTracker.initializeFirebase()
  yield put({type: FETCH_COUNTRY_LIST.REQUEST})
  yield put({type: FETCH_DISTRICT.REQUEST})
  return {found: 'ready', account}
}
