import {createRequestTypes} from '@/core'
import type {Action, ErrorRecord} from '@/core'
import type {ProfileId} from '../requests'

export const FETCH_SUPPLIER_PUBLIC_PROFILE = createRequestTypes('FETCH_SUPPLIER_PUBLIC_PROFILE')
const CLEAR_SUPPLIER_PUBLIC_PROFILE = 'CLEAR_SUPPLIER_PUBLIC_PROFILE'

export const fetchSupplierPublicProfile = (id: ProfileId, params: Record<string, unknown> = {}) => ({
  type: FETCH_SUPPLIER_PUBLIC_PROFILE.REQUEST,
  id,
  params,
})
export const clearSupplierPubliProfile = () => ({type: CLEAR_SUPPLIER_PUBLIC_PROFILE}) as const

declare module '@/core/state' {
  interface SupplierState {
    publicProfile: PublicProfileState
  }
}

interface PublicProfileState {
  isLoading: boolean
  /** False once it was cleared. */
  data: object | false
  error: ErrorRecord
}

const initialState: PublicProfileState = {isLoading: false, data: {}, error: {}}

/** Another pro's profile. No saga handles its request. */
export function publicProfileReducer(state: PublicProfileState = initialState, action: Action): PublicProfileState {
  switch (action.type) {
    case FETCH_SUPPLIER_PUBLIC_PROFILE.REQUEST:
      return {data: {}, error: {}, isLoading: true}
    case FETCH_SUPPLIER_PUBLIC_PROFILE.SUCCESS:
      return {...state, data: (action.result?.data ?? {}) as object, isLoading: false}
    case CLEAR_SUPPLIER_PUBLIC_PROFILE:
      return {...state, data: false, error: {}}
    default:
      return state
  }
}
