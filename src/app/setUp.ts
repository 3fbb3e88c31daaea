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
import {askWhoIsHere} from '@/core/session/saga'
import {getUser} from '@/core/session/slice'
import {BugReporter} from '@/core/tracking/BugReporter'
import {DeviceInfoResolver} from '@/core/tracking/DeviceInfoResolver'
import {UniversalTracker} from '@/core/tracking/UniversalTracker'
import {APP_META_CONTENT, APP_SHOW_SOFT_UPDATE} from '@/core/shell/actions'
import type {AppMetaContent} from '@/core/shell/slice'

const META_PATH = '/prismic/common/staticContent/zh-hk'

/** The first screen waits no longer for what the session does not need. */
const PATIENCE_MS = 2500

/** Ids that earlier versions of the app kept on the device. */
const OLD_LOCALES: Partial<Record<string, string>> = {'zh-Hant-HK': 'zh-hk', 'zh-Hant-TW': 'zh-tw'}

/** Brings back the region and language that were chosen on this device, if any were. */
function* restoreLocale(): SagaIterator {
  const {locale, country}: Record<string, string | null> = yield call(storage.getMany, ['locale', 'country'])
  if (locale) yield put(setupLocale(OLD_LOCALES[locale] ?? locale, country ?? undefined, true))
}

export function* settleLocale(): SagaIterator {
  if (!(yield call(storage.get, 'locale'))) yield put(setupLocale(undefined, undefined, true))
}

function* readMeta(): SagaIterator<Outcome<AppMetaContent>> {
  const outcome: Outcome<AppMetaContent> = yield call(fetchCMS, undefined, 'get', META_PATH, {
    params: {contentName: 'pro_app_meta'},
  })
  // However late it comes: it also names the support line.
  if (outcome.response?.data) yield put({type: APP_META_CONTENT, result: outcome.response.data})
  return outcome
}

/** Questions on their way; none waits for another. */
interface FirstReads {
  /** In which country the phone is. */
  place: Task
  meta: Task
  /** Whose session the device keeps. The answer counts only in an app that may run, so a start takes it up after the others. */
  account: Task
}

/** What every start reads first. It changes nothing at the back end. */
function* readFirst(): SagaIterator<FirstReads> {
  yield call(DeviceInfoResolver.setDeviceInfo)
  yield call(restoreLocale)
  return yield all({
    place: spawn(fetchManually, 'get', '/api/ip2c'),
    meta: spawn(readMeta),
    account: spawn(askWhoIsHere),
  })
}

let headStart: Task<FirstReads> | undefined

/** While the app is drawn, and waits for the notification that may have opened it, its first answers are on their way. */
export function* askAhead(): SagaIterator {
  headStart = yield fork(readFirst)
}

function* inTime<Answer>(question: Task<Answer>): SagaIterator<Answer | undefined> {
  const [answer]: [Answer | undefined] = yield race([join(question), delay(PATIENCE_MS)])
  return answer
}

function* isInMainland(place: Task): SagaIterator<boolean> {
  const {response}: Outcome = yield join(place)
  return response?.data === 'CN'
}

/** Whether this version may run no more. */
function* judgeVersion({meta, place}: FirstReads): SagaIterator<boolean> {
  const {response}: Outcome<AppMetaContent> = yield join(meta)
  const content = response?.data
  const required = device.os === 'android' ? content?.android_version : content?.ios_version
  const isOld = CURRENT_ENV === 'release' && isNewer(required ?? '', device.version)
  return isOld && !(yield call(isInMainland, place))
}

async function checkForUpdate() {
  try {
    return (await updates.checkStore()).isNeeded
  } catch (error) {
    BugReporter.logError(error)
    return false
  }
}

/** Once for each launch: whoever cancelled is not to be asked again each time the line comes back. */
let hasOfferedUpdate = false

/** Both are closed in mainland China: the trackers' service and the store. */
function* followPlace(place: Task): SagaIterator {
  if (yield call(isInMainland, place)) return
  if (!UniversalTracker.firebaseTracker) {
    UniversalTracker.initializeFirebase()
    // By now somebody may have signed in.
    const {userId}: SignedInUser = yield select(getUser)
    if (userId) UniversalTracker.setUser(userId)
  }
  if (CURRENT_ENV !== 'release' || hasOfferedUpdate || !(yield call(checkForUpdate))) return
  hasOfferedUpdate = true
  yield call(untilNothingIsOpen)
  yield put({type: APP_SHOW_SOFT_UPDATE})
}

export interface SetUp extends FirstReads {
  isTooOld: boolean
  /** The same question, whose answer may come after the start has gone on without it. */
  version: Task<boolean>
}

/** For whoever has no session: its check would tell. */
export function* isOffline({meta, place}: SetUp): SagaIterator<boolean> {
  const missed = meta.result<Outcome>()?.error
  return isNetworkIssue(missed) && isNetworkIssue(((yield call(inTime, place)) as Outcome | undefined)?.error)
}

/** What only a start needs, before anybody's session is looked at. */
export function* setUp(): SagaIterator<SetUp> {
  const asked = headStart
  headStart = undefined
  const reads: FirstReads = yield asked ? join(asked) : call(readFirst)
  const version: Task<boolean> = yield spawn(judgeVersion, reads)
  const isTooOld = (yield call(inTime, version)) === true
  if (!isTooOld) {
    yield spawn(followPlace, reads.place)
    yield put({type: FETCH_COUNTRY_LIST.REQUEST})
    yield put({type: FETCH_DISTRICT.REQUEST})
  }
  return {...reads, isTooOld, version}
}
