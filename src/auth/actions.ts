import {createRequestTypes, REGISTER_SUPPLIER} from '@/core'
import type {PhoneNumber} from '@/intl/phone'

// Codes sent by SMS

export const REQUEST_SMS_CODE = createRequestTypes('REQUEST_SMS_CODE')
export const REQUEST_LOGIN_SMS_CODE = createRequestTypes('REQUEST_LOGIN_SMS_CODE')
export const REQUEST_RESET_PASSWORD_SMS_CODE = createRequestTypes('REQUEST_RESET_PASSWORD_SMS_CODE')
export const VERIFY_PHONE = createRequestTypes('VERIFY_PHONE')
export const CHECK_PHONE = createRequestTypes('CHECK_PHONE')
export const VERIFY_RESET_PASSWORD_SMS = createRequestTypes('VERIFY_RESET_PASSWORD_SMS')
export const CLEAR_SMS_ERROR = 'CLEAR_SMS_ERROR'
export const CLEAR_SMS_STATUS = 'CLEAR_SMS_STATUS'
export const CLEAR_CHECK_PHONE = 'CLEAR_CHECK_PHONE'

export interface SmsCodeRequest extends PhoneNumber {
  userType: string
  /** Set if the number may belong to an existing account, to which a provider's identity will be bound. */
  purpose?: 'bindUser'
}

/** Sends a code that verifies a phone number. */
export const requestSmsCode = (
  countryCode: string,
  phone: string,
  userType: string,
  purpose?: SmsCodeRequest['purpose'],
) => ({type: REQUEST_SMS_CODE.REQUEST, data: {countryCode, phone, userType, purpose} as SmsCodeRequest})
/** Sends a code that signs in to an existing account. */
export const requestLoginSmsCode = (countryCode: string, phone: string) => ({
  type: REQUEST_LOGIN_SMS_CODE.REQUEST,
  data: {countryCode, phone},
})
/** Sends a code that allows replacing the password without the old one. */
export const requestResetPasswordSmsCode = (countryCode: string, phone: string) => ({
  type: REQUEST_RESET_PASSWORD_SMS_CODE.REQUEST,
  payload: {countryCode, phone},
})
export const verifyPhone = (countryCode: string, phone: string, vcode: string) => ({
  type: VERIFY_PHONE.REQUEST,
  data: {countryCode, phone, vcode},
})
export const clearSmsError = () => ({type: CLEAR_SMS_ERROR}) as const

// Other checks of phone numbers and codes, which no screen uses at present

export const checkPhone = (countryCode: string, phone: string) => ({
  type: CHECK_PHONE.REQUEST,
  data: {countryCode, phone},
})
export const verifyResetPasswordSMS = (payload: PhoneNumber & {vcode: string}) => ({
  type: VERIFY_RESET_PASSWORD_SMS.REQUEST,
  payload,
})
export const clearSmsStatus = () => ({type: CLEAR_SMS_STATUS}) as const
export const clearCheckPhone = () => ({type: CLEAR_CHECK_PHONE}) as const

// Contact data of the signed-in pro

export const SETUP_PROFILE = createRequestTypes('SETUP_PROFILE')
export const CLEAR_ERROR = 'CLEAR_ERROR'

/** Each screen sends only the fields that it shows. */
export interface BasicInfoUpdate {
  email?: string
  countryCode?: string
  phone?: string
  /** The SMS code that verifies the phone number. */
  vcode?: string
  /** Which of e-mail and phone number this sets. */
  fields?: ('email' | 'phone')[]
  fullname?: string
  /** The nickname. */
  name?: string
}

export const setupProfile = (data: BasicInfoUpdate) => ({type: SETUP_PROFILE.REQUEST, data})
export const clearProfileError = () => ({type: CLEAR_ERROR}) as const

// The values of a sign-in form, which no screen uses at present

export const UPDATE_LOGIN_FORM_VALUE = 'UPDATE_LOGIN_FORM_VALUE'
export const CLEAR_LOGIN_FORM_VALUE = 'CLEAR_LOGIN_FORM_VALUE'
export const TRIGGER_PASSWORD_INPUT_FOCUS = 'TRIGGER_PASSWORD_INPUT_FOCUS'
export const CLEAR_PASSWORD_INPUT_FOCUS = 'CLEAR_PASSWORD_INPUT_FOCUS'

export const updateLoginFormValues = (data: Record<string, unknown>) => ({type: UPDATE_LOGIN_FORM_VALUE, data}) as const
export const clearLoginFormValues = () => ({type: CLEAR_LOGIN_FORM_VALUE}) as const
export const triggerPasswordInputFocus = () => ({type: TRIGGER_PASSWORD_INPUT_FOCUS}) as const
export const clearPasswordInputFocus = () => ({type: CLEAR_PASSWORD_INPUT_FOCUS}) as const

// Registration as a pro with a separate form, which no screen uses at present

export const FETCH_SUPPLIER_DETAIL = createRequestTypes('FETCH_SUPPLIER_DETAIL')

interface SupplierRegistration {
  /** If true, neither the loading overlay nor an error dialog opens. */
  slient?: boolean
  loginMethod?: string
  [field: string]: unknown
}

export const registerSupplier = (data: SupplierRegistration) => ({type: REGISTER_SUPPLIER.REQUEST, data})
export const fetchSupplierDetail = ({id, params = {}}: {id: string; params?: {params?: Record<string, unknown>}}) => ({
  type: FETCH_SUPPLIER_DETAIL.REQUEST,
  id,
  params,
})
