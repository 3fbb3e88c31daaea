import type {SagaIterator} from 'redux-saga'
import {all, call, delay, put, select, take, takeLatest} from 'redux-saga/effects'
import {CURRENT_ENV} from '@/buildSettings'
import {
  FETCH_COUNTRY_LIST, FETCH_DISTRICT, fetchSubverticalsVersion, SETUP_INITIAL_LOCALE, setupLocale, UPDATE_COUNTRY,
  UPDATE_LOCALE,
} from '@/intl'
import {appState} from '@/platform/app-state'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import {isNewer, updates} from '@/platform/updates'
import {initializeEventPolling} from '../actions/liveEvents'
import {triggerError} from '../actions/modalError'
import {fetchNotificationStatus} from '../actions/notification'
import type {Action} from '../actions/requestTypes'
import {guard} from '../guard'
import {handleDeepLink} from '../navigation/links'
import {navReset, untilNavigationReady} from '../navigation/service'
import {fetchCMS, fetchManually} from '../requests/helpers'
import type {Outcome} from '../requests/helpers'
import {VALIDATE_TOKEN, validateToken} from '../session/actions'
import type {SignedInUser} from '../session/actions'
import {handleAuthSuccess} from '../session/routing'
import {getIsAuthenticated, getUser} from '../session/slice'
import {sessionToken} from '../session/token'
import {BugReporter} from '../tracking/BugReporter'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {
  APP_META_CONTENT, APP_NEED_UPDATE, APP_REFRESH_WITH_LINK, APP_REFRESH_WITH_LINK_COMPLETE, APP_SHOW_SOFT_UPDATE,
  CLEAR_APP_UPDATE_WARNING, FIRST_LOAD, INITIAL_SETUP, INITIAL_SETUP_COMPLETE,
} from './actions'

const META_PATH = '/prismic/common/staticContent/zh-hk'
/** Lets the reset to the language screen end before the dialog shows over it. */
const DIALOG_DELAY_MS = 300
/** Payment pages come back to the app by these; the payment screen waits for them itself. */
const PAYMENT_RETURNS = ['safepay', 'platformapi']
/** Ids that earlier versions of the app kept on the device. */
const OLD_LOCALES: Partial<Record<string, string>> = {'zh-Hant-HK': 'zh-hk', 'zh-Hant-TW': 'zh-tw'}

/** Opens the first screen: the link's, the one that the account's state asks for, or the start for newcomers. */
function* handleNavigation(isSignedIn: boolean, link?: string, reset = false): SagaIterator {
  yield call(untilNavigationReady)
  if (!isSignedIn) {
    navReset({index: 0, routes: [{name: 'LanguageSelect'}]})
  } else if (link) {
    handleDeepLink(link, reset)
  } else {
    const user: SignedInUser = yield select(getUser)
    yield call(handleAuthSuccess, user)
  }
}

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

interface MetaVersions {
  android_version?: string
  ios_version?: string
}

type SetUp = 'ready' | 'offline' | 'tooOld'

/** What only a start needs, before anybody's session is looked at. */
function* setUp(locale: string | undefined, country: string | undefined): SagaIterator<SetUp> {
  const [place, meta]: [Place, Outcome] = yield all([
    call(findPlace),
    call(fetchCMS, undefined, 'get', META_PATH, {params: {contentName: 'pro_app_meta'}}),
  ])
  const content = meta.response?.data as MetaVersions | undefined
  if (content) yield put({type: APP_META_CONTENT, result: content})
  else if (meta.isNetworkIssue) return 'offline'

  yield put(setupLocale(locale, country, true))

  const required = device.os === 'android' ? content?.android_version : content?.ios_version
  if (place.canUpdate && required && isNewer(required, device.version)) return 'tooOld'
  if (place.isInStore) yield put({type: APP_SHOW_SOFT_UPDATE})

  if (!place.isCN && !UniversalTracker.firebaseTracker) UniversalTracker.initializeFirebase()
  yield put({type: FETCH_COUNTRY_LIST.REQUEST})
  yield put({type: FETCH_DISTRICT.REQUEST})
  return 'ready'
}

/** Whether the kept token still holds a session; if not, says so over the language screen. */
function* resumeSession(token: string): SagaIterator<boolean> {
  yield put(validateToken(token))
  const {type, error}: Action = yield take([VALIDATE_TOKEN.SUCCESS, VALIDATE_TOKEN.FAILURE])
  if (type === VALIDATE_TOKEN.SUCCESS) return true
  const isRefused = error !== undefined && 'success' in error
  if (!isRefused) yield put(triggerError(error))
  yield call(handleNavigation, false)
  yield delay(DIALOG_DELAY_MS)
  yield put(triggerError(error))
  return false
}

interface Refresh {
  link?: string
  isInForeground?: boolean
  isStart?: boolean
}

/** Brings the app to the right screen. Answers whether it stopped because the app is too old to run. */
export function* appRefresh({link, isInForeground = false, isStart = false}: Refresh): SagaIterator<boolean> {
  try {
    const isSignedIn: boolean = yield select(getIsAuthenticated)
    if (!isStart && isInForeground && isSignedIn) {
      yield call(handleNavigation, true, link)
      return false
    }

    const kept: Record<string, string | null> = yield call(storage.getMany, ['locale', 'country'])
    const token: string | undefined = yield call(sessionToken.read)
    let locale = kept.locale || undefined
    const renamed = OLD_LOCALES[locale ?? '']
    if (renamed) {
      locale = renamed
      yield call(storage.set, 'locale', renamed)
    }

    if (isStart) {
      const outcome: SetUp = yield call(setUp, locale, kept.country || undefined)
      if (outcome === 'offline') {
        yield call(handleNavigation, false)
        yield put(triggerError({}))
        return false
      }
      if (outcome === 'tooOld') {
        yield put({type: APP_NEED_UPDATE})
        return true
      }
    }

    yield put(fetchSubverticalsVersion())
    if (!token) {
      yield call(handleNavigation, false)
    } else if (yield call(resumeSession, token)) {
      yield put(initializeEventPolling())
      yield put(fetchNotificationStatus())
      yield call(handleNavigation, true, link, isStart)
    }
    if (isStart) yield put({type: FIRST_LOAD})
  } catch (error) {
    BugReporter.logError(error)
    yield call(handleNavigation, false)
  }
  return false
}

const untilBackInForeground = () => new Promise<void>(resolve => {
  const release = appState.onChange(status => {
    if (status !== 'active') return
    release()
    resolve()
  })
})

/** A person who comes back from the store without the new version would else be left with a bare logo. */
function* insistOnUpdate(): SagaIterator {
  while (true) {
    yield take(CLEAR_APP_UPDATE_WARNING)
    yield call(untilBackInForeground)
    yield put({type: APP_NEED_UPDATE})
  }
}

function* watchInitialLoad({destination}: Action): SagaIterator {
  const keptLink: string | null = yield call(storage.get, 'initialDeepLink')
  if (keptLink) yield call(storage.remove, 'initialDeepLink')
  const link = (destination as string | undefined) || keptLink || undefined
  const isTooOld: boolean = yield call(appRefresh, {link, isStart: true})
  yield put({type: INITIAL_SETUP_COMPLETE})
  if (isTooOld) yield call(insistOnUpdate)
}

const isRefresh = ({type, destination}: {type: string; destination?: unknown}) =>
  type === APP_REFRESH_WITH_LINK && !PAYMENT_RETURNS.some(mark => String(destination).includes(mark))

function* watchAppRefreshOnLink({destination, active}: Action): SagaIterator {
  yield call(appRefresh, {link: destination as string | undefined, isInForeground: active === true})
  yield put({type: APP_REFRESH_WITH_LINK_COMPLETE})
}

function* refreshReferenceData(): SagaIterator {
  yield put(fetchSubverticalsVersion())
  yield put({type: FETCH_DISTRICT.REQUEST})
}

function* watchSetupInitialLocale(): SagaIterator {
  yield call(refreshReferenceData)
  navReset({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
}

function* watchUpdateLocale({refresh}: Action): SagaIterator {
  if (refresh) yield call(refreshReferenceData)
}

export function* appSaga(): SagaIterator {
  yield takeLatest(INITIAL_SETUP, guard(watchInitialLoad))
  yield takeLatest(isRefresh, guard(watchAppRefreshOnLink))
  yield takeLatest(SETUP_INITIAL_LOCALE, guard(watchSetupInitialLocale))
  yield takeLatest(UPDATE_LOCALE, guard(watchUpdateLocale))
  yield takeLatest(UPDATE_COUNTRY, guard(watchUpdateLocale))
}
