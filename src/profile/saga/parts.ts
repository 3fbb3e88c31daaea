import type {SagaIterator} from 'redux-saga'
import {call, put, race, select, take} from 'redux-saga/effects'
import {CHANGE_PROFILE_LANGUAGE, FETCH_PROFILE, isUnanswered, sagaFetch, sendOnceInSaga} from '@/core'
import type {ErrorRecord, Outcome} from '@/core'
import {MERGE_PROFILE_CHANGES} from '../actions'
import type {ProfileId, ProfileLicense, SupplierItem, SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {fetchVersion, getProfileState, listChangesFrom, savedActionTypes} from './requests'
import type {ProfileOutcome} from './requests'

export type Fields = Record<string, unknown>
type Profile = Partial<SupplierProfile>

/** A licence (`licences.ts`) or a price item (`priceItems.ts`). A profile has several, and each is saved separately. */
type Part = Pick<SupplierItem, 'id'> & Partial<Pick<SupplierItem, 'subject'> & Pick<ProfileLicense, 'attachments'>>
type PartList = 'supplierItems' | 'profileLicenses'

const partsOf = (profile: Profile | undefined, list: PartList): readonly Part[] => profile?.[list] ?? []
/** Identifies a part while its id is unknown: a price item by its subject, a licence by its picture. */
const contentKeyOf = ({subject, attachments}: Part) => subject ?? attachments?.[0]

/** The latest part with one of these content keys that the fetched profile has, but not the previous one. */
const findNew = (list: PartList, fetched: Profile | undefined, previous: Profile, contentKeys: readonly unknown[]) =>
  partsOf(fetched, list)
    .filter(part => contentKeys.includes(contentKeyOf(part)) && partsOf(previous, list).every(({id}) => id !== part.id))
    .at(-1)

const TEMPORARY_PREFIX = 'temporary '
let temporaryIds = 0
/** An id for a part that was added when the profile could not be re-fetched. */
export const newTemporaryId = () => `${TEMPORARY_PREFIX}${++temporaryIds}`

/** Finds the back end's id of a part that has only a temporary one. */
export function* findId(list: PartList, id: ProfileId): SagaIterator<{id: ProfileId; error?: ErrorRecord}> {
  if (!String(id).startsWith(TEMPORARY_PREFIX)) return {id}
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {profile, error}: ProfileOutcome = yield call(fetchVersion, profileDetail.id ?? '', profileLocaleId)
  const contentKeys = partsOf(profileDetail, list)
    .filter(part => part.id === id)
    .map(contentKeyOf)
  return {id: findNew(list, profile, profileDetail, contentKeys)?.id ?? id, error}
}

/** Sends a change of one part, under the back end's id. */
export function* editPart(
  list: PartList,
  partId: ProfileId,
  pathOf: (id: ProfileId) => string,
  data?: Fields,
): SagaIterator<Outcome> {
  const {id, error}: {id: ProfileId; error?: ErrorRecord} = yield call(findId, list, partId)
  return error ? {error} : yield call(sagaFetch, 'post', pathOf(id), {data})
}

interface Addition {
  list: PartList
  path: string
  data: Fields
  /** See `contentKeyOf`. If the pro has changed the part between attempts, there is one for each, the oldest first. */
  contentKeys: readonly unknown[]
  /** Called for a part that an earlier attempt has created. Updates it if the pro has changed it since. */
  correct: (part: Part) => SagaIterator<Outcome>
}

/** Adds a part to the open profile, or updates it if an earlier attempt that got no reply has created it. */
export function* addPart({list, path, data, contentKeys, correct}: Addition): SagaIterator<Outcome> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)

  function* findArrived(): SagaIterator<Outcome | undefined> {
    const {profile, error}: ProfileOutcome = yield call(fetchVersion, profileDetail.id ?? '', profileLocaleId)
    if (error) return {error}
    const part = findNew(list, profile, profileDetail, contentKeys)
    return part && (yield call(correct, part))
  }
  const key = `${path} ${String(contentKeys[0])}`
  return yield call(sendOnceInSaga, key, () => sagaFetch('post', path, {data}), findArrived)
}

/** Deletes a part of the open profile. A refusal counts as success if the part is gone already. */
export function* deletePart(
  list: PartList,
  partId: ProfileId,
  pathOf: (id: ProfileId) => string,
  data?: Fields,
): SagaIterator<Outcome> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {id, error: idError}: {id: ProfileId; error?: ErrorRecord} = yield call(findId, list, partId)
  if (idError) return {error: idError}

  /** An empty outcome if the part is gone; undefined if it still exists. */
  function* checkGone(): SagaIterator<Outcome | undefined> {
    const {profile, error}: ProfileOutcome = yield call(fetchVersion, profileDetail.id ?? '', profileLocaleId)
    if (error) return {error}
    return partsOf(profile, list).some(part => part.id === id) ? undefined : {}
  }
  const outcome: Outcome = yield call(
    sendOnceInSaga,
    `delete ${pathOf(id)}`,
    () => sagaFetch('post', pathOf(id), {data}),
    checkGone,
  )
  if (!outcome.error || isUnanswered(outcome.error)) return outcome
  const gone: Outcome | undefined = yield call(checkGone)
  return gone && !gone.error ? {} : outcome
}

/** Re-fetches the open profile after a part was saved. If that fails, the profile in the store is changed instead. */
export function* fetchChangedProfile(withChange: (profile: Profile) => Profile): SagaIterator<ProfileChanges> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  if (profileDetail.id === undefined) return {}
  const {profile: fetched}: ProfileOutcome = yield call(fetchVersion, profileDetail.id, profileLocaleId)
  const profile = fetched ?? {...profileDetail, ...withChange(profileDetail)}
  return {profileDetail: profile, ...(yield call(listChangesFrom, profile))}
}

/** Re-fetches the open profile, and ignores a failure. Stops if something else changes or loads it meanwhile. */
export function* refetchOpenProfile(): SagaIterator<void> {
  const {
    profileDetail: {id},
    profileLocaleId,
  }: SupplierProfileState = yield select(getProfileState)
  if (id === undefined) return
  const {fetched}: {fetched?: ProfileOutcome} = yield race({
    fetched: call(fetchVersion, id, profileLocaleId),
    change: take([...savedActionTypes, CHANGE_PROFILE_LANGUAGE.SUCCESS, FETCH_PROFILE.REQUEST]),
  })
  const profile = fetched?.profile
  if (!profile) return
  const changes: ProfileChanges = {profileDetail: profile, ...(yield call(listChangesFrom, profile))}
  yield put({type: MERGE_PROFILE_CHANGES, changes})
}
