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
import {attempt} from './keeper'
import {SESSION_SET_ASIDE} from './slice'
import {sessionToken} from './token'

const TRACKERS_WAIT_MS = 1000
/** The token is gone by then: no answer is worth more of the person's time. */
const ANSWER_WAIT_MS = 2000

/** The phone's services forget who was here. */
export function* removeDataTracking(): SagaIterator {
  const locale: string | undefined = yield select((state: {intl: {localeDisplay?: string}}) => state.intl.localeDisplay)
  attempt(() => push.logOut())
  attempt(() => push.removeTag('userId'))
  attempt(() => BugReporter.setUser())
  // Its window would else sign the next person in as this one, without a question.
  attempt(() => providers.signOut('google'))
  UniversalTracker.clearUser()
  UniversalTracker.resetMixpanel()
  // Nobody waits in a signed-out app for a tracker that does not answer.
  yield race([call([UniversalTracker, UniversalTracker.initializeMixpanel], locale), delay(TRACKERS_WAIT_MS)])
}

/** For a session that the service refuses and does not call over: whoever is here may sign in, and the next launch tries it again. */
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

/** Whatever the back end answers, nothing of the session stays on the device. */
export function* signOut({userType}: ReturnType<typeof logout>): SagaIterator {
  yield put(triggerLoading())
  // The store forgot the user already; the back end needs the token to know which session to end.
  const nftoken: string | undefined = yield call(sessionToken.read)
  // Gone before the answer, which may never come: neither a clicked notification nor the next start signs in again.
  attempt(() => sessionToken.remove())
  const [outcome]: [Outcome | undefined] = yield race([
    call(fetchManually, 'post', '/api/user/logout/', {nftoken}),
    delay(ANSWER_WAIT_MS),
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
    // On a silent line there is nothing to tell: this phone is signed out.
    if (outcome) yield put(triggerError(outcome.error))
  } else {
    if (userType) yield put(triggerLoadingComplete())
    yield put({type: SIGNOUT.SUCCESS, result: outcome.response})
  }
  yield put(triggerLoadingComplete())
  yield call(navReset, {index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
}
