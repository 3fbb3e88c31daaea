import type {SagaIterator} from 'redux-saga'
import {call, delay, fork, put, race, select, take, takeLatest, takeLeading} from 'redux-saga/effects'
import {SUPPORT_PHONE} from '@/buildSettings'
import {facebookEvents} from '@/platform/analytics'
import {cookies} from '@/platform/cookies'
import {push} from '@/platform/push'
import {storage} from '@/platform/storage'
import {triggerError, triggerFBError} from '../actions/modalError'
import type {Action, ErrorRecord, RequestTypes} from '../actions/requestTypes'
import {triggerLoading, triggerLoadingComplete} from '../app/actions'
import {guard} from '../guard'
import {navReset} from '../navigation/service'
import {olderFetchEntity, olderFetchManually, olderFetchSimple} from '../requests/helpers'
import type {Outcome, WorkerOptions} from '../requests/helpers'
import {BugReporter} from '../tracking/BugReporter'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {
  APPLE_LOGIN,
  CLEAR_USER,
  FACEBOOK_OAUTH_LOGIN,
  FETCH_TEMP_TOKEN,
  GOOGLE_LOGIN,
  LINE_OAUTH_LOGIN,
  logout,
  REGISTER,
  RESET_PASSWORD,
  REVALIDATE_TOKEN,
  SIGNIN,
  SIGNOUT,
  TRIGGER_LOGIN_SUCCESS_NAVIGATION,
  UPDATE_PASSWORD,
  UPGRADE_TO_SUPPLIER,
  VALIDATE_TOKEN,
} from './actions'
import type {
  login,
  ProviderLogin,
  register,
  resetPassword,
  sendResetPasswordEmail,
  SignedInUser,
  validateToken,
} from './actions'
import {LOGIN_METHODS_MP_PARAM_NAME} from './analyticsNames'
import {attempt} from './keeper'
import {isOfFormerSession} from './owner'
import {handleAuthSuccess} from './routing'
import {getUser} from './slice'
import {sessionToken} from './token'

/** Up to here a person is told each time why the session ended. */
const EXPLAINED_FAILURES = 5
const TRACKERS_WAIT_MS = 1000
const supportMessage = () =>
  'There is an issue with your Account Login, Please contact our support: ' +
  `${SUPPORT_PHONE} (error code: 00000)`

/** Failed validations since the app was launched. Signing in does not take them back. */
let tokenFailed = 0

/** The back end answered, as opposed to trouble with the line. */
const isRejection = (error?: ErrorRecord) => error !== undefined && 'success' in error
const userOf = (outcome: {response?: {data?: unknown}}) => (outcome.response?.data ?? {}) as SignedInUser

function trackLogin(method?: string) {
  UniversalTracker.mpEventTrack('Authentication Success', {
    authentication_status: 'Login Success',
    login_method: method,
    business_model: 'Generic',
  })
}

/** A customer whose account is complete becomes a pro by signing in to the pros' app. */
function* upgradeToSupplier(user: SignedInUser): SagaIterator {
  const isComplete = user.fullname && user.email && user.phone && user.phoneVerified
  if (user.hasSupplierInfo || !isComplete) return
  const {response, error}: Outcome = yield call(olderFetchManually, 'post', '/api/supplier/register', {
    data: {updateToSupplier: true},
  })
  if (error) {
    yield put({type: UPGRADE_TO_SUPPLIER.FAILURE})
    yield put(triggerError(error))
    return
  }
  yield put({type: UPGRADE_TO_SUPPLIER.SUCCESS, result: response})
  UniversalTracker.mpEventTrack('Consumer Account Upgraded')
}

function* signIn({data}: ReturnType<typeof login>): SagaIterator {
  const {slient, loginMethod, ...credentials} = data
  if (!slient) yield put(triggerLoading())
  yield fork(olderFetchEntity, SIGNIN, 'post', '/api/user/login/', {data: credentials})
  const outcome: Action = yield take([SIGNIN.SUCCESS, SIGNIN.FAILURE])
  if (!slient) yield put(triggerLoadingComplete())

  if (outcome.type === SIGNIN.FAILURE) {
    if (outcome.error?.errorCode === '00083') yield put(triggerFBError(outcome.error))
    else if (!slient) yield put(triggerError(outcome.error))
    return
  }
  trackLogin(loginMethod)
  yield call(upgradeToSupplier, userOf({response: outcome.result}))
}

function* registerPro({data}: ReturnType<typeof register>): SagaIterator {
  const {slient, ...values} = data
  if (!slient) yield put(triggerLoading())
  const {response, error}: Outcome = yield call(olderFetchManually, 'post', '/api/user/register', {data: values})
  if (!slient) yield put(triggerLoadingComplete())
  if (error) {
    if (!slient) yield put(triggerError(error))
    yield put({type: REGISTER.FAILURE, error})
    return
  }
  UniversalTracker.logEvent('Registration', 'Supplier Registration')
  attempt(() => storage.set('supplierRegistered', 'true'))
  yield put({type: REGISTER.SUCCESS, result: response})
  yield call(upgradeToSupplier, userOf({response}))
}

interface Provider {
  types: RequestTypes
  path: string
  method: string
  loginEvent?: string
  upgrades: boolean
  /** Nothing of a session survives, and nobody is told. */
  signsOutOnFailure?: boolean
}

const FACEBOOK: Provider = {
  types: FACEBOOK_OAUTH_LOGIN,
  path: '/api/user/facebookLogin/v2',
  method: LOGIN_METHODS_MP_PARAM_NAME.fbLogin,
  upgrades: true,
  signsOutOnFailure: true,
}
const OTHER_PROVIDERS: readonly Provider[] = [
  {
    types: APPLE_LOGIN,
    path: '/api/user/applelogin/v2',
    method: LOGIN_METHODS_MP_PARAM_NAME.appleLogin,
    loginEvent: 'APP-Login-Apple-Success',
    upgrades: true,
  },
  {
    types: GOOGLE_LOGIN,
    path: '/api/user/googlelogin',
    method: LOGIN_METHODS_MP_PARAM_NAME.googleLogin,
    loginEvent: 'APP-Login-Google-Success',
    upgrades: false,
  },
  {
    types: LINE_OAUTH_LOGIN,
    path: '/api/user/lineLogin/v2',
    method: LOGIN_METHODS_MP_PARAM_NAME.lineLogin,
    loginEvent: 'APP-Login-Line-Success',
    upgrades: true,
  },
]

const signInWith = (provider: Provider) => function* ({data}: Action): SagaIterator {
  const {types, path, method, loginEvent, upgrades, signsOutOnFailure} = provider
  yield put(triggerLoading())
  const {response, error}: Outcome = yield call(olderFetchManually, 'post', path, {data})
  yield put(triggerLoadingComplete())
  if (error) {
    yield put({type: types.FAILURE, error})
    yield put(signsOutOnFailure ? logout() : triggerError(error))
    return
  }
  // With a form's values beside the token it was a registration.
  if (Object.keys(data as ProviderLogin).length === 1) trackLogin(method)
  if (loginEvent) UniversalTracker.logEvent('Login', loginEvent)
  yield put({type: types.SUCCESS, result: response})
  if (upgrades) yield call(upgradeToSupplier, userOf({response}))
}

/** The phone's services forget who was here. */
export function* removeDataTracking(): SagaIterator {
  const locale: string | undefined = yield select((state: {intl: {localeDisplay?: string}}) => state.intl.localeDisplay)
  attempt(() => push.logOut())
  attempt(() => push.removeTag('userId'))
  UniversalTracker.clearUser()
  UniversalTracker.resetMixpanel()
  // Nobody waits in a signed-out app for a tracker that does not answer.
  yield race([call([UniversalTracker, UniversalTracker.initializeMixpanel], locale), delay(TRACKERS_WAIT_MS)])
  attempt(() => BugReporter.setUser())
}

function* clearCookies(): SagaIterator {
  try {
    yield call(cookies.clearAll)
  } catch (error) {
    BugReporter.logError(error)
  }
}

/** Whatever the back end answers, nothing of the session stays on the device. */
function* signOut({userType}: ReturnType<typeof logout>): SagaIterator {
  yield put(triggerLoading())
  // The store forgot the user already; the back end needs the token to know which session to end.
  const nftoken: string | undefined = yield call(sessionToken.read)
  const {response, error}: Outcome = yield call(olderFetchManually, 'post', '/api/user/logout/', {nftoken})
  yield call(clearCookies)
  attempt(() => facebookEvents.signOut())
  yield call(removeDataTracking)
  attempt(() => sessionToken.remove())
  attempt(() => storage.remove('isFirstLaunch', 'userSelectOccuptions', 'userSelectSubverticals'))

  if (error) {
    yield put({type: SIGNOUT.FAILURE})
    yield put(triggerError(error))
  } else {
    if (userType) yield put(triggerLoadingComplete())
    yield put({type: SIGNOUT.SUCCESS, result: response})
  }
  yield put(triggerLoadingComplete())
  yield call(navReset, {index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
}

/** Asks whose session the token holds; when the session changed meanwhile, asks again for the present one. */
function* fetchUser(options?: WorkerOptions): SagaIterator<Outcome> {
  while (true) {
    const outcome: Outcome = yield call(olderFetchManually, 'post', '/api/user/loginstatus/', options)
    const {nftoken}: SignedInUser = yield select(getUser)
    if (!nftoken || !isOfFormerSession(outcome.error)) return outcome
  }
}

function* validate(types: RequestTypes, options?: WorkerOptions): SagaIterator {
  const {response, error}: Outcome = yield call(fetchUser, options)
  if (!error) {
    yield put({type: types.SUCCESS, result: response})
    return
  }
  yield put({type: types.FAILURE, error})
  if (isRejection(error) && tokenFailed < EXPLAINED_FAILURES) yield put(triggerError(error))
}

function* validateSession({nftoken}: ReturnType<typeof validateToken>): SagaIterator {
  yield call(validate, VALIDATE_TOKEN, {nftoken})
}

function* revalidateSession(): SagaIterator {
  yield call(validate, REVALIDATE_TOKEN)
}

function* handleValidateTokenFailure({error}: Action): SagaIterator {
  tokenFailed += 1
  if (tokenFailed > EXPLAINED_FAILURES) yield put(triggerError({errorMessage: supportMessage()}))
  if (!isRejection(error)) return
  attempt(() => facebookEvents.signOut())
  yield call(removeDataTracking)
  attempt(() => sessionToken.remove())
}

function* sendPasswordEmail({data}: ReturnType<typeof sendResetPasswordEmail>): SagaIterator {
  yield call(olderFetchEntity, RESET_PASSWORD, 'post', '/api/user/sendresetpasswordemail', {data})
}

function* updatePassword({data}: ReturnType<typeof resetPassword>): SagaIterator {
  yield call(olderFetchEntity, UPDATE_PASSWORD, 'post', '/api/user/resetpassword', {data})
}

function* fetchWebToken(): SagaIterator {
  yield call(olderFetchSimple, FETCH_TEMP_TOKEN, 'post', '/api/user/gettemplogintoken/', {}, true, true)
}

function* signOutClearedUser(): SagaIterator {
  yield put(logout())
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
  yield takeLeading(REVALIDATE_TOKEN.REQUEST, guard(revalidateSession))
  yield takeLeading(RESET_PASSWORD.REQUEST, guard(sendPasswordEmail))
  yield takeLeading(UPDATE_PASSWORD.REQUEST, guard(updatePassword))
  yield takeLeading(FETCH_TEMP_TOKEN.REQUEST, guard(fetchWebToken))
  yield takeLeading(VALIDATE_TOKEN.FAILURE, guard(handleValidateTokenFailure))
  yield takeLatest(CLEAR_USER, guard(signOutClearedUser))
  yield takeLeading(FACEBOOK.types.REQUEST, guard(signInWith(FACEBOOK)))
  for (const provider of OTHER_PROVIDERS) yield takeLatest(provider.types.REQUEST, guard(signInWith(provider)))
  yield takeLatest(TRIGGER_LOGIN_SUCCESS_NAVIGATION, guard(openFirstScreen))
}
