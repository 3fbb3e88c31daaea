import type {SagaIterator} from 'redux-saga'
import {call, put, select, take, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  BugReporter,
  fetchEntity,
  getIsAuthenticated,
  getUser,
  guard,
  handleAuthSuccess,
  isSessionOver,
  isUnanswered,
  REGISTER_SUPPLIER,
  REVALIDATE_TOKEN,
  revalidateToken,
  sagaFetch,
  triggerError,
  UniversalTracker,
  VALIDATE_TOKEN,
} from '@/core'
import type {Action, Outcome, RequestTypes, RootState, SignedInUser} from '@/core'
import type {PhoneNumber} from '@/intl/phone'
import {storage} from '@/platform/storage'
import {
  CHECK_PHONE,
  FETCH_SUPPLIER_DETAIL,
  REQUEST_LOGIN_SMS_CODE,
  REQUEST_RESET_PASSWORD_SMS_CODE,
  REQUEST_SMS_CODE,
  SETUP_PROFILE,
  VERIFY_PHONE,
  VERIFY_RESET_PASSWORD_SMS,
} from './actions'
import type {checkPhone, fetchSupplierDetail, registerSupplier, setupProfile, verifyPhone} from './actions'

/** Error code for a wrong SMS code. The verification screen shows the message below its input. */
const WRONG_CODE = '00050'

/** Some actions carry the request's body as `data`, others as `payload`. */
const post = (types: RequestTypes, path: string) =>
  guard(function* ({data, payload}: Action): SagaIterator {
    yield call(fetchEntity, types, 'post', path, {data: data ?? payload})
  })

/** Whether the account has this phone number, and it is verified. */
const hasVerifiedNumber = (state: RootState, {countryCode, phone}: PhoneNumber) => {
  const user = getUser(state)
  return Boolean(user.phoneVerified) && user.phone === phone && user.countryCode === countryCode
}

function* verifyNumber({data}: ReturnType<typeof verifyPhone>): SagaIterator {
  const {response, error}: Outcome = yield call(sagaFetch, 'post', '/api/phone/verify', {data}, undefined, true)
  const isSignedIn: boolean = yield select(getIsAuthenticated)
  const mayBeVerified = isSignedIn && isUnanswered(error)
  if (error && !mayBeVerified) {
    const isWrongCode = error.errorCode === WRONG_CODE
    yield put({type: VERIFY_PHONE.FAILURE, error: isWrongCode ? error : {}})
    if (!isWrongCode) yield put(triggerError(error))
    return
  }
  if (isSignedIn) {
    // Re-fetches the account. If the verification got no reply, this shows whether it succeeded.
    yield put(
      revalidateToken(error ? undefined : {countryCode: data.countryCode, phone: data.phone, phoneVerified: true}),
    )
    const check: Action = yield take([REVALIDATE_TOKEN.SUCCESS, REVALIDATE_TOKEN.FAILURE, VALIDATE_TOKEN.FAILURE])
    if (isSessionOver(check.error)) {
      yield put({type: VERIFY_PHONE.FAILURE, error: check.error})
      return
    }
  }
  if (mayBeVerified && !(yield select(hasVerifiedNumber, data))) {
    yield put({type: VERIFY_PHONE.FAILURE, error: {}})
    yield put(triggerError(error))
    return
  }
  yield put({type: VERIFY_PHONE.SUCCESS, response})
}

function* checkPhoneExists({data}: ReturnType<typeof checkPhone>): SagaIterator {
  const {response, error}: Outcome = yield call(sagaFetch, 'post', '/api/user/checkphone', {data}, undefined, true)
  yield put(error ? {type: CHECK_PHONE.FAILURE, error} : {type: CHECK_PHONE.SUCCESS, result: response})
}

export function* phoneSaga(): SagaIterator {
  yield takeLeading(REQUEST_SMS_CODE.REQUEST, post(REQUEST_SMS_CODE, '/api/phone/sendvalidsms'))
  yield takeLeading(VERIFY_PHONE.REQUEST, guard(verifyNumber))
  yield takeLatest(REQUEST_LOGIN_SMS_CODE.REQUEST, post(REQUEST_LOGIN_SMS_CODE, '/api/phone/sendloginsms'))
  yield takeLatest(CHECK_PHONE.REQUEST, guard(checkPhoneExists))
  yield takeLatest(
    REQUEST_RESET_PASSWORD_SMS_CODE.REQUEST,
    post(REQUEST_RESET_PASSWORD_SMS_CODE, '/api/phone/sendresetpwdsms'),
  )
  yield takeLatest(
    VERIFY_RESET_PASSWORD_SMS.REQUEST,
    post(VERIFY_RESET_PASSWORD_SMS, '/api/user/resetpasswordsms/verify'),
  )
}

function* callPostSetupProfile({data}: ReturnType<typeof setupProfile>): SagaIterator {
  yield call(fetchEntity, SETUP_PROFILE, 'post', '/api/user/basicinfo', {data})
}

export function* ProfileSaga(): SagaIterator {
  yield takeLeading(SETUP_PROFILE.REQUEST, guard(callPostSetupProfile))
}

function* registerAsSupplier({data}: ReturnType<typeof registerSupplier>): SagaIterator {
  const {slient, loginMethod: _loginMethod, ...values} = data
  const options = {data: {...values, version: 2}}
  const {response, error}: Outcome = yield call(
    sagaFetch,
    'post',
    '/api/supplier/register',
    options,
    undefined,
    !slient,
  )
  if (error) {
    yield put({type: REGISTER_SUPPLIER.FAILURE, error})
    if (!slient) yield put(triggerError(error))
    return
  }
  UniversalTracker.logEvent('Registration', 'Supplier Registration')
  yield put({type: REGISTER_SUPPLIER.SUCCESS, result: response})
  storage.set('supplierRegistered', 'true').catch(BugReporter.logError)
  yield call(handleAuthSuccess, (response?.data ?? {}) as SignedInUser)
}

function* fetchDetail({id, params}: ReturnType<typeof fetchSupplierDetail>): SagaIterator {
  yield call(fetchEntity, FETCH_SUPPLIER_DETAIL, 'get', `/api/supplierdetail/${encodeURIComponent(id)}`, params)
}

export function* mainSaga(): SagaIterator {
  yield takeLeading(REGISTER_SUPPLIER.REQUEST, guard(registerAsSupplier))
  yield takeLeading(FETCH_SUPPLIER_DETAIL.REQUEST, guard(fetchDetail))
}
