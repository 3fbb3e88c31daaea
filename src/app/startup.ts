import type {SagaIterator} from 'redux-saga'
import {call, delay, put, select, take, takeLatest} from 'redux-saga/effects'
import {FETCH_DISTRICT, fetchSubverticalsVersion, SETUP_INITIAL_LOCALE, UPDATE_COUNTRY, UPDATE_LOCALE} from '@/intl'
import {appState} from '@/platform/app-state'
import {storage} from '@/platform/storage'
import {initializeEventPolling} from '@/core/actions/liveEvents'
import {triggerError} from '@/core/actions/modalError'
import {fetchNotificationStatus} from '@/core/actions/notification'
import type {Action} from '@/core/actions/requestTypes'
import {guard} from '@/core/guard'
import {handleDeepLink} from '@/core/navigation/links'
import {isPastEntrance, navReset, untilNavigationReady} from '@/core/navigation/service'
import {isRejection} from '@/core/requests/failures'
import {VALIDATE_TOKEN, validateToken} from '@/core/session/actions'
import type {SignedInUser} from '@/core/session/actions'
import {handleAuthSuccess} from '@/core/session/routing'
import {getIsAuthenticated, getUser, isSigningIn} from '@/core/session/slice'
import {sessionToken} from '@/core/session/token'
import {BugReporter} from '@/core/tracking/BugReporter'
import {
  APP_LOADING_COMPLETE, APP_NEED_UPDATE, APP_REFRESH_WITH_LINK, APP_REFRESH_WITH_LINK_COMPLETE,
  CLEAR_APP_UPDATE_WARNING, FIRST_LOAD, INITIAL_SETUP, INITIAL_SETUP_COMPLETE,
  initialSetup, triggerLoading, triggerLoadingComplete,
} from '@/core/shell/actions'
import {setUp} from './setUp'
import type {SetUp} from './setUp'

/** Lets the reset to the language screen end before the dialog shows over it. */
const DIALOG_DELAY_MS = 300
/** Payment pages come back to the app by these; the payment screen waits for them itself. */
const PAYMENT_RETURNS = ['safepay', 'platformapi']
/** Ids that earlier versions of the app kept on the device. */
const OLD_LOCALES: Partial<Record<string, string>> = {'zh-Hant-HK': 'zh-hk', 'zh-Hant-TW': 'zh-tw'}

/** The start that runs now or ran last, and the link that it has still to open. */
const start: {isRunning: boolean; wasOffline: boolean; link?: string} = {isRunning: false, wasOffline: false}

/**
 * Opens the link's screen, the first one that the account's state asks for, or the start for newcomers. Whoever
 * is at work when a regained line starts the app over stays there, with all that they typed.
 */
function* handleNavigation(isSignedIn: boolean, link?: string, reset = false): SagaIterator {
  yield call(untilNavigationReady)
  if (!isSignedIn) {
    navReset({index: 0, routes: [{name: 'LanguageSelect'}]})
  } else if (link) {
    handleDeepLink(link, reset)
  } else if (!isPastEntrance()) {
    const user: SignedInUser = yield select(getUser)
    yield call(handleAuthSuccess, user)
  }
}

interface Refresh {
  link?: string
  isInForeground?: boolean
  isStart?: boolean
}
type Ending = 'opened' | 'offline' | 'tooOld'

/** Opens the app for whoever's session the kept token holds; if it holds none, says so over the language screen. */
function* resumeSession({link, isStart = false}: Refresh): SagaIterator<Ending> {
  // Read only now: the person may have signed out while the start waited for the back end.
  const token: string | undefined = yield call(sessionToken.read)
  if (!token) {
    // Whoever is being signed in at this moment is led on by that.
    if (!(yield select(isSigningIn))) yield call(handleNavigation, false)
    return 'opened'
  }
  yield put(validateToken(token))
  const {type, error}: Action = yield take([VALIDATE_TOKEN.SUCCESS, VALIDATE_TOKEN.FAILURE])
  if (type === VALIDATE_TOKEN.SUCCESS) {
    yield put(initializeEventPolling())
    yield put(fetchNotificationStatus())
    yield call(handleNavigation, true, isStart ? start.link : link, isStart)
    return 'opened'
  }
  const isOffline = !isRejection(error)
  if (isOffline) yield put(triggerError(error))
  yield call(handleNavigation, false)
  yield delay(DIALOG_DELAY_MS)
  yield put(triggerError(error))
  return isOffline ? 'offline' : 'opened'
}

/** Brings the app to the right screen. */
function* appRefresh({link, isInForeground = false, isStart = false}: Refresh): SagaIterator<Ending> {
  try {
    const isSignedIn: boolean = yield select(getIsAuthenticated)
    if (!isStart && isInForeground && isSignedIn) {
      yield call(handleNavigation, true, link)
      return 'opened'
    }

    const kept: Record<string, string | null> = yield call(storage.getMany, ['locale', 'country', 'initialDeepLink'])
    const renamed = OLD_LOCALES[kept.locale ?? '']
    if (renamed) yield call(storage.set, 'locale', renamed)

    if (isStart) {
      if (kept.initialDeepLink) yield call(storage.remove, 'initialDeepLink')
      start.link ||= kept.initialDeepLink || undefined

      const found: SetUp = yield call(setUp, renamed || kept.locale || undefined, kept.country || undefined)
      if (found === 'offline') {
        // A line that came back for a moment only takes nobody away from their work.
        if (!(isSignedIn ? isPastEntrance() : yield select(isSigningIn))) yield call(handleNavigation, false)
        yield put(triggerError({}))
        return found
      }
      if (found === 'tooOld') {
        yield put({type: APP_NEED_UPDATE})
        return found
      }
    }

    yield put(fetchSubverticalsVersion())
    const ending: Ending = yield call(resumeSession, {link, isStart})
    if (isStart) yield put({type: FIRST_LOAD})
    return ending
  } catch (error) {
    BugReporter.logError(error)
    yield call(handleNavigation, false)
    return 'opened'
  }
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
  start.isRunning = true
  // One that was cut off, or found no line, leaves its link to the next; not to a later one over open screens.
  start.link = (destination as string | undefined) || (isPastEntrance() ? undefined : start.link)
  try {
    const ending: Ending = yield call(appRefresh, {isStart: true})
    start.wasOffline = ending === 'offline'
    if (ending === 'opened') start.link = undefined
    yield put({type: INITIAL_SETUP_COMPLETE})
    if (ending === 'tooOld') yield call(insistOnUpdate)
  } finally {
    start.isRunning = false
  }
}

const isRefresh = ({type, destination}: {type: string; destination?: unknown}) =>
  type === APP_REFRESH_WITH_LINK && !PAYMENT_RETURNS.some(mark => String(destination).includes(mark))

function* watchAppRefreshOnLink({destination, active}: Action): SagaIterator {
  const link = destination as string | undefined
  // The first screen of a start would take the place of the link's: so the start itself leads there.
  if (start.isRunning && !isPastEntrance()) start.link = link || start.link
  else yield call(appRefresh, {link, isInForeground: active === true})
  yield put({type: APP_REFRESH_WITH_LINK_COMPLETE})
}

function* refreshReferenceData(): SagaIterator {
  yield put(fetchSubverticalsVersion())
  yield put({type: FETCH_DISTRICT.REQUEST})
}

/** The whole start once more, under the overlay; what else ends the overlay meanwhile does not end this wait. */
function* startAgain(): SagaIterator {
  yield put(initialSetup())
  let isOver = false
  while (!isOver) {
    yield put(triggerLoading())
    const {type}: Action = yield take([APP_LOADING_COMPLETE, INITIAL_SETUP_COMPLETE])
    isOver = type === INITIAL_SETUP_COMPLETE
  }
  yield put(triggerLoadingComplete())
}

function* watchSetupInitialLocale(): SagaIterator {
  // Whoever stands here only because the line was down is still signed in.
  if (start.wasOffline && (yield call(sessionToken.read))) return yield call(startAgain)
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
