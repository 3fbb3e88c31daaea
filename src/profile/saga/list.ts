import type {SagaIterator} from 'redux-saga'
import {call, put} from 'redux-saga/effects'
import {
  DELETE_PROFILE, DISABLE_PROFILE, ENABLE_PROFILE, FETCH_CONTRACT_PROFILES, FETCH_PROFILES, isGone, isUnanswered, sagaFetch, triggerError,
  triggerLoading, triggerLoadingComplete,
} from '@/core'
import type {deleteProfile, enableProfile, ErrorRecord, fetchProfiles, Outcome, RequestTypes} from '@/core'
import type {SupplierProfile} from '../requests'
import type {ProfileChanges} from '../state'
import {profilePath, readList} from './requests'

export function* fetchList({params}: ReturnType<typeof fetchProfiles>): SagaIterator<void> {
  const {response, error}: Outcome<SupplierProfile[]> = yield call(sagaFetch, 'get', '/api/profile', {params})
  if (error) {
    yield put({type: FETCH_PROFILES.FAILURE, error})
    yield put(triggerError(error))
    return
  }
  const changes: ProfileChanges = {profiles: response?.data ?? []}
  yield put({type: FETCH_PROFILES.SUCCESS, changes})
}

export function* fetchContractList(): SagaIterator<void> {
  const {response, error}: Outcome<SupplierProfile[]> = yield call(sagaFetch, 'get', '/api/profile')
  if (error) {
    yield put({type: FETCH_CONTRACT_PROFILES.FAILURE, error})
    yield put(triggerError(error))
    return
  }
  const profiles = response?.data ?? []
  const changes: ProfileChanges = {profiles, contractProfileList: profiles.filter(profile => profile.prolistingContract)}
  yield put({type: FETCH_CONTRACT_PROFILES.SUCCESS, changes})
}

interface ListChange {
  types: RequestTypes
  path: string
  data?: object
  /** Whether a list shows the change. */
  isDoneIn: (profiles: SupplierProfile[]) => boolean
  more?: ProfileChanges
}

/** Sends a change of the list and reads it again. A list that could not be read stays as it was. */
function* changeList({types, path, data, isDoneIn, more}: ListChange): SagaIterator<void> {
  yield put(triggerLoading())
  const {error}: Outcome = yield call(sagaFetch, 'post', path, {data})
  const isRefused = error && !isGone(error) && !isUnanswered(error)
  const list: {profiles?: SupplierProfile[]; error?: ErrorRecord} = isRefused ? {} : yield call(readList)
  yield put(triggerLoadingComplete())
  const changes: ProfileChanges = list.profiles ? {profiles: list.profiles} : {}
  // No answer is no refusal: the list tells what became of it.
  if (error && !(list.profiles && isDoneIn(list.profiles))) {
    yield put({type: types.FAILURE, changes})
    yield put(triggerError(error))
    return
  }
  if (list.error) yield put(triggerError(list.error))
  yield put({type: types.SUCCESS, changes: {...changes, ...more}})
}

export function* changeStatus({data: {id, status}}: ReturnType<typeof enableProfile>): SagaIterator<void> {
  const isOn = status === 'on'
  yield call(changeList, {
    types: isOn ? ENABLE_PROFILE : DISABLE_PROFILE,
    path: `/api/profile/${status}`,
    data: {id},
    isDoneIn: profiles => profiles.some(profile => profile.id === id && (profile.status === 'ON') === isOn),
  })
}

export function* removeProfile({profileId, name = ''}: ReturnType<typeof deleteProfile>): SagaIterator<void> {
  yield call(changeList, {
    types: DELETE_PROFILE,
    path: profilePath(profileId, '/delete'),
    isDoneIn: profiles => profiles.every(({id}) => id !== profileId),
    more: {deletedProfileName: name},
  })
}
