import type {SagaIterator} from 'redux-saga'
import {call, join, put, select, take, takeEvery, takeLatest, takeLeading} from 'redux-saga/effects'
import {SUPPORT_PHONE} from '@/buildSettings'
import {facebookEvents} from '@/platform/analytics'
import {initializeEventPolling} from '../actions/liveEvents'
import {triggerError} from '../actions/modalError'
import {fetchNotificationStatus} from '../actions/notification'
import type {Action, RequestTypes} from '../actions/requestTypes'
import {guard} from '../guard'
import {fetchEntity, fetchSimple} from '../requests/helpers'
import type {Outcome, SagaRequestOptions} from '../requests/helpers'
import {isSessionOver} from '../requests/failures'
import {
  CLEAR_USER,
  FETCH_TEMP_TOKEN,
  logout,
  REGISTER,
  RESET_PASSWORD,
  REVALIDATE_TOKEN,
  SIGNIN,
  SIGNOUT,
  TRIGGER_LOGIN_SUCCESS_NAVIGATION,
  UPDATE_PASSWORD,
  VALIDATE_TOKEN,
} from './actions'
import type {resetPassword, revalidateToken, sendResetPasswordEmail, SignedInUser, validateToken} from './actions'
import {fetchAccount} from './account'
import {attempt, isSignIn} from './middleware'
import {previousSessionError, captureSession} from './owner'
import {handleAuthSuccess} from './routing'
import {FACEBOOK, OTHER_PROVIDERS, registerPro, signIn, signInWith, upgradeAfterCheck} from './signIn'
import {removeDataTracking, signOut} from './signOut'
import {getUser} from './slice'
import {sessionToken} from './token'

/**
 * Below this number of ended sessions, a session check shows the back end's reason; above it, the support number. At
 * exactly this number it shows neither.
 */
const MAX_TOKEN_FAILURES = 5
const SUPPORT_MESSAGE =
  'There is an issue with your Account Login, Please contact our support: ' + `${SUPPORT_PHONE} (error code: 00000)`

/** Number of ended sessions since the app was launched. Signing in does not reset it. */
let tokenFailed = 0

/** Fetches the account of the session. If the token has changed meanwhile, fetches again with the new one. */
function* fetchUser(options?: SagaRequestOptions): SagaIterator<Outcome<SignedInUser>> {
  while (true) {
    const before: SignedInUser = yield select(getUser)
    const outcome: Outcome<SignedInUser> = yield call(fetchAccount, '/api/user/loginstatus/', options)
    const {nftoken}: SignedInUser = yield select(getUser)
    if (!nftoken || nftoken === before.nftoken) return outcome
  }
}

interface EarlyAnswer {
  outcome: Outcome<SignedInUser>
  isSameSession(): boolean
}

/** Fetches the stored session's account as soon as the store is restored. `validateToken` uses the outcome later. */
export function* fetchStoredAccount(): SagaIterator<EarlyAnswer | undefined> {
  if (!(yield call(sessionToken.read))) return undefined
  while (!((yield select(getUser)) as SignedInUser).nftoken) yield take('*')
  const isSameSession = captureSession()
  return {outcome: yield call(fetchUser), isSameSession}
}

function* putOutcome(types: RequestTypes, {response, error}: Outcome): SagaIterator {
  if (!error) {
    yield put({type: types.SUCCESS, result: response})
    return
  }
  const isOver = isSessionOver(error)
  // An ended session always dispatches VALIDATE_TOKEN.FAILURE, on which `forgetEndedSession` removes the token.
  yield put({type: isOver ? VALIDATE_TOKEN.FAILURE : types.FAILURE, error})
  if (isOver && tokenFailed < MAX_TOKEN_FAILURES) yield put(triggerError(error))
}

function* validateSession({nftoken, sentCheck}: ReturnType<typeof validateToken>): SagaIterator {
  const early: EarlyAnswer | undefined = sentCheck && (yield join(sentCheck))
  if (early?.isSameSession()) return yield call(putOutcome, VALIDATE_TOKEN, early.outcome)
  const {nftoken: currentToken}: SignedInUser = yield select(getUser)
  const hasSignedOut = early && !currentToken
  // Checking the old token would sign the pro in again.
  if (hasSignedOut) return yield call(putOutcome, VALIDATE_TOKEN, {error: previousSessionError()})
  yield call(putOutcome, VALIDATE_TOKEN, yield call(fetchUser, {nftoken}))
}

function* revalidateSession({saved}: ReturnType<typeof revalidateToken>): SagaIterator {
  const isSameSession = captureSession()
  const {response, error}: Outcome<SignedInUser> = yield call(fetchUser)
  // The reply may still lack the change that was just saved.
  const data = {...response?.data, ...(isSameSession() && saved)}
  yield call(putOutcome, REVALIDATE_TOKEN, error ? {error} : {response: {...response, data}})
}

function* forgetEndedSession({error}: Action): SagaIterator {
  if (!isSessionOver(error)) return
  tokenFailed += 1
  if (tokenFailed > MAX_TOKEN_FAILURES) yield put(triggerError({errorMessage: SUPPORT_MESSAGE}))
  attempt(() => facebookEvents.signOut())
  // Done before the slow reset of the trackers: if the pro signs in again meanwhile, the new token must stay.
  attempt(() => sessionToken.remove())
  yield call(removeDataTracking)
}

function* sendPasswordEmail({data}: ReturnType<typeof sendResetPasswordEmail>): SagaIterator {
  yield call(fetchEntity, RESET_PASSWORD, 'post', '/api/user/sendresetpasswordemail', {data})
}

function* updatePassword({data}: ReturnType<typeof resetPassword>): SagaIterator {
  yield call(fetchEntity, UPDATE_PASSWORD, 'post', '/api/user/resetpassword', {data})
}

function* fetchWebToken(): SagaIterator {
  yield call(fetchSimple, FETCH_TEMP_TOKEN, 'post', '/api/user/gettemplogintoken/', {}, true, true)
}

function* signOutClearedUser(): SagaIterator {
  yield put(logout())
}

/** Starts polling for live events and fetches the unread counts for the tabs. */
function* goLive(): SagaIterator {
  yield put(initializeEventPolling())
  yield put(fetchNotificationStatus())
}

function* openFirstScreen(): SagaIterator {
  const user: SignedInUser = yield select(getUser)
  yield call(handleAuthSuccess, user)
}

export function* loginSaga(): SagaIterator {
  yield takeLeading(SIGNIN.REQUEST, guard(signIn))
  yield takeLeading(SIGNOUT.REQUEST, guard(signOut))
  yield takeLatest(REGISTER.REQUEST, guard(registerPro))
  yield takeLeading(VALIDATE_TOKEN.REQUEST, guard(validateSession))
  // Only the newest request counts: the reply to an earlier one may be older than the last change.
  yield takeLatest(REVALIDATE_TOKEN.REQUEST, guard(revalidateSession))
  yield takeLeading(RESET_PASSWORD.REQUEST, guard(sendPasswordEmail))
  yield takeLeading(UPDATE_PASSWORD.REQUEST, guard(updatePassword))
  yield takeLeading(FETCH_TEMP_TOKEN.REQUEST, guard(fetchWebToken))
  yield takeLeading(VALIDATE_TOKEN.FAILURE, guard(forgetEndedSession))
  yield takeLeading([VALIDATE_TOKEN.SUCCESS, REVALIDATE_TOKEN.SUCCESS], guard(upgradeAfterCheck))
  yield takeLatest(CLEAR_USER, guard(signOutClearedUser))
  yield takeLeading(FACEBOOK.types.REQUEST, guard(signInWith(FACEBOOK)))
  for (const provider of OTHER_PROVIDERS) yield takeLatest(provider.types.REQUEST, guard(signInWith(provider)))
  yield takeEvery(isSignIn, guard(goLive))
  yield takeLatest(TRIGGER_LOGIN_SUCCESS_NAVIGATION, guard(openFirstScreen))
}
