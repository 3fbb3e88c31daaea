import type {SagaIterator} from 'redux-saga'
import {call, delay, put, race, select, take} from 'redux-saga/effects'
import {
  CREATE_LICENSE,
  CREATE_PRICE_ITEM,
  DELETE_LICENSE,
  DELETE_PRICE_ITEM,
  DELETE_PROFILE,
  DISABLE_PROFILE,
  ENABLE_PROFILE,
  MIGRATE_PROFILE,
  sagaFetch,
  SUBMIT_PROFILE,
  TRANSLATE_PROFILE,
  triggerError,
  triggerLoadingComplete,
  UPDATE_LICENSE,
  UPDATE_LICENSE_SEQUENCE,
  UPDATE_PRICE_ITEM,
  UPDATE_PROFILE,
  UPDATE_PROFILE_MEDIA,
} from '@/core'
import type {ErrorRecord, Outcome, RootState} from '@/core'
import type {ProfileId, SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'

/** Lets one layer close before the next one opens. */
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

/** Fetches one language version of a profile, for editing. */
export function* fetchVersion(id: ProfileId, localeId: string): SagaIterator<ProfileOutcome> {
  const {response, error}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(id), {
    params: {localeId, edit: true},
  })
  return {profile: response?.data, error}
}

/** Dispatched when a change to a profile has been saved. A list that was requested earlier is then out of date. */
export const savedActionTypes = [
  CREATE_LICENSE,
  CREATE_PRICE_ITEM,
  DELETE_LICENSE,
  DELETE_PRICE_ITEM,
  DELETE_PROFILE,
  DISABLE_PROFILE,
  ENABLE_PROFILE,
  MIGRATE_PROFILE,
  SUBMIT_PROFILE,
  TRANSLATE_PROFILE,
  UPDATE_LICENSE,
  UPDATE_LICENSE_SEQUENCE,
  UPDATE_PRICE_ITEM,
  UPDATE_PROFILE,
  UPDATE_PROFILE_MEDIA,
].map(({SUCCESS}) => SUCCESS)

/** Fetches all profiles, and starts again if one of them is changed meanwhile. */
export function* fetchAllProfiles(params: Record<string, unknown>): SagaIterator<Outcome<SupplierProfile[]>> {
  while (true) {
    const {outcome}: {outcome?: Outcome<SupplierProfile[]>} = yield race({
      outcome: call(sagaFetch, 'get', '/api/profile', {params}),
      change: take(savedActionTypes),
    })
    if (outcome) return outcome
  }
}

/** Fetches the profiles again, in the language that the list shows. */
export function* refetchList(): SagaIterator<{profiles?: SupplierProfile[]; error?: ErrorRecord}> {
  const {profilesLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {response, error}: Outcome<SupplierProfile[]> = yield call(
    fetchAllProfiles,
    profilesLocaleId ? {localeId: profilesLocaleId} : {},
  )
  return {profiles: error ? undefined : (response?.data ?? []), error}
}

/**
 * What changes in the list after the open profile was saved. If the list shows another language than the one that was
 * edited, it has to be re-fetched. Photos are left out: they are saved separately, perhaps at this moment, so those in
 * `savedProfile` may be out of date.
 */
export function* listChangesFrom(savedProfile: Partial<SupplierProfile>): SagaIterator<ProfileChanges> {
  const {medias: _, ...profileInList} = savedProfile
  const {profilesLocaleId, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const displayLocale: string = yield select(getDisplayLocale)
  const isSameLanguage = (profilesLocaleId || displayLocale) === (profileLocaleId || displayLocale)
  return isSameLanguage ? {profileInList} : {isListOutdated: true}
}
