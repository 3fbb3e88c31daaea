import type {Action, ErrorRecord} from '../actions/requestTypes'
import {isSessionOver} from '../requests/failures'
import {
  APPLE_LOGIN,
  CLEAR_AUTH_ERROR,
  CLEAR_USER,
  FACEBOOK_OAUTH_LOGIN,
  FETCH_TEMP_TOKEN,
  GOOGLE_LOGIN,
  LINE_OAUTH_LOGIN,
  REGISTER,
  REGISTER_SUPPLIER,
  RESET_PASSWORD,
  REVALIDATE_TOKEN,
  SIGNIN,
  SIGNOUT,
  UPDATE_PASSWORD,
  UPGRADE_TO_SUPPLIER,
  VALIDATE_TOKEN,
} from './actions'
import type {SignedInUser} from './actions'
import {NEW_USER} from './owner'

/** The stored session has been read from the device. */
const SESSION_RESTORED = 'SESSION_RESTORED'
export const sessionRestored = (session: StoredSession) => ({type: SESSION_RESTORED, session}) as const
/** The stored session is out of use for now, although it has not ended. */
export const SESSION_SET_ASIDE = 'SESSION_SET_ASIDE'

export interface StoredSession {
  user: SignedInUser
  isAuthenticated: boolean
}

export interface AuthState extends StoredSession {
  loggingOut: boolean
  /** A sign-in, registration or validation is running. */
  logging: boolean
  error: ErrorRecord
  /** The last sign-in or session check was successful. */
  loaded: boolean
  resetSubmitted: boolean
  resetSubmitting: boolean
  passwordUpdated: boolean
  passwordUpdating: boolean
  reValidateToken: boolean
  fbConnected: boolean
  /** One-time token that signs the pro in on the maker's web pages. */
  tempToken: string
  fetchingTempToken: boolean
  isSubmittingUpgradeToSupplier: boolean
  isSupplierUpgraded: boolean
  appleConnected: boolean
  googleConnected: boolean
  appAdmin?: unknown
}

const initialState: AuthState = {
  isAuthenticated: false,
  user: {},
  loggingOut: false,
  logging: false,
  error: {},
  loaded: false,
  resetSubmitted: false,
  resetSubmitting: false,
  passwordUpdated: false,
  passwordUpdating: false,
  reValidateToken: false,
  fbConnected: false,
  tempToken: '',
  fetchingTempToken: false,
  isSubmittingUpgradeToSupplier: false,
  isSupplierUpgraded: false,
  appleConnected: false,
  googleConnected: false,
}

const checking = {logging: true, error: {}, loaded: false, reValidateToken: false}
const signingIn = {...checking, isAuthenticated: false}
const userOf = (action: Action) => (action.result?.data ?? {}) as SignedInUser
const signedIn = (action: Action) => ({logging: false, isAuthenticated: true, user: userOf(action), loaded: true})
/** A reply may lack the token: the current one, with which it was requested, then stays valid. */
const keepingToken = ({user: {nftoken}}: AuthState, action: Action): SignedInUser => {
  const user = userOf(action)
  return user.nftoken ? user : {...user, nftoken}
}
const refused = (action: Action) => ({logging: false, isAuthenticated: false, error: action.error ?? {}})
const ended = (action: Action) => ({...refused(action), loaded: false, user: {}})

/** The session: who is signed in, and how far signing in or out has come. */
export function authReducer(state: AuthState = initialState, action: Action): AuthState {
  switch (action.type) {
    case SESSION_RESTORED:
      return {...state, ...(action.session as StoredSession)}
    case SESSION_SET_ASIDE:
      return {...state, user: {}, isAuthenticated: false, loaded: false}
    case NEW_USER:
      // The old token would open the maker's pages as the previous user.
      return {...state, tempToken: ''}

    case SIGNIN.REQUEST:
    case REGISTER.REQUEST:
    case REGISTER_SUPPLIER.REQUEST:
    case LINE_OAUTH_LOGIN.REQUEST:
      return {...state, ...signingIn}
    // The user stays signed in during the check. A missing reply does not end the session.
    case VALIDATE_TOKEN.REQUEST:
      return {...state, ...checking}
    case REVALIDATE_TOKEN.REQUEST:
      return {
        ...state,
        ...checking,
        reValidateToken: true,
        user: {...state.user, ...(action.saved as Partial<SignedInUser> | undefined)},
      }
    case VALIDATE_TOKEN.FAILURE:
    case REVALIDATE_TOKEN.FAILURE:
      return isSessionOver(action.error) ? {...state, ...ended(action)} : {...state, logging: false}

    case FACEBOOK_OAUTH_LOGIN.REQUEST:
      return {...state, ...signingIn, fbConnected: false}
    case APPLE_LOGIN.REQUEST:
      return {...state, ...signingIn, appleConnected: false}
    case GOOGLE_LOGIN.REQUEST:
      return {...state, ...signingIn, googleConnected: false}

    case SIGNIN.SUCCESS:
    case REGISTER.SUCCESS:
    case REGISTER_SUPPLIER.SUCCESS:
    case LINE_OAUTH_LOGIN.SUCCESS:
      return {...state, ...signedIn(action)}
    case VALIDATE_TOKEN.SUCCESS:
    case REVALIDATE_TOKEN.SUCCESS:
      return {...state, ...signedIn(action), user: keepingToken(state, action)}
    case FACEBOOK_OAUTH_LOGIN.SUCCESS:
      return {...state, ...signedIn(action), fbConnected: true}
    case APPLE_LOGIN.SUCCESS:
      return {...state, ...signedIn(action), appAdmin: userOf(action).appAdmin, appleConnected: true}
    case GOOGLE_LOGIN.SUCCESS:
      return {...state, ...signedIn(action), appAdmin: userOf(action).appAdmin, googleConnected: true}

    case SIGNIN.FAILURE:
    case REGISTER.FAILURE:
    case REGISTER_SUPPLIER.FAILURE:
    case LINE_OAUTH_LOGIN.FAILURE:
    case FACEBOOK_OAUTH_LOGIN.FAILURE:
    case APPLE_LOGIN.FAILURE:
    case GOOGLE_LOGIN.FAILURE:
      return {...state, ...refused(action)}

    case SIGNOUT.REQUEST:
      return {
        ...state,
        loggingOut: true,
        user: {},
        isAuthenticated: false,
        error: {},
        loaded: false,
        reValidateToken: false,
      }
    case SIGNOUT.SUCCESS:
    case SIGNOUT.FAILURE:
      return {...state, loggingOut: false}
    case CLEAR_USER:
      return initialState
    case CLEAR_AUTH_ERROR:
      return {...state, error: {}}

    case UPGRADE_TO_SUPPLIER.REQUEST:
      return {...state, isSubmittingUpgradeToSupplier: true, isSupplierUpgraded: false}
    case UPGRADE_TO_SUPPLIER.SUCCESS:
      return {
        ...state,
        user: keepingToken(state, action),
        isSubmittingUpgradeToSupplier: false,
        isSupplierUpgraded: true,
      }
    case UPGRADE_TO_SUPPLIER.FAILURE:
      return {...state, isSubmittingUpgradeToSupplier: false, isSupplierUpgraded: false}

    case RESET_PASSWORD.REQUEST:
      return {...state, resetSubmitting: true, resetSubmitted: false, error: {}}
    case RESET_PASSWORD.SUCCESS:
      return {...state, resetSubmitting: false, resetSubmitted: true}
    case RESET_PASSWORD.FAILURE:
      return {...state, resetSubmitting: false, error: action.error ?? {}}

    case UPDATE_PASSWORD.REQUEST:
      return {...state, passwordUpdating: true, passwordUpdated: false}
    case UPDATE_PASSWORD.SUCCESS:
      return {...state, passwordUpdating: false, passwordUpdated: true}
    case UPDATE_PASSWORD.FAILURE:
      return {...state, passwordUpdating: false, error: action.error ?? {}}

    case FETCH_TEMP_TOKEN.REQUEST:
      return {...state, fetchingTempToken: true}
    case FETCH_TEMP_TOKEN.SUCCESS:
      return {...state, fetchingTempToken: false, tempToken: String(action.result?.data ?? '')}
    case FETCH_TEMP_TOKEN.FAILURE:
      return {...state, fetchingTempToken: false}

    default:
      return state
  }
}

interface WithAuth {
  auth: AuthState
}
export const getIsAuthenticated = (state: WithAuth) => state.auth.isAuthenticated
export const getUser = (state: WithAuth) => state.auth.user
export const isAuthenticationLoaded = (state: Partial<WithAuth>) => state.auth?.loaded
