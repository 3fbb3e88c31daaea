import type {SagaIterator} from 'redux-saga'
import {call, put, race, select, take} from 'redux-saga/effects'
import {
  CHANGE_PROFILE_LANGUAGE,
  CREATE_LICENSE,
  DELETE_LICENSE,
  FETCH_PROFILE,
  isUnanswered,
  sendOnceInSaga,
  sagaFetch,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  UPDATE_LICENSE,
  UPDATE_LICENSE_SEQUENCE,
} from '@/core'
import type {
  CREATE_PRICE_ITEM,
  createLicense,
  createPriceItem,
  deleteLicense,
  deletePriceItem,
  ErrorRecord,
  Outcome,
  ProfileRequestOptions,
  updateLicense,
  updateLicenseSequence,
  updatePriceItem,
} from '@/core'
import {MERGE_PROFILE_CHANGES} from '../actions'
import {isSameItem, itemOf} from '../edit/price-list/priceItem'
import type {ProfileId, ProfileLicense, SupplierItem, SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {
  changesOfList,
  getProfileState,
  hideLoading,
  listChangesFrom,
  profilePath,
  readVersion,
  showErrorSoon,
} from './requests'
import type {ProfileOutcome} from './requests'

type Fields = Record<string, unknown>
type Profile = Partial<SupplierProfile>

/** A price item or a licence. A profile has several of them, and each is saved on its own. */
type Part = Pick<SupplierItem, 'id'> & Partial<Pick<SupplierItem, 'subject'> & Pick<ProfileLicense, 'attachments'>>
type PartList = 'supplierItems' | 'profileLicenses'

const partsOf = (profile: Profile | undefined, list: PartList): readonly Part[] => profile?.[list] ?? []
/** Identifies a part while its id is unknown: a price item by its subject, a licence by its picture. */
const nameOf = ({subject, attachments}: Part) => subject ?? attachments?.[0]

/** The latest part with one of these names that is not in the known profile. */
const findNew = (list: PartList, profile: Profile | undefined, known: Profile, names: readonly unknown[]) =>
  partsOf(profile, list)
    .filter(part => names.includes(nameOf(part)) && partsOf(known, list).every(({id}) => id !== part.id))
    .at(-1)

const licencePath = (id: ProfileId, rest = '') => profilePath('license', `/${encodeURIComponent(id)}${rest}`)
const itemPath = (id: ProfileId) => profilePath('item', `/${encodeURIComponent(id)}`)

const TEMPORARY_PREFIX = 'temporary '
let temporaryIds = 0
/** A temporary id for a part that was added when the profile could not be re-fetched. */
const tempId = () => `${TEMPORARY_PREFIX}${++temporaryIds}`

/** Finds the back end's id of a part that has only a temporary one. */
function* findId(list: PartList, id: ProfileId): SagaIterator<{id: ProfileId; error?: ErrorRecord}> {
  if (!String(id).startsWith(TEMPORARY_PREFIX)) return {id}
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {profile, error}: ProfileOutcome = yield call(readVersion, profileDetail.id ?? '', profileLocaleId)
  const names = partsOf(profileDetail, list)
    .filter(part => part.id === id)
    .map(nameOf)
  return {id: findNew(list, profile, profileDetail, names)?.id ?? id, error}
}

/** Sends a change of one part, under the back end's id. */
function* editPart(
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
  /** The names under which it has been sent so far, the first one first. */
  names: readonly unknown[]
  /** Called for a part that an earlier attempt has created. Updates it if the pro has changed it since. */
  correct: (part: Part) => SagaIterator<Outcome>
}

/** Adds a part to the open profile, or updates it if an earlier attempt that got no reply has created it. */
function* addPart({list, path, data, names, correct}: Addition): SagaIterator<Outcome> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)

  function* findArrived(): SagaIterator<Outcome | undefined> {
    const {profile, error}: ProfileOutcome = yield call(readVersion, profileDetail.id ?? '', profileLocaleId)
    if (error) return {error}
    const part = findNew(list, profile, profileDetail, names)
    return part && (yield call(correct, part))
  }
  return yield call(sendOnceInSaga, `${path} ${String(names[0])}`, () => sagaFetch('post', path, {data}), findArrived)
}

/** Deletes a part of the open profile. A refusal counts as success if the part is gone already. */
function* dropPart(
  list: PartList,
  partId: ProfileId,
  pathOf: (id: ProfileId) => string,
  data?: Fields,
): SagaIterator<Outcome> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {id, error: idError}: {id: ProfileId; error?: ErrorRecord} = yield call(findId, list, partId)
  if (idError) return {error: idError}

  function* findGone(): SagaIterator<Outcome | undefined> {
    const {profile, error}: ProfileOutcome = yield call(readVersion, profileDetail.id ?? '', profileLocaleId)
    if (error) return {error}
    return partsOf(profile, list).some(part => part.id === id) ? undefined : {}
  }
  const outcome: Outcome = yield call(
    sendOnceInSaga,
    `delete ${pathOf(id)}`,
    () => sagaFetch('post', pathOf(id), {data}),
    findGone,
  )
  if (!outcome.error || isUnanswered(outcome.error)) return outcome
  const gone: Outcome | undefined = yield call(findGone)
  return gone && !gone.error ? {} : outcome
}

/** The open profile after a part has changed. If it can't be re-fetched, the change is made to the known one. */
function* refreshedProfile(withChange: (profile: Profile) => Profile): SagaIterator<ProfileChanges> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  if (profileDetail.id === undefined) return {}
  const {profile: read}: ProfileOutcome = yield call(readVersion, profileDetail.id, profileLocaleId)
  const profile = read ?? {...profileDetail, ...withChange(profileDetail)}
  return {profileDetail: profile, ...(yield call(listChangesFrom, profile))}
}

/** Re-fetches the open profile, and ignores a failure. Stops if something else changes or loads it meanwhile. */
export function* refetchOpenProfile(): SagaIterator<void> {
  const {
    profileDetail: {id},
    profileLocaleId,
  }: SupplierProfileState = yield select(getProfileState)
  if (id === undefined) return
  const {read}: {read?: ProfileOutcome} = yield race({
    read: call(readVersion, id, profileLocaleId),
    change: take([...changesOfList, CHANGE_PROFILE_LANGUAGE.SUCCESS, FETCH_PROFILE.REQUEST]),
  })
  if (read?.profile)
    yield put({
      type: MERGE_PROFILE_CHANGES,
      changes: {profileDetail: read.profile, ...(yield call(listChangesFrom, read.profile))},
    })
}

type ChangeLicenses = (licenses: ProfileLicense[]) => ProfileLicense[]
const refreshedLicenses = (withChange: ChangeLicenses) =>
  refreshedProfile(({profileLicenses}) => ({profileLicenses: withChange(profileLicenses ?? [])}))

function* finishLicense(
  types: typeof CREATE_LICENSE | typeof UPDATE_LICENSE,
  {error}: Outcome,
  withChange: ChangeLicenses,
  {showLoading, showError, onFailureRead}: ProfileRequestOptions = {},
): SagaIterator<void> {
  if (error) {
    if (showLoading) yield put(triggerLoadingComplete())
    if (showError) yield call(showErrorSoon, error, onFailureRead)
    yield put({type: types.FAILURE, error})
    return
  }
  const changes: ProfileChanges = yield call(refreshedLicenses, withChange)
  if (showLoading) yield call(hideLoading)
  yield put({type: types.SUCCESS, changes})
}

type LicenseContent = Pick<ProfileLicense, 'attachments' | 'licenseName'>

export function* addLicense({profileId, data, payload}: ReturnType<typeof createLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const content = data as unknown as LicenseContent
  const sent = {...data, localeId}
  const outcome: Outcome = yield call(addPart, {
    list: 'profileLicenses',
    path: profilePath(profileId, '/license'),
    data: sent,
    names: [content.attachments[0]],
    *correct(license) {
      if ((license as ProfileLicense).licenseName === content.licenseName) return {}
      return yield call(sagaFetch, 'post', licencePath(license.id), {data: sent})
    },
  })
  yield call(finishLicense, CREATE_LICENSE, outcome, licenses => [...licenses, {...content, id: tempId()}], payload)
}

export function* renameLicense({licenseId, data, payload}: ReturnType<typeof updateLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const outcome: Outcome = yield call(editPart, 'profileLicenses', licenseId, licencePath, {...data, localeId})
  const {attachments, licenseName} = data as unknown as LicenseContent
  const withChange: ChangeLicenses = licenses =>
    licenses.map(license => (license.id === licenseId ? {...license, attachments, licenseName} : license))
  yield call(finishLicense, UPDATE_LICENSE, outcome, withChange, payload)
}

export function* removeLicense({licenseId, payload}: ReturnType<typeof deleteLicense>): SagaIterator<void> {
  if (payload?.showLoading) yield put(triggerLoading())
  const {error}: Outcome = yield call(dropPart, 'profileLicenses', licenseId, id => licencePath(id, '/delete'))
  const changes: ProfileChanges = error
    ? {}
    : yield call(refreshedLicenses, licenses => licenses.filter(({id}) => id !== licenseId))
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
  let error: ErrorRecord | undefined
  const ids: ProfileId[] = []
  for (const known of data.ids) {
    const found: {id: ProfileId; error?: ErrorRecord} = yield call(findId, 'profileLicenses', known)
    error ??= found.error
    ids.push(found.id)
  }
  if (!error)
    ({error} = (yield call(sagaFetch, 'post', profilePath(profileId, '/license'), {data: {...data, ids}})) as Outcome)
  const placeOf = ({id}: ProfileLicense) => data.ids.indexOf(id)
  const changes: ProfileChanges = error
    ? {}
    : yield call(refreshedLicenses, licenses => [...licenses].sort((one, next) => placeOf(one) - placeOf(next)))
  yield call(hideLoading)
  if (error) {
    yield put({type: UPDATE_LICENSE_SEQUENCE.FAILURE})
    yield put(triggerError(error))
  } else {
    yield put({type: UPDATE_LICENSE_SEQUENCE.SUCCESS, changes})
  }
}

type PriceItemAction =
  ReturnType<typeof createPriceItem> | ReturnType<typeof updatePriceItem> | ReturnType<typeof deletePriceItem>

function trackNewItem(profileId: unknown, {price, unit}: Fields) {
  UniversalTracker.mpEventTrack('Pro Package Created', {
    price: typeof price === 'number' ? price / 100 : 'nmi',
    price_unit: unit,
    profile_id: profileId,
    business_model: 'Lead',
  })
  UniversalTracker.incrementFieldMixpanel({profile_item_created: 1})
}

function* sendPriceItem(action: PriceItemAction, data: Fields): SagaIterator<Outcome> {
  if (!('profileId' in action)) {
    return yield call(data.action === 'D' ? dropPart : editPart, 'supplierItems', action.payload.itemId, itemPath, data)
  }
  return yield call(addPart, {
    list: 'supplierItems',
    path: profilePath(action.profileId, '/item'),
    data,
    names: [...action.payload.sentAs, data.subject],
    *correct(item) {
      if (isSameItem(item as SupplierItem, action.data)) return {}
      return yield call(sagaFetch, 'post', itemPath(item.id), {data: {...data, action: 'U'}})
    },
  })
}

/** The price list after a successful change, for when the profile can't be re-fetched. */
function withItem(items: readonly SupplierItem[], action: PriceItemAction): SupplierItem[] {
  if ('profileId' in action) return [...items, itemOf(tempId(), action.data, items)]
  const {
    payload: {itemId},
    data,
  } = action
  return data.action === 'D'
    ? items.filter(({id}) => id !== itemId)
    : items.map(item => (item.id === itemId ? itemOf(itemId, data, items) : item))
}

/** Adds, updates or deletes a price item. The form itself shows why an item could not be added or updated. */
export function* savePriceItem(action: PriceItemAction): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  const {entity, showLoading, showError} = action.payload as {entity: typeof CREATE_PRICE_ITEM} & ProfileRequestOptions
  if (showLoading) yield put(triggerLoading())
  const {error}: Outcome = yield call(sendPriceItem, action, {...action.data, localeId})
  if (error) {
    yield put(triggerLoadingComplete())
    if (showError) yield call(showErrorSoon, error)
    yield put({type: entity.FAILURE, error})
    return
  }
  if ('profileId' in action) trackNewItem(action.profileId, action.data)
  const changes: ProfileChanges = yield call(refreshedProfile, ({supplierItems}) => ({
    supplierItems: withItem(supplierItems ?? [], action),
  }))
  yield call(hideLoading)
  yield put({type: entity.SUCCESS, changes})
}
