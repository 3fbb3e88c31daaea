import type {SagaIterator, Task} from 'redux-saga'
import {call, fork, join, put, race, select, take, takeEvery} from 'redux-saga/effects'
import {guard, isSessionOver, sagaFetch, UPDATE_PROFILE_MEDIA} from '@/core'
import type {Action, ErrorRecord, Outcome, updateProfileMedias} from '@/core'
import {updateProfileInList} from '../actions'
import {keyOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia, SupplierProfile} from '../requests'
import {selectMediasOf} from '../selectors'
import {profilePath, showErrorSoon} from './requests'

type MediaAction = ReturnType<typeof updateProfileMedias>
type SavedAction = Action & {profileId: ProfileId}

interface SavedMedias {
  medias: ProMedia[]
  /** Earlier states of the list, as `keyOfMedias`. A cache in front of the back end may still return them. */
  outdated: string[]
}
/** Saved photos by profile, until a re-fetch returns them. */
type Unconfirmed = Map<string, SavedMedias>

interface FetchedMedias {
  medias?: readonly ProMedia[]
  /** Set if the request failed, even if there are photos of an earlier save. */
  error?: ErrorRecord
}

/** Fetches a profile's photos. If the reply is missing or out of date, returns those that were saved last. */
function* fetchMedias(profileId: ProfileId, unconfirmed: Unconfirmed): SagaIterator<FetchedMedias> {
  const {response, error}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(profileId))
  const medias = response?.data?.medias
  const saved = unconfirmed.get(String(profileId))
  if (!medias || !saved) return {medias: medias ?? saved?.medias, error}
  if (saved.outdated.includes(keyOfMedias(medias))) return {medias: saved.medias}
  unconfirmed.delete(String(profileId))
  return {medias}
}

/** The back end takes only complete lists, so the change is applied to the current list, not to the one shown. */
function* saveMedias({payload, data}: MediaAction, unconfirmed: Unconfirmed): SagaIterator<void> {
  const {profileId} = data
  const change = {former: payload.former ?? [], next: data.medias, tried: payload.tried} as MediaChange
  const fetched: FetchedMedias = yield call(fetchMedias, profileId, unconfirmed)
  const inStore: readonly ProMedia[] | undefined = yield select(selectMediasOf(profileId))
  const current = fetched.medias ?? inStore ?? change.former
  const medias = withMediaChange(current, change)
  const {error}: Outcome = fetched.error
    ? {error: fetched.error}
    : yield call(sagaFetch, 'post', '/api/profile/media', {data: {profileId, medias}})
  if (error) {
    // The photos may have been stored anyway. If there were too many, the pro must see those that were added elsewhere.
    const changes = {isListOutdated: true, ...(!fetched.error && {profileInList: {id: profileId, medias: current}})}
    yield put({type: UPDATE_PROFILE_MEDIA.FAILURE, error, changes, profileId})
    // If the session has ended, signing in comes first, so the editor is not reopened.
    yield call(showErrorSoon, error, isSessionOver(error) ? undefined : payload.onErrorClosed)
    return
  }
  const earlier = [...(unconfirmed.get(String(profileId))?.outdated ?? []), keyOfMedias(current)]
  unconfirmed.set(String(profileId), {medias, outdated: earlier.filter(key => key !== keyOfMedias(medias))})
  // Shown at once, even if the re-fetch is slow.
  yield put({type: UPDATE_PROFILE_MEDIA.SUCCESS, changes: {profileInList: {id: profileId, medias}}, profileId})
  payload.onSuccessCallback?.()
}

/** Re-fetches the photos after a save. The reply is ignored if more photos have been saved meanwhile. */
function* refetchMedias(unconfirmed: Unconfirmed, {profileId}: SavedAction): SagaIterator<void> {
  const {fetched}: {fetched?: {medias?: ProMedia[]}} = yield race({
    fetched: call(fetchMedias, profileId, unconfirmed),
    nextSave: take(
      (action: {type: string; profileId?: unknown}) =>
        action.type === UPDATE_PROFILE_MEDIA.SUCCESS && action.profileId === profileId,
    ),
  })
  if (fetched?.medias) yield put(updateProfileInList({id: profileId, medias: fetched.medias}))
}

/** Saves the changes to one profile one after another, and those to different profiles in parallel. */
export function* watchMedias(): SagaIterator<void> {
  const unconfirmed: Unconfirmed = new Map()
  const lastSaves = new Map<string, Task>()
  yield takeEvery(UPDATE_PROFILE_MEDIA.SUCCESS, guard(refetchMedias), unconfirmed)
  while (true) {
    const action: MediaAction = yield take(UPDATE_PROFILE_MEDIA.REQUEST)
    const key = String(action.data.profileId)
    const previous = lastSaves.get(key)
    lastSaves.set(
      key,
      yield fork(
        guard(function* (): SagaIterator<void> {
          if (previous) yield join(previous)
          yield call(saveMedias, action, unconfirmed)
        }),
      ),
    )
  }
}
