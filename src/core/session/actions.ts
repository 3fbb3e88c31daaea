import type {Task} from 'redux-saga'
import {createRequestTypes} from '../actions/requestTypes'

export const SIGNIN = createRequestTypes('SIGNIN')
export const REGISTER = createRequestTypes('REGISTER')
export const REGISTER_SUPPLIER = createRequestTypes('REGISTER_SUPPLIER')
export const UPGRADE_TO_SUPPLIER = createRequestTypes('UPGRADE_TO_SUPPLIER')
export const FACEBOOK_OAUTH_LOGIN = createRequestTypes('FACEBOOK_OAUTH_LOGIN')
export const LINE_OAUTH_LOGIN = createRequestTypes('LINE_OAUTH_LOGIN')
export const APPLE_LOGIN = createRequestTypes('APPLE_LOGIN')
export const GOOGLE_LOGIN = createRequestTypes('GOOGLE_LOGIN')
export const SIGNOUT = createRequestTypes('SIGNOUT')
export const VALIDATE_TOKEN = createRequestTypes('VALIDATE_TOKEN')
export const REVALIDATE_TOKEN = createRequestTypes('REVALIDATE_TOKEN')
export const RESET_PASSWORD = createRequestTypes('RESET_PASSWORD')
export const UPDATE_PASSWORD = createRequestTypes('UPDATE_PASSWORD')
export const FETCH_TEMP_TOKEN = createRequestTypes('FETCH_TEMP_TOKEN')
export const CLEAR_AUTH_ERROR = 'CLEAR_AUTH_ERROR'
export const TRIGGER_LOGIN_SUCCESS_NAVIGATION = 'TRIGGER_LOGIN_SUCCESS_NAVIGATION'
export const CLEAR_USER = 'CLEAR_USER'

/** The account, exactly as the back end sends it. An empty object means that nobody is signed in. */
export interface SignedInUser {
  userId?: string
  /** The session's token. */
  nftoken?: string
  /** "S" for a pro, "C" for a customer. */
  userType?: string
  storeOwner?: boolean
  fullname?: string
  /** The nickname. */
  name?: string
  email?: string
  countryCode?: string
  phone?: string
  phoneVerified?: boolean
  logoUrl?: string
  fbId?: string
  lineId?: string
  hasSupplierInfo?: boolean
  hasUserSetupProfile?: boolean
  realNameVerifyStatus?: string
  mustResetPassword?: boolean
  tempPassword?: boolean
  firstTimeLogin?: boolean
  appAdmin?: unknown
  [field: string]: unknown
}

/** `slient` (a known misspelling): no loading overlay or error dialog, since the screen shows progress and errors. */
export interface LoginCredentials {
  email?: string
  loginId?: string
  password?: string
  vcode?: string
  slient?: boolean
  loginMethod?: 'Email' | 'Phone' | 'SMS'
}
export interface RegistrationValues {
  slient?: boolean
  loginMethod?: string
  [field: string]: unknown
}
/** With `accessToken` alone this is a sign-in, with the values of a registration form a registration. */
export interface ProviderLogin {
  accessToken: string
  [field: string]: unknown
}

export const login = (data: LoginCredentials) => ({type: SIGNIN.REQUEST, data})
export const register = (data: RegistrationValues) => ({type: REGISTER.REQUEST, data})
export const facebookOAuthLogin = (data: ProviderLogin) => ({type: FACEBOOK_OAUTH_LOGIN.REQUEST, data})
export const lineOAuthLogin = (data: ProviderLogin) => ({type: LINE_OAUTH_LOGIN.REQUEST, data})
export const appleLogin = (data: ProviderLogin) => ({type: APPLE_LOGIN.REQUEST, data})
export const googleLogin = (data: ProviderLogin) => ({type: GOOGLE_LOGIN.REQUEST, data})
export const logout = (userType?: string) => ({type: SIGNOUT.REQUEST, userType})
/** `nftoken` is used only while the store holds no token. `sentCheck`: the task of an earlier `fetchStoredAccount`. */
export const validateToken = (nftoken?: string, sentCheck?: Task) => ({
  type: VALIDATE_TOKEN.REQUEST,
  nftoken,
  sentCheck,
})
/** Re-fetches the account after a change. `saved` fields apply at once and override the reply, which may be stale. */
export const revalidateToken = (saved?: Partial<SignedInUser>) => ({type: REVALIDATE_TOKEN.REQUEST, saved})
export const sendResetPasswordEmail = (email: string) => ({type: RESET_PASSWORD.REQUEST, data: {email}})
export const resetPassword = (data: Record<string, unknown>) => ({type: UPDATE_PASSWORD.REQUEST, data})
export const fetchTempToken = () => ({type: FETCH_TEMP_TOKEN.REQUEST})
export const clearAuthError = () => ({type: CLEAR_AUTH_ERROR}) as const
export const triggerLoginSuccessNavigation = () => ({type: TRIGGER_LOGIN_SUCCESS_NAVIGATION}) as const
export const clearUser = () => ({type: CLEAR_USER}) as const
