import type {SagaIterator, Task} from 'redux-saga'
import {call, cancel, fork, put, select, take} from 'redux-saga/effects'
import {
  CREATE_LICENSE, DELETE_LICENSE, guard, isGone, lookFirst, sagaFetch, triggerError, triggerLoading,
  triggerLoadingComplete, UniversalTracker, UPDATE_LICENSE, UPDATE_LICENSE_SEQUENCE, UPDATE_PROFILE_MEDIA,
} from '@/core'
import type {
  createLicense, createPriceItem, deleteLicense, deletePriceItem, Outcome, ProfileRequestOptions, updateLicense,
  updateLicenseSequence, updatePriceItem, updateProfileMedias,
 CREATE_PRICE_ITEM} from '@/core'
import type {ProfileLicense, ProMedia, SupplierItem, SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {getProfileState, hideLoading, profilePath, readVersion, showErrorSoon, updateItemInProfiles} from './requests'
import type {ProfileOutcome} from './requests'

type Fields = Record<string, unknown>

/** The open profile after a part of it has changed; as it was when it cannot be read. */
function* refreshed(): SagaIterator<ProfileChanges> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  if (profileDetail.id === undefined) return {}
  const {profile}: ProfileOutcome = yield call(readVersion, profileDetail.id, profileLocaleId)
  return profile ? {profileDetail: profile, profiles: yield call(updateItemInProfiles, profile)} : {profileDetail}
}

/** Adds to the open profile or deletes from it. Without an answer the profile itself tells what became of it. */
function* changeOnce(path: string, data: Fields | undefined, isDoneIn: (profile: SupplierProfile) => boolean): SagaIterator<Outcome> {
  const {profileDetail: {id = ''}, profileLocaleId}: SupplierProfileState = yield select(getProfileState)

  function* findChange(): SagaIterator<Outcome | undefined> {
    const {profile, error}: ProfileOutcome = yield call(readVersion, id, profileLocaleId)
    if (error) return {error}
    return profile && isDoneIn(profile) ? {} : undefined
  }
  return yield call(lookFirst, JSON.stringify([path, data]), () => sagaFetch('post', path, {data}), findChange)
}

const isNewIn = <Part extends {id: unknown}>(known: readonly Part[] | null | undefined, part: Part) =>
  !known?.some(({id}) => id === part.id)

function* endLicense(
  types: typeof CREATE_LICENSE | typeof UPDATE_LICENSE,
  {error}: Outcome,
  {showLoading, showError, onFailureRead}: ProfileRequestOptions = {},
): SagaIterator<void> {
  if (error) {
    if (showLoading) yield put(triggerLoadingComplete())
    if (showError) yield call(showErrorSoon, error, onFailureRead)
    yield put({type: types.FAILURE, error})
    return
  }
  const changes: ProfileChanges = yield call(refreshed)
  if (showLoading) yield call(hideLoading)
  yield put({type: types.SUCCESS, changes})
}

export function* addLicense({profileId, data, payload}: ReturnType<typeof createLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId, profileDetail}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const [picture] = data.attachments as string[]
  const outcome: Outcome = yield call(
    changeOnce,
    profilePath(profileId, '/license'),
    {...data, localeId},
    ({profileLicenses}: SupplierProfile) =>
      profileLicenses?.some(
        (license: ProfileLicense) => license.attachments?.[0] === picture && isNewIn(profileDetail.profileLicenses, license),
      ) ?? false,
  )
  yield call(endLicense, CREATE_LICENSE, outcome, payload)
}

export function* renameLicense({licenseId, data, payload}: ReturnType<typeof updateLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const outcome: Outcome = yield call(sagaFetch, 'post', profilePath('license', `/${encodeURIComponent(licenseId)}`), {
    data: {...data, localeId},
  })
  yield call(endLicense, UPDATE_LICENSE, outcome, payload)
}

export function* removeLicense({licenseId, payload}: ReturnType<typeof deleteLicense>): SagaIterator<void> {
  if (payload?.showLoading) yield put(triggerLoading())
  const path = profilePath('license', `/${encodeURIComponent(licenseId)}/delete`)
  const outcome: Outcome = yield call(changeOnce, path, undefined, ({profileLicenses}: SupplierProfile) =>
    !profileLicenses?.some(({id}) => id === licenseId))
  const error = isGone(outcome.error) ? undefined : outcome.error
  const changes: ProfileChanges = error ? {} : yield call(refreshed)
  if (payload?.showLoading) yield call(hideLoading)
  if (error) {
    yield put(triggerError(error))
    yield put({type: DELETE_LICENSE.FAILURE})
  } else {
    yield put({type: DELETE_LICENSE.SUCCESS, changes})
  }
}

export function* sortLicenses({profileId, data}: ReturnType<typeof updateLicenseSequence>): SagaIterator<void> {
  yield put(triggerLoading())
  const {error}: Outcome = yield call(sagaFetch, 'post', profilePath(profileId, '/license'), {data})
  const changes: ProfileChanges = error ? {} : yield call(refreshed)
  yield call(hideLoading)
  if (error) {
    yield put({type: UPDATE_LICENSE_SEQUENCE.FAILURE})
    yield put(triggerError(error))
  } else {
    yield put({type: UPDATE_LICENSE_SEQUENCE.SUCCESS, changes})
  }
}

type PriceItemAction = ReturnType<typeof createPriceItem> | ReturnType<typeof updatePriceItem> | ReturnType<typeof deletePriceItem>

function trackNewItem(profileId: unknown, {price, unit}: Fields) {
  UniversalTracker.mpEventTrack('Pro Package Created', {
    price: typeof price === 'number' ? price / 100 : 'nmi',
    price_unit: unit,
    profile_id: profileId,
    business_model: 'Lead',
  })
  UniversalTracker.incrementFieldMixpanel({profile_item_created: 1})
}

/** Adds, changes or deletes; the form shows the first two's failures itself. */
export function* savePriceItem(action: PriceItemAction): SagaIterator<void> {
  const {profileLocaleId: localeId, profileDetail}: SupplierProfileState = yield select(getProfileState)
  const {entity, showLoading, showError} = action.payload as {entity: typeof CREATE_PRICE_ITEM} & ProfileRequestOptions
  const data: Fields = {...action.data, localeId}
  if (showLoading) yield put(triggerLoading())
  let outcome: Outcome
  if ('profileId' in action) {
    outcome = yield call(changeOnce, profilePath(action.profileId, '/item'), data, ({supplierItems}: SupplierProfile) =>
      supplierItems?.some(
        (item: SupplierItem) => item.subject === data.subject && isNewIn(profileDetail.supplierItems, item),
      ) ?? false)
  } else {
    const {itemId} = action.payload
    const path = profilePath('item', `/${encodeURIComponent(itemId)}`)
    outcome = data.action === 'D'
      ? yield call(changeOnce, path, data, ({supplierItems}: SupplierProfile) => !supplierItems?.some(({id}) => id === itemId))
      : yield call(sagaFetch, 'post', path, {data})
  }
  const isDeleted = data.action === 'D' && isGone(outcome.error)
  const error = isDeleted ? undefined : outcome.error
  if (error) {
    yield put(triggerLoadingComplete())
    if (showError) yield call(showErrorSoon, error)
    yield put({type: entity.FAILURE, error})
    return
  }
  if ('profileId' in action) trackNewItem(action.profileId, data)
  const changes: ProfileChanges = yield call(refreshed)
  yield call(hideLoading)
  yield put({type: entity.SUCCESS, changes})
}

type MediaAction = ReturnType<typeof updateProfileMedias>

/** The same media in the open profile and in the list, whatever language it shows. */
function* withMedias(profileId: SupplierProfile['id'], medias: ProMedia[]): SagaIterator<ProfileChanges> {
  const {profileDetail, profiles}: SupplierProfileState = yield select(getProfileState)
  return {
    ...(profileDetail.id === profileId && {profileDetail: {...profileDetail, medias}}),
    profiles: profiles.map(profile => (profile.id === profileId ? {...profile, medias} : profile)),
  }
}

export function* saveMedias({payload, data}: MediaAction): SagaIterator<void> {
  const {profileId} = data
  const {error}: Outcome = yield call(sagaFetch, 'post', '/api/profile/media', {data})
  if (error) {
    yield put({type: UPDATE_PROFILE_MEDIA.FAILURE, error, profileId})
    yield call(showErrorSoon, error)
    return
  }
  const {response}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(profileId))
  const medias = response?.data?.medias ?? (data.medias as ProMedia[])
  payload.onSuccessCallback?.()
  const changes: ProfileChanges = yield call(withMedias, profileId, medias)
  yield put({type: UPDATE_PROFILE_MEDIA.SUCCESS, changes, profileId})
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
