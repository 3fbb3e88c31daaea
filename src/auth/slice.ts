import {CLEAR_SETUP, REGISTER_SUPPLIER, SIGNOUT} from '@/core'
import type {Action, ErrorRecord} from '@/core'
import {
  CHECK_PHONE,
  CLEAR_CHECK_PHONE,
  CLEAR_ERROR,
  CLEAR_LOGIN_FORM_VALUE,
  CLEAR_PASSWORD_INPUT_FOCUS,
  CLEAR_SMS_ERROR,
  CLEAR_SMS_STATUS,
  FETCH_SUPPLIER_DETAIL,
  REQUEST_LOGIN_SMS_CODE,
  REQUEST_RESET_PASSWORD_SMS_CODE,
  REQUEST_SMS_CODE,
  SETUP_PROFILE,
  TRIGGER_PASSWORD_INPUT_FOCUS,
  UPDATE_LOGIN_FORM_VALUE,
  VERIFY_PHONE,
  VERIFY_RESET_PASSWORD_SMS,
} from './actions'

declare module '@/core/state' {
  interface RootState {
    phone: PhoneState
    profile: ProfileState
    loginForm: LoginFormState
  }
  interface SupplierState {
    main: SupplierMainState
  }
}

/** State of the latest SMS code. Screens react to a flag's change, since its value may stem from an earlier screen. */
interface PhoneState {
  isRequestingSmsCode: boolean
  isSmsCodeSent: boolean
  phoneVerifing: boolean
  phoneVerified: boolean
  phoneChecking: boolean
  phoneExist: boolean
  /** Allows replacing a forgotten password. */
  userToken?: string
  error: ErrorRecord
}

const initialPhone: PhoneState = {
  isRequestingSmsCode: false,
  isSmsCodeSent: false,
  phoneVerifing: false,
  phoneVerified: false,
  phoneChecking: false,
  phoneExist: false,
  userToken: '',
  error: {},
}

const dataOf = (action: Action) => (action.result?.data ?? {}) as {exists?: boolean; nftoken?: string}

export function phoneReducer(state: PhoneState = initialPhone, action: Action): PhoneState {
  const error = action.error ?? {}
  switch (action.type) {
    case REQUEST_SMS_CODE.REQUEST:
    case REQUEST_LOGIN_SMS_CODE.REQUEST:
    case REQUEST_RESET_PASSWORD_SMS_CODE.REQUEST:
      return {...state, isRequestingSmsCode: true, isSmsCodeSent: false, error: {}}
    case REQUEST_SMS_CODE.SUCCESS:
    case REQUEST_LOGIN_SMS_CODE.SUCCESS:
    case REQUEST_RESET_PASSWORD_SMS_CODE.SUCCESS:
      return {...state, isRequestingSmsCode: false, isSmsCodeSent: true}
    case REQUEST_SMS_CODE.FAILURE:
    case REQUEST_LOGIN_SMS_CODE.FAILURE:
    case REQUEST_RESET_PASSWORD_SMS_CODE.FAILURE:
      return {...state, isRequestingSmsCode: false, isSmsCodeSent: false, error}

    case VERIFY_PHONE.REQUEST:
      return {...state, phoneVerifing: true, phoneVerified: false, error: {}}
    case VERIFY_PHONE.SUCCESS:
      return {...state, phoneVerifing: false, phoneVerified: true}
    case VERIFY_RESET_PASSWORD_SMS.REQUEST:
      return {...state, phoneVerifing: true, phoneVerified: false, userToken: '', error: {}}
    case VERIFY_RESET_PASSWORD_SMS.SUCCESS:
      return {...state, phoneVerifing: false, phoneVerified: true, userToken: dataOf(action).nftoken}
    case VERIFY_PHONE.FAILURE:
    case VERIFY_RESET_PASSWORD_SMS.FAILURE:
      return {...state, phoneVerifing: false, error}

    case CHECK_PHONE.REQUEST:
      return {...state, phoneChecking: true, phoneExist: false, error: {}}
    case CHECK_PHONE.SUCCESS:
      return {...state, phoneChecking: false, phoneExist: dataOf(action).exists === true}
    case CHECK_PHONE.FAILURE:
    case CLEAR_CHECK_PHONE:
      return {...state, phoneChecking: false, phoneExist: false, error}

    case CLEAR_SMS_ERROR:
      return {...state, error: {}}
    case CLEAR_SMS_STATUS:
      return initialPhone
    default:
      return state
  }
}

/** State of the latest change to the signed-in pro's contact data. */
interface ProfileState {
  updating: boolean
  updated: boolean
  profileStatus: unknown
  error: ErrorRecord
}

const initialProfile: ProfileState = {updating: false, updated: false, profileStatus: {}, error: {}}

export function profileReducer(state: ProfileState = initialProfile, action: Action): ProfileState {
  switch (action.type) {
    case SETUP_PROFILE.REQUEST:
      return {...state, updating: true, updated: false, error: {}}
    case SETUP_PROFILE.SUCCESS:
      return {...state, updating: false, updated: true, profileStatus: action.result?.data}
    case SETUP_PROFILE.FAILURE:
      return {...state, updating: false, error: action.error ?? {}}
    case CLEAR_ERROR:
      return {...state, error: {}}
    // Dispatched when the list of public profiles closes.
    case CLEAR_SETUP:
    case SIGNOUT.REQUEST:
      return initialProfile
    default:
      return state
  }
}

interface LoginFormState {
  formValues: Record<string, unknown>
  focusPasswordInput: boolean
}

export function loginFormReducer(
  state: LoginFormState = {formValues: {}, focusPasswordInput: false},
  action: Action,
): LoginFormState {
  switch (action.type) {
    case UPDATE_LOGIN_FORM_VALUE:
      return {...state, formValues: {...state.formValues, ...(action.data as object)}}
    case CLEAR_LOGIN_FORM_VALUE:
      return {...state, formValues: {}}
    case TRIGGER_PASSWORD_INPUT_FOCUS:
      return {...state, focusPasswordInput: true}
    case CLEAR_PASSWORD_INPUT_FOCUS:
      return {...state, focusPasswordInput: false}
    default:
      return state
  }
}

interface SupplierMainState {
  isSubmittingRegistration: boolean
  isRegistrationSubmitted: boolean
  submitFormError?: ErrorRecord
  detail?: unknown
  isSupplierDetailLoading?: boolean
  /** Why the last detail could not be fetched. */
  error: ErrorRecord
}

export function supplierMainReducer(
  state: SupplierMainState = {isSubmittingRegistration: false, isRegistrationSubmitted: false, error: {}},
  action: Action,
): SupplierMainState {
  switch (action.type) {
    case REGISTER_SUPPLIER.REQUEST:
      return {...state, isSubmittingRegistration: true, isRegistrationSubmitted: false, submitFormError: {}}
    case REGISTER_SUPPLIER.SUCCESS:
      return {...state, isSubmittingRegistration: false, isRegistrationSubmitted: true}
    case REGISTER_SUPPLIER.FAILURE:
      return {...state, isSubmittingRegistration: false, submitFormError: action.error}
    case FETCH_SUPPLIER_DETAIL.REQUEST:
      return {...state, isSupplierDetailLoading: true, error: {}}
    case FETCH_SUPPLIER_DETAIL.SUCCESS:
      return {...state, isSupplierDetailLoading: false, detail: action.result?.data}
    case FETCH_SUPPLIER_DETAIL.FAILURE:
      return {...state, isSupplierDetailLoading: false, error: action.error ?? {}}
    default:
      return state
  }
}
