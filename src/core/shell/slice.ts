import type {Action} from '../actions/requestTypes'
import {
  APP_LOADING,
  APP_LOADING_COMPLETE,
  APP_META_CONTENT,
  APP_NEED_UPDATE,
  APP_SHOW_SOFT_UPDATE,
  CLEAR_APP_UPDATE_WARNING,
  FIRST_LOAD,
  INITIAL_SETUP,
  INITIAL_SETUP_COMPLETE,
  RESET_ENTRY_LOADING_ROUTE_STATUS,
  START_UPDATE_APP,
} from './actions'

/** Dispatched by `intl` when the pro continues from the language screen. */
const SETUP_INITIAL_LOCALE = 'SETUP_INITIAL_LOCALE'

/** Read from the content service at every start: the oldest versions that may still run, and support contacts. */
export interface AppMetaContent {
  android_version?: string
  ios_version?: string
  cs_phone_country_code?: string
  cs_phone_number?: string
  cs_email?: string
  [field: string]: unknown
}

export interface AppState {
  loading: boolean
  /** No start-up has finished yet. */
  firstLoad: boolean
  userType: string
  transparentLoading: boolean
  noLoadingAnimation: boolean
  /** True once a start-up has ended, even if it failed. */
  setupInitialized: boolean
  /** The pro has continued from the language screen. `EntryLoadingScreen` reads and resets this. */
  skipEntryLoadingDefaultRoute: boolean
  /** True once a start-up has begun. From then on it is repeated whenever the connection is restored. */
  requireResetUp: boolean
  appNeedUpdate: boolean
  appShowSoftUpdate: boolean
  /** Shows the over-the-air updater. At present nothing dispatches START_UPDATE_APP. */
  startUpdateApp: boolean
  appMetaContent?: AppMetaContent
}

const initialState: AppState = {
  loading: false,
  firstLoad: true,
  userType: 'consumer',
  transparentLoading: false,
  noLoadingAnimation: false,
  setupInitialized: false,
  skipEntryLoadingDefaultRoute: false,
  requireResetUp: false,
  appNeedUpdate: false,
  appShowSoftUpdate: false,
  startUpdateApp: false,
}

export function appReducer(state: AppState = initialState, action: Action): AppState {
  switch (action.type) {
    case APP_LOADING:
      return {
        ...state,
        loading: true,
        transparentLoading: action.transparent === true,
        noLoadingAnimation: action.noAnimation === true,
      }
    case APP_LOADING_COMPLETE:
      return {...state, loading: false, transparentLoading: false, noLoadingAnimation: false}
    case FIRST_LOAD:
      return {...state, firstLoad: false}
    case INITIAL_SETUP:
      return {...state, requireResetUp: true}
    case INITIAL_SETUP_COMPLETE:
      return {...state, setupInitialized: true}
    case SETUP_INITIAL_LOCALE:
      return {...state, skipEntryLoadingDefaultRoute: true}
    case RESET_ENTRY_LOADING_ROUTE_STATUS:
      return {...state, skipEntryLoadingDefaultRoute: false}
    case APP_NEED_UPDATE:
      return {...state, appNeedUpdate: true}
    case APP_SHOW_SOFT_UPDATE:
      return {...state, appShowSoftUpdate: true}
    case CLEAR_APP_UPDATE_WARNING:
      return {...state, appShowSoftUpdate: false, appNeedUpdate: false}
    case START_UPDATE_APP:
      return {...state, startUpdateApp: true}
    case APP_META_CONTENT:
      return {...state, appMetaContent: action.result as AppMetaContent}
    default:
      return state
  }
}
