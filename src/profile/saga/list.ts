import type {SagaIterator} from 'redux-saga'
import {call, put, select} from 'redux-saga/effects'
import {
  DELETE_PROFILE,
  DISABLE_PROFILE,
  ENABLE_PROFILE,
  FETCH_CONTRACT_PROFILES,
  FETCH_PROFILES,
  isUnanswered,
  sagaFetch,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
} from '@/core'
import type {deleteProfile, enableProfile, ErrorRecord, fetchProfiles, Outcome, RequestTypes} from '@/core'
import type {SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {fetchAllProfiles, getDisplayLocale, getProfileState, profilePath, refetchList} from './requests'

export function* fetchList({params, isBackground}: ReturnType<typeof fetchProfiles>): SagaIterator<void> {
  const {response, error}: Outcome<SupplierProfile[]> = yield call(fetchAllProfiles, params)
  if (error) {
    yield put({type: FETCH_PROFILES.FAILURE, error})
    if (!isBackground) yield put(triggerError(error))
    return
  }
  yield put({type: FETCH_PROFILES.SUCCESS, changes: loadedList(params.localeId as string | undefined, response?.data)})
}

const loadedList = (localeId = '', profiles?: SupplierProfile[] | null): ProfileChanges => ({
  profiles: profiles ?? [],
  profilesLocaleId: localeId,
  loadedLocaleId: localeId,
})

export function* fetchContractList(): SagaIterator<void> {
  // Passed explicitly, because the app's language may change during the request.
  const localeId: string = yield select(getDisplayLocale)
  const {response, error}: Outcome<SupplierProfile[]> = yield call(fetchAllProfiles, {localeId})
  if (error) {
    yield put({type: FETCH_CONTRACT_PROFILES.FAILURE, error})
    yield put(triggerError(error))
    return
  }
  const changes = loadedList(localeId, response?.data)
  const contractProfileList = changes.profiles?.filter(profile => profile.prolistingContract)
  yield put({type: FETCH_CONTRACT_PROFILES.SUCCESS, changes: {...changes, contractProfileList}})
}

interface ProfileListChange {
  types: RequestTypes
  path: string
  data?: object
  /** Whether a list shows the change. */
  isDoneIn: (profiles: SupplierProfile[]) => boolean
  /** Makes the change in the store's list, for when that can't be re-fetched. */
  withChange: (profiles: SupplierProfile[]) => SupplierProfile[]
  /** Changes of other fields in the store. */
  otherChanges?: ProfileChanges
}

/** Sends a change to the list, then re-fetches it. */
function* changeList({types, path, data, isDoneIn, withChange, otherChanges}: ProfileListChange): SagaIterator<void> {
  yield put(triggerLoading())
  const {error}: Outcome = yield call(sagaFetch, 'post', path, {data})
  // A deletion may be refused because another phone has already deleted the profile, whatever the error says.
  const mayBeDone = !error || isUnanswered(error) || types === DELETE_PROFILE
  const list: {profiles?: SupplierProfile[]; error?: ErrorRecord} = mayBeDone ? yield call(refetchList) : {}
  yield put(triggerLoadingComplete())
  // Without a clear reply, the list shows whether the change was made.
  if (error && !(list.profiles && isDoneIn(list.profiles))) {
    yield put({type: types.FAILURE, changes: list.profiles ? {profiles: list.profiles} : {}})
    yield put(triggerError(error))
    return
  }
  const {profiles: current}: SupplierProfileState = yield select(getProfileState)
  yield put({type: types.SUCCESS, changes: {profiles: list.profiles ?? withChange(current), ...otherChanges}})
}

export function* changeStatus({data: {id, status}}: ReturnType<typeof enableProfile>): SagaIterator<void> {
  const isOn = status === 'on'
  yield call(changeList, {
    types: isOn ? ENABLE_PROFILE : DISABLE_PROFILE,
    path: `/api/profile/${status}`,
    data: {id},
    isDoneIn: profiles => profiles.some(profile => profile.id === id && (profile.status === 'ON') === isOn),
    withChange: profiles =>
      profiles.map(profile => (profile.id === id ? {...profile, status: isOn ? 'ON' : 'OFF'} : profile)),
  })
}

export function* removeProfile({profileId, name = ''}: ReturnType<typeof deleteProfile>): SagaIterator<void> {
  yield call(changeList, {
    types: DELETE_PROFILE,
    path: profilePath(profileId, '/delete'),
    isDoneIn: profiles => profiles.every(({id}) => id !== profileId),
    withChange: profiles => profiles.filter(({id}) => id !== profileId),
    otherChanges: {deletedProfileName: name},
  })
}
