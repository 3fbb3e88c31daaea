import {CLEAR_SETUP, FETCH_PROFILES, SIGNOUT} from '@/core'
import type {Action} from '@/core'
import type {SupplierProfile} from './requests'

declare module '@/core/state' {
  interface SupplierState {
    profile: SupplierProfileState
  }
}

export interface SupplierProfileState {
  profiles: SupplierProfile[]
  /** The language that the profiles were asked for in; empty for the app's own. */
  profilesLocaleId: string
  isFetchingProfiles: boolean
}

const initialState: SupplierProfileState = {profiles: [], profilesLocaleId: '', isFetchingProfiles: false}

/** The pro's own profiles. */
export function supplierProfileReducer(
  state: SupplierProfileState = initialState,
  action: Action,
): SupplierProfileState {
  switch (action.type) {
    case FETCH_PROFILES.REQUEST: {
      const {localeId} = (action.params ?? {}) as {localeId?: string}
      return {...state, isFetchingProfiles: true, profilesLocaleId: localeId ?? ''}
    }
    case FETCH_PROFILES.SUCCESS:
      return {...state, isFetchingProfiles: false, profiles: (action.result?.data ?? []) as SupplierProfile[]}
    case FETCH_PROFILES.FAILURE:
      return {...state, isFetchingProfiles: false}
    case CLEAR_SETUP:
    case SIGNOUT.REQUEST:
      return initialState
    default:
      return state
  }
}
