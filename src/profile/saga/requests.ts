import type {SagaIterator} from 'redux-saga'
import {call, delay, put, select} from 'redux-saga/effects'
import {sagaFetch, triggerError, triggerLoadingComplete} from '@/core'
import type {ErrorRecord, Outcome, RootState} from '@/core'
import type {ProfileId, SupplierProfile} from '../requests'
import type {SupplierProfileState} from '../state'

/** One layer has gone before the next one comes. */
const BETWEEN_LAYERS_MS = 150

export const profilePath = (id: ProfileId, rest = '') => `/api/profile/${encodeURIComponent(id)}${rest}`

export const getProfileState = (state: RootState): SupplierProfileState => state.supplier.profile
export const getRegions = (state: RootState) => state.intl.regions
export const getDisplayLocale = (state: RootState): string => state.intl.localeDisplay

export function* hideLoading(): SagaIterator<void> {
  yield put(triggerLoadingComplete())
  yield delay(BETWEEN_LAYERS_MS)
}

export function* showErrorSoon(error: ErrorRecord, onRead?: () => void): SagaIterator<void> {
  yield delay(BETWEEN_LAYERS_MS)
  yield put(triggerError(error, onRead))
}

export interface ProfileOutcome {
  profile?: SupplierProfile
  error?: ErrorRecord
}

/** One language version, as it is edited. */
export function* readVersion(id: ProfileId, localeId: string): SagaIterator<ProfileOutcome> {
  const {response, error}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(id), {
    params: {localeId, edit: true},
  })
  return {profile: response?.data, error}
}

/** The profiles in the language that the list shows. */
export function* readList(): SagaIterator<{profiles?: SupplierProfile[]; error?: ErrorRecord}> {
  const {profilesLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {response, error}: Outcome<SupplierProfile[]> = yield call(sagaFetch, 'get', '/api/profile', {
    params: profilesLocaleId ? {localeId: profilesLocaleId} : {},
  })
  return {profiles: error ? undefined : (response?.data ?? []), error}
}

/** The list with a changed profile in it, unless it shows another language. */
export function* updateItemInProfiles(changed: Partial<SupplierProfile>): SagaIterator<SupplierProfile[]> {
  const {profiles, profilesLocaleId, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const displayLocale: string = yield select(getDisplayLocale)
  if ((profilesLocaleId || displayLocale) !== (profileLocaleId || displayLocale)) return profiles
  return profiles.map(profile => (profile.id === changed.id ? {...profile, ...changed} : profile))
}
