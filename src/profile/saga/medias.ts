import type {SagaIterator, Task} from 'redux-saga'
import {call, fork, join, put, race, select, take, takeEvery} from 'redux-saga/effects'
import {guard, isSessionOver, sagaFetch, UPDATE_PROFILE_MEDIA} from '@/core'
import type {Action, ErrorRecord, Outcome, updateProfileMedias} from '@/core'
import {learnProfile} from '../actions'
import {textOfMedias, withMediaChange} from '../listChange'
import type {MediaChange} from '../listChange'
import type {ProfileId, ProMedia, SupplierProfile} from '../requests'
import {selectMediasOf} from '../selectors'
import {profilePath, showErrorSoon} from './requests'

type MediaAction = ReturnType<typeof updateProfileMedias>
type SavedAction = Action & {profileId: ProfileId}

interface SavedMedias {
  medias: ProMedia[]
  /** What the profile held before. Some service in between may still answer with it. */
  outdated: string[]
}
/** By profile, until a reading shows what was saved. */
type Unseen = Map<string, SavedMedias>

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

/** The back end takes whole lists: the change is laid over what the profile holds now, not over what was shown. */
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
    // It may have arrived all the same. Where there is no room for all of them, one must see what has come from elsewhere.
    const changes = {isListOutdated: true, ...(!read.error && {listed: {id: profileId, medias: now}})}
    yield put({type: UPDATE_PROFILE_MEDIA.FAILURE, error, changes, profileId})
    // Signing in comes first then.
    yield call(showErrorSoon, error, isSessionOver(error) ? undefined : payload.onFailureRead)
    return
  }
  const text = textOfMedias(medias)
  const outdated = [...(unseen.get(String(profileId))?.outdated ?? []), textOfMedias(now)].filter(
    former => former !== text,
  )
  unseen.set(String(profileId), {medias, outdated})
  // Shows at once, however slow the line is.
  yield put({type: UPDATE_PROFILE_MEDIA.SUCCESS, changes: {listed: {id: profileId, medias}}, profileId})
  payload.onSuccessCallback?.()
}

/** What the back end made of the photos, unless more have been saved since. */
function* readAgain(unseen: Unseen, {profileId}: SavedAction): SagaIterator<void> {
  const {read}: {read?: {medias?: ProMedia[]}} = yield race({
    read: call(readMedias, profileId, unseen),
    change: take(
      (action: {type: string; profileId?: unknown}) =>
        action.type === UPDATE_PROFILE_MEDIA.SUCCESS && action.profileId === profileId,
    ),
  })
  if (read?.medias) yield put(learnProfile({id: profileId, medias: read.medias}))
}

/** The changes of one profile are saved one after another; other profiles save side by side. */
export function* watchMedias(): SagaIterator<void> {
  const unseen: Unseen = new Map()
  const latest = new Map<string, Task>()
  yield takeEvery(UPDATE_PROFILE_MEDIA.SUCCESS, guard(readAgain), unseen)
  while (true) {
    const action: MediaAction = yield take(UPDATE_PROFILE_MEDIA.REQUEST)
    const key = String(action.data.profileId)
    const former = latest.get(key)
    latest.set(
      key,
      yield fork(
        guard(function* (): SagaIterator<void> {
          if (former) yield join(former)
          yield call(saveMedias, action, unseen)
        }),
      ),
    )
  }
}
