import type {SagaIterator, Task} from 'redux-saga'
import {call, fork, join, put, race, select, take, takeEvery} from 'redux-saga/effects'
import {guard, isSessionOver, sagaFetch, UPDATE_PROFILE_MEDIA} from '@/core'
import type {Action, ErrorRecord, Outcome, updateProfileMedias} from '@/core'
import {updateListedProfile} from '../actions'
import {textOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia, SupplierProfile} from '../requests'
import {selectMediasOf} from '../selectors'
import {profilePath, showErrorSoon} from './requests'

type MediaAction = ReturnType<typeof updateProfileMedias>
type SavedAction = Action & {profileId: ProfileId}

interface SavedMedias {
  medias: ProMedia[]
  /** Earlier states of the list, as `textOfMedias`. A cache in front of the back end may still return them. */
  outdated: string[]
}
/** Saved photos by profile, until a re-fetch returns them. */
type Unseen = Map<string, SavedMedias>

/** Fetches a profile's photos. If the reply is missing or out of date, returns those that were saved last. */
function* readMedias(
  profileId: ProfileId,
  unseen: Unseen,
): SagaIterator<{medias?: readonly ProMedia[]; error?: ErrorRecord}> {
  const {response, error}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(profileId))
  const medias = response?.data?.medias
  const saved = unseen.get(String(profileId))
  if (!medias || !saved) return {medias: medias ?? saved?.medias, error}
  if (saved.outdated.includes(textOfMedias(medias))) return {medias: saved.medias}
  unseen.delete(String(profileId))
  return {medias}
}

/** The back end takes only whole lists, so the change is applied to the current one, not to the one that was shown. */
function* saveMedias({payload, data}: MediaAction, unseen: Unseen): SagaIterator<void> {
  const {profileId} = data
  const change = {former: payload.former ?? [], next: data.medias, tried: payload.tried} as MediaChange
  const read: {medias?: readonly ProMedia[]; error?: ErrorRecord} = yield call(readMedias, profileId, unseen)
  const known: readonly ProMedia[] | undefined = yield select(selectMediasOf(profileId))
  const now = read.medias ?? known ?? change.former
  const medias = withMediaChange(now, change)
  const {error}: Outcome = read.error
    ? read
    : yield call(sagaFetch, 'post', '/api/profile/media', {data: {profileId, medias}})
  if (error) {
    // The photos may have been stored anyway. If there were too many, the pro must see those added elsewhere.
    const changes = {isListOutdated: true, ...(!read.error && {listed: {id: profileId, medias: now}})}
    yield put({type: UPDATE_PROFILE_MEDIA.FAILURE, error, changes, profileId})
    // If the session has ended, signing in comes first, so the editor is not reopened.
    yield call(showErrorSoon, error, isSessionOver(error) ? undefined : payload.onFailureRead)
    return
  }
  const text = textOfMedias(medias)
  const outdated = [...(unseen.get(String(profileId))?.outdated ?? []), textOfMedias(now)].filter(
    earlier => earlier !== text,
  )
  unseen.set(String(profileId), {medias, outdated})
  // Shown at once, even if the re-fetch is slow.
  yield put({type: UPDATE_PROFILE_MEDIA.SUCCESS, changes: {listed: {id: profileId, medias}}, profileId})
  payload.onSuccessCallback?.()
}

/** Re-fetches the photos after a save, unless more have been saved meanwhile. */
function* refetchMedias(unseen: Unseen, {profileId}: SavedAction): SagaIterator<void> {
  const {read}: {read?: {medias?: ProMedia[]}} = yield race({
    read: call(readMedias, profileId, unseen),
    change: take(
      (action: {type: string; profileId?: unknown}) =>
        action.type === UPDATE_PROFILE_MEDIA.SUCCESS && action.profileId === profileId,
    ),
  })
  if (read?.medias) yield put(updateListedProfile({id: profileId, medias: read.medias}))
}

/** Saves the changes to one profile one after another, and those to different profiles in parallel. */
export function* watchMedias(): SagaIterator<void> {
  const unseen: Unseen = new Map()
  const latest = new Map<string, Task>()
  yield takeEvery(UPDATE_PROFILE_MEDIA.SUCCESS, guard(refetchMedias), unseen)
  while (true) {
    const action: MediaAction = yield take(UPDATE_PROFILE_MEDIA.REQUEST)
    const key = String(action.data.profileId)
    const previous = latest.get(key)
    latest.set(
      key,
      yield fork(
        guard(function* (): SagaIterator<void> {
          if (previous) yield join(previous)
          yield call(saveMedias, action, unseen)
        }),
      ),
    )
  }
}
