import type {SagaIterator, Task} from 'redux-saga'
import {all, call, delay, fork, join, put, race, select, spawn} from 'redux-saga/effects'
import {CURRENT_ENV} from '@/buildSettings'
import {FETCH_COUNTRY_LIST, FETCH_DISTRICT, setupLocale} from '@/intl'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import {isNewer, updates} from '@/platform/updates'
import {untilNothingIsOpen} from '@/core/navigation/service'
import {isNetworkIssue} from '@/core/requests/failures'
import {fetchCMS, fetchManually} from '@/core/requests/helpers'
import type {Outcome} from '@/core/requests/helpers'
import type {SignedInUser} from '@/core/session/actions'
import {fetchStoredAccount} from '@/core/session/saga'
import {getUser} from '@/core/session/slice'
import {BugReporter} from '@/core/tracking/BugReporter'
import {DeviceInfoResolver} from '@/core/tracking/DeviceInfoResolver'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {APP_META_CONTENT, APP_SHOW_SOFT_UPDATE} from '@/core/shell/actions'
import type {AppMetaContent} from '@/core/shell/slice'

const META_PATH = '/prismic/common/staticContent/zh-hk'

/** The start waits at most this long for the version check and the phone's country. It can continue without them. */
const MAX_WAIT_MS = 2500

/** Locale ids that earlier versions of the app stored on the device. */
const OLD_LOCALES: Partial<Record<string, string>> = {'zh-Hant-HK': 'zh-hk', 'zh-Hant-TW': 'zh-tw'}

/** Restores the region and language chosen on this device, if any. */
function* restoreLocale(): SagaIterator {
  const {locale, country}: Record<string, string | null> = yield call(storage.getMany, ['locale', 'country'])
  if (locale) yield put(setupLocale(OLD_LOCALES[locale] ?? locale, country ?? undefined, true))
}

export function* storeDefaultLocale(): SagaIterator {
  if (!(yield call(storage.get, 'locale'))) yield put(setupLocale(undefined, undefined, true))
}

function* fetchMeta(): SagaIterator<Outcome<AppMetaContent>> {
  const outcome: Outcome<AppMetaContent> = yield call(fetchCMS, undefined, 'get', META_PATH, {
    params: {contentName: 'pro_app_meta'},
  })
  // Stored however late it arrives, because it also contains the support contacts.
  if (outcome.response?.data) yield put({type: APP_META_CONTENT, result: outcome.response.data})
  return outcome
}

/** The first requests of a start, which run in parallel. */
interface FirstRequests {
  /** The country that the phone is in. */
  country: Task
  meta: Task
  /** The account of the stored session. Used only after the version check: an app that is too old must ignore it. */
  account: Task
}

function* sendFirstRequests(): SagaIterator<FirstRequests> {
  yield call(DeviceInfoResolver.setDeviceInfo)
  yield call(restoreLocale)
  return yield all({
    country: spawn(fetchManually, 'get', '/api/ip2c'),
    meta: spawn(fetchMeta),
    account: spawn(fetchStoredAccount),
  })
}

/** Set until the first start has used them. */
let earlyRequests: Task<FirstRequests> | undefined

/** Sends the first requests early, while the app renders and waits for the notification that may have opened it. */
export function* sendFirstRequestsEarly(): SagaIterator {
  earlyRequests = yield fork(sendFirstRequests)
}

function* joinWithTimeout<Result>(task: Task<Result>): SagaIterator<Result | undefined> {
  const [result]: [Result | undefined] = yield race([join(task), delay(MAX_WAIT_MS)])
  return result
}

function* isInMainland(country: Task): SagaIterator<boolean> {
  const {response}: Outcome = yield join(country)
  return response?.data === 'CN'
}

/** Whether this version is too old to run. */
function* isVersionTooOld({meta, country}: FirstRequests): SagaIterator<boolean> {
  const {response}: Outcome<AppMetaContent> = yield join(meta)
  const content = response?.data
  const required = device.os === 'android' ? content?.android_version : content?.ios_version
  const isOld = CURRENT_ENV === 'release' && isNewer(required ?? '', device.version)
  return isOld && !(yield call(isInMainland, country))
}

async function checkForUpdate() {
  try {
    return (await updates.checkStore()).isNeeded
  } catch (error) {
    BugReporter.logError(error)
    return false
  }
}

/** The update is offered only once per launch, not again whenever the connection is restored. */
let hasOfferedUpdate = false

/** Starts Firebase and offers updates from the store, but not in mainland China, where neither can be reached. */
function* startRegionalServices(country: Task): SagaIterator {
  if (yield call(isInMainland, country)) return
  if (!UniversalTracker.firebaseTracker) {
    UniversalTracker.initializeFirebase()
    // The pro may have signed in by now.
    const {userId}: SignedInUser = yield select(getUser)
    if (userId) UniversalTracker.setUser(userId)
  }
  if (CURRENT_ENV !== 'release' || hasOfferedUpdate || !(yield call(checkForUpdate))) return
  hasOfferedUpdate = true
  yield call(untilNothingIsOpen)
  yield put({type: APP_SHOW_SOFT_UPDATE})
}

export interface SetUpResult extends FirstRequests {
  isTooOld: boolean
  /** Whether this version is too old. The check may finish only after the start has continued without it. */
  versionCheck: Task<boolean>
}

/** Only needed without a stored session: otherwise the session check shows whether the phone is offline. */
export function* isOffline({meta, country}: SetUpResult): SagaIterator<boolean> {
  if (!isNetworkIssue(meta.result<Outcome>()?.error)) return false
  const outcome: Outcome | undefined = yield call(joinWithTimeout, country)
  return isNetworkIssue(outcome?.error)
}

/** The first part of a start, before the session check. */
export function* setUp(): SagaIterator<SetUpResult> {
  const sentEarly = earlyRequests
  earlyRequests = undefined
  const requests: FirstRequests = yield sentEarly ? join(sentEarly) : call(sendFirstRequests)
  const versionCheck: Task<boolean> = yield spawn(isVersionTooOld, requests)
  const isTooOld = (yield call(joinWithTimeout, versionCheck)) === true
  if (!isTooOld) {
    yield spawn(startRegionalServices, requests.country)
    yield put({type: FETCH_COUNTRY_LIST.REQUEST})
    yield put({type: FETCH_DISTRICT.REQUEST})
  }
  return {...requests, isTooOld, versionCheck}
}
