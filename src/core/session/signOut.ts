import type {SagaIterator} from 'redux-saga'
import {call, delay, put, race, select} from 'redux-saga/effects'
import {facebookEvents} from '@/platform/analytics'
import {cookies} from '@/platform/cookies'
import {push} from '@/platform/push'
import {providers} from '@/platform/sign-in'
import {storage} from '@/platform/storage'
import {temporaryFiles} from '@/platform/temporary-files'
import {cancelEventPolling} from '../actions/liveEvents'
import {triggerError} from '../actions/modalError'
import {triggerLoading, triggerLoadingComplete} from '../shell/actions'
import {navReset} from '../navigation/service'
import {fetchManually} from '../requests/helpers'
import type {Outcome} from '../requests/helpers'
import {BugReporter} from '../tracking/BugReporter'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {SIGNOUT} from './actions'
import type {logout} from './actions'
import {attempt} from './middleware'
import {SESSION_SET_ASIDE} from './slice'
import {sessionToken} from './token'

const TRACKER_TIMEOUT_MS = 1000
/** Short, because the token on the phone is already deleted: signing out works even without a reply. */
const REQUEST_TIMEOUT_MS = 2000

/** Removes the user from push, analytics, crash reports and the Google sign-in. */
export function* removeDataTracking(): SagaIterator {
  const locale: string | undefined = yield select((state: {intl: {localeDisplay?: string}}) => state.intl.localeDisplay)
  attempt(() => push.logOut())
  attempt(() => push.removeTag('userId'))
  attempt(() => BugReporter.setUser())
  // Otherwise Google's sign-in window would use this account for the next user without asking.
  attempt(() => providers.signOut('google'))
  UniversalTracker.clearUser()
  UniversalTracker.resetMixpanel()
  // Signing out must not hang if the analytics service does not respond.
  yield race([call([UniversalTracker, UniversalTracker.initializeMixpanel], locale), delay(TRACKER_TIMEOUT_MS)])
}

/** For a session that was refused but has not ended: the pro can sign in again, or the next launch retries it. */
export function* setSessionAside(): SagaIterator {
  sessionToken.setAside()
  yield put(cancelEventPolling())
  yield put({type: SESSION_SET_ASIDE})
  yield call(removeDataTracking)
}

function* clearCookies(): SagaIterator {
  try {
    yield call(cookies.clearAll)
  } catch (error) {
    BugReporter.logError(error)
  }
}

/** Removes the session from the device, whatever the back end replies. */
export function* signOut({userType}: ReturnType<typeof logout>): SagaIterator {
  yield put(triggerLoading())
  // The store has already cleared the user, but the back end needs the token to end the session.
  const nftoken: string | undefined = yield call(sessionToken.read)
  // Deleted without waiting for the reply, which may never come: with the token, the next start or a tapped
  // notification would sign in again.
  attempt(() => sessionToken.remove())
  const [outcome]: [Outcome | undefined] = yield race([
    call(fetchManually, 'post', '/api/user/logout/', {nftoken}),
    delay(REQUEST_TIMEOUT_MS),
  ])
  yield call(clearCookies)
  attempt(() => facebookEvents.signOut())
  yield call(removeDataTracking)
  attempt(() =>
    storage.remove('isFirstLaunch', 'userSelectOccuptions', 'userSelectSubverticals', 'lastPaymentMethodSelected'),
  )
  attempt(() => temporaryFiles.clear())

  if (!outcome || outcome.error) {
    yield put({type: SIGNOUT.FAILURE})
    // A timeout is not worth an error: this phone is signed out.
    if (outcome) yield put(triggerError(outcome.error))
  } else {
    if (userType) yield put(triggerLoadingComplete())
    yield put({type: SIGNOUT.SUCCESS, result: outcome.response})
  }
  yield put(triggerLoadingComplete())
  yield call(navReset, {index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
}
