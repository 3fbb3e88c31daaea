import type {SagaIterator, Task} from 'redux-saga'
import {call, cancel, fork, put, take} from 'redux-saga/effects'
import {guard, sagaFetch, UPDATE_PROFILE_MEDIA} from '@/core'
import type {Outcome, updateProfileMedias} from '@/core'
import {learnProfile} from '../actions'
import type {ProMedia, SupplierProfile} from '../requests'
import {profilePath, showErrorSoon} from './requests'

type MediaAction = ReturnType<typeof updateProfileMedias>

/** What the back end has taken shows at once: whoever adds the next photo adds it to that, however slow the line is. */
function* saveMedias({payload, data}: MediaAction): SagaIterator<void> {
  const {profileId} = data
  const {error}: Outcome = yield call(sagaFetch, 'post', '/api/profile/media', {data})
  if (error) {
    // It may have arrived all the same.
    yield put({type: UPDATE_PROFILE_MEDIA.FAILURE, error, changes: {isListOutdated: true}, profileId})
    yield call(showErrorSoon, error, payload.onFailureRead)
    return
  }
  yield put({type: UPDATE_PROFILE_MEDIA.SUCCESS, changes: {listed: {id: profileId, medias: data.medias as ProMedia[]}}, profileId})
  payload.onSuccessCallback?.()
  const {response}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(profileId))
  const medias = response?.data?.medias
  if (medias) yield put(learnProfile({id: profileId, medias}))
}

/** Of each profile the latest list wins; the cards of others save side by side. */
export function* watchMedias(): SagaIterator<void> {
  const running = new Map<string, Task>()
  while (true) {
    const action: MediaAction = yield take(UPDATE_PROFILE_MEDIA.REQUEST)
    const key = String(action.data.profileId)
    const former = running.get(key)
    if (former) yield cancel(former)
    running.set(key, yield fork(guard(saveMedias), action))
  }
}
