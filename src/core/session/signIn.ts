import type {SagaIterator} from 'redux-saga'
import {call, put, select} from 'redux-saga/effects'
import {storage} from '@/platform/storage'
import {triggerError, triggerFBError} from '../actions/modalError'
import type {RequestTypes} from '../actions/requestTypes'
import {triggerLoading, triggerLoadingComplete} from '../shell/actions'
import type {Outcome} from '../requests/helpers'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {createAccount, fetchAccount} from './account'
import {
  APPLE_LOGIN,
  FACEBOOK_OAUTH_LOGIN,
  GOOGLE_LOGIN,
  LINE_OAUTH_LOGIN,
  logout,
  REGISTER,
  SIGNIN,
  UPGRADE_TO_SUPPLIER,
} from './actions'
import type {login, ProviderLogin, register, RegistrationValues, SignedInUser} from './actions'
import {LOGIN_METHODS_MP_PARAM_NAME} from './analyticsNames'
import {attempt} from './middleware'
import {getUser} from './slice'

const LOGIN_PATH = '/api/user/login/'

function trackLogin(method?: string) {
  UniversalTracker.mpEventTrack('Authentication Success', {
    authentication_status: 'Login Success',
    login_method: method,
    business_model: 'Generic',
  })
}

/** Turns a customer's account into a pro's if it has an e-mail address and a verified phone; a name is not needed. */
function* upgradeToSupplier(user: SignedInUser = {}, isSilent = false): SagaIterator {
  const isComplete = user.email && user.phone && user.phoneVerified
  if (user.hasSupplierInfo || !isComplete) return
  const {response, error}: Outcome<SignedInUser> = yield call(fetchAccount, '/api/supplier/register', {
    data: {updateToSupplier: true},
  })
  if (error) {
    yield put({type: UPGRADE_TO_SUPPLIER.FAILURE})
    // Without a name the upgrade may be refused for just that reason, which is not worth an error after a mere sign-in.
    if (!isSilent && user.fullname) yield put(triggerError(error))
    return
  }
  yield put({type: UPGRADE_TO_SUPPLIER.SUCCESS, result: response})
  UniversalTracker.mpEventTrack('Consumer Account Upgraded')
}

/** Tries the upgrade after each session check, in case it failed before or the account has become complete since. */
export function* upgradeAfterCheck(): SagaIterator {
  yield call(upgradeToSupplier, yield select(getUser), true)
}

export function* signIn({data}: ReturnType<typeof login>): SagaIterator {
  const {slient, loginMethod, ...credentials} = data
  if (!slient) yield put(triggerLoading())
  const {response, error}: Outcome<SignedInUser> = yield call(fetchAccount, LOGIN_PATH, {data: credentials})
  if (!slient) yield put(triggerLoadingComplete())
  if (error) {
    yield put({type: SIGNIN.FAILURE, error})
    if (error.errorCode === '00083') yield put(triggerFBError(error))
    else if (!slient) yield put(triggerError(error))
    return
  }
  yield put({type: SIGNIN.SUCCESS, result: response})
  trackLogin(loginMethod)
  yield call(upgradeToSupplier, response?.data)
}

/** The credentials of an account that was registered with these values. */
const credentialsOf = ({email, password, countryCode, phone, vcode}: RegistrationValues) =>
  password ? {email, password} : {loginId: `${String(countryCode)}${String(phone)}`, vcode}

export function* registerPro({data}: ReturnType<typeof register>): SagaIterator {
  const {slient, ...values} = data
  if (!slient) yield put(triggerLoading())
  const {response, error}: Outcome<SignedInUser> = yield call(
    createAccount,
    {path: '/api/user/register', data: values},
    {path: LOGIN_PATH, data: credentialsOf(values)},
  )
  if (!slient) yield put(triggerLoadingComplete())
  if (error) {
    if (!slient) yield put(triggerError(error))
    yield put({type: REGISTER.FAILURE, error})
    return
  }
  UniversalTracker.logEvent('Registration', 'Supplier Registration')
  attempt(() => storage.set('supplierRegistered', 'true'))
  yield put({type: REGISTER.SUCCESS, result: response})
  yield call(upgradeToSupplier, response?.data)
}

interface Provider {
  types: RequestTypes
  path: string
  method: string
  loginEvent?: string
  /** A customer who signs in this way becomes a pro. */
  upgrades: boolean
  /** A failed sign-in clears any session, without an error message. */
  signsOutOnFailure?: boolean
}

export const FACEBOOK: Provider = {
  types: FACEBOOK_OAUTH_LOGIN,
  path: '/api/user/facebookLogin/v2',
  method: LOGIN_METHODS_MP_PARAM_NAME.fbLogin,
  upgrades: true,
  signsOutOnFailure: true,
}
export const OTHER_PROVIDERS: readonly Provider[] = [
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

export const signInWith = (provider: Provider) =>
  function* ({data}: {type: string; data: ProviderLogin}): SagaIterator {
    const {types, path, method, loginEvent, upgrades, signsOutOnFailure} = provider
    // With a form's values beside the token it is a registration.
    const hasOnlyToken = Object.keys(data).length === 1
    yield put(triggerLoading())
    const {response, error}: Outcome<SignedInUser> = hasOnlyToken
      ? yield call(fetchAccount, path, {data})
      : yield call(createAccount, {path, data}, {path, data: {accessToken: data.accessToken}})
    yield put(triggerLoadingComplete())
    if (error) {
      yield put({type: types.FAILURE, error})
      yield put(signsOutOnFailure ? logout() : triggerError(error))
      return
    }
    if (hasOnlyToken) trackLogin(method)
    if (loginEvent) UniversalTracker.logEvent('Login', loginEvent)
    yield put({type: types.SUCCESS, result: response})
    if (upgrades) yield call(upgradeToSupplier, response?.data)
  }
