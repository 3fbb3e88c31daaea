import type {SagaIterator} from 'redux-saga'
import {call, put} from 'redux-saga/effects'
import {
  DELETE_PROFILE, DISABLE_PROFILE, ENABLE_PROFILE, FETCH_CONTRACT_PROFILES, FETCH_PROFILES, isGone, sagaFetch, triggerError,
  triggerLoading, triggerLoadingComplete,
} from '@/core'
import type {deleteProfile, enableProfile, ErrorRecord, fetchProfiles, Outcome, RequestTypes} from '@/core'
import type {SupplierProfile} from '../requests'
import type {ProfileChanges} from '../slice'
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

/** Sends a change of the list and reads it again. A list that could not be read stays as it was. */
function* changeList(types: RequestTypes, path: string, data?: object, more?: ProfileChanges): SagaIterator<void> {
  yield put(triggerLoading())
  const {error}: Outcome = yield call(sagaFetch, 'post', path, {data})
  if (error && !(types === DELETE_PROFILE && isGone(error))) {
    yield put(triggerLoadingComplete())
    yield put({type: types.FAILURE})
    yield put(triggerError(error))
    return
  }
  const list: {profiles?: SupplierProfile[]; error?: ErrorRecord} = yield call(readList)
  yield put(triggerLoadingComplete())
  if (list.error) yield put(triggerError(list.error))
  yield put({type: types.SUCCESS, changes: {...(list.profiles && {profiles: list.profiles}), ...more}})
}

export function* changeStatus({data: {id, status}}: ReturnType<typeof enableProfile>): SagaIterator<void> {
  yield call(changeList, status === 'on' ? ENABLE_PROFILE : DISABLE_PROFILE, `/api/profile/${status}`, {id})
}

export function* removeProfile({profileId, name = ''}: ReturnType<typeof deleteProfile>): SagaIterator<void> {
  yield call(changeList, DELETE_PROFILE, profilePath(profileId, '/delete'), undefined, {deletedProfileName: name})
}
