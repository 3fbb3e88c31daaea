import type {SagaIterator} from 'redux-saga'
import {call, put, race, select, take} from 'redux-saga/effects'
import {
  CHANGE_PROFILE_LANGUAGE,
  CREATE_LICENSE,
  DELETE_LICENSE,
  FETCH_PROFILE,
  isUnanswered,
  lookFirst,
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
import {LEARN_PROFILE} from '../actions'
import {isSameItem, itemOf} from '../edit/price-list/priceItem'
import type {ProfileId, ProfileLicense, SupplierItem, SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {
  changesOfList,
  getProfileState,
  hideLoading,
  newsForList,
  profilePath,
  readVersion,
  showErrorSoon,
} from './requests'
import type {ProfileOutcome} from './requests'

type Fields = Record<string, unknown>
type Profile = Partial<SupplierProfile>

/** What a profile holds several of, each saved by itself. */
type Part = Pick<SupplierItem, 'id'> & Partial<Pick<SupplierItem, 'subject'> & Pick<ProfileLicense, 'attachments'>>
type PartList = 'supplierItems' | 'profileLicenses'

const partsOf = (profile: Profile | undefined, list: PartList): readonly Part[] => profile?.[list] ?? []
/** Tells a part from the others as long as its id is not known: a price item's words, a licence's picture. */
const nameOf = ({subject, attachments}: Part) => subject ?? attachments?.[0]

/** The latest of these names that the open profile does not know yet. */
const findNew = (list: PartList, profile: Profile | undefined, known: Profile, names: readonly unknown[]) =>
  partsOf(profile, list)
    .filter(part => names.includes(nameOf(part)) && partsOf(known, list).every(({id}) => id !== part.id))
    .at(-1)

const licencePath = (id: ProfileId, rest = '') => profilePath('license', `/${encodeURIComponent(id)}${rest}`)
const itemPath = (id: ProfileId) => profilePath('item', `/${encodeURIComponent(id)}`)

const UNREAD = 'unread '
let unreadParts = 0
/** In place of the id of a part that was added while the profile could not be read again. */
const unreadId = () => `${UNREAD}${++unreadParts}`

/** The back end's own id of a part. */
function* findId(list: PartList, id: ProfileId): SagaIterator<{id: ProfileId; error?: ErrorRecord}> {
  if (!String(id).startsWith(UNREAD)) return {id}
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {profile, error}: ProfileOutcome = yield call(readVersion, profileDetail.id ?? '', profileLocaleId)
  const names = partsOf(profileDetail, list)
    .filter(part => part.id === id)
    .map(nameOf)
  return {id: findNew(list, profile, profileDetail, names)?.id ?? id, error}
}

/** Sends a change of one part to the address that its id gives. */
function* change(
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
  /** Under which it was sent so far, the first one first. */
  names: readonly unknown[]
  /** For one that has arrived before: gives it the words that were typed since, if there are any. */
  correct: (part: Part) => SagaIterator<Outcome>
}

/** Adds a part to the open profile. One that was sent before without an answer is looked for, and corrected where it has arrived. */
function* add({list, path, data, names, correct}: Addition): SagaIterator<Outcome> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)

  function* findArrived(): SagaIterator<Outcome | undefined> {
    const {profile, error}: ProfileOutcome = yield call(readVersion, profileDetail.id ?? '', profileLocaleId)
    if (error) return {error}
    const part = findNew(list, profile, profileDetail, names)
    return part && (yield call(correct, part))
  }
  return yield call(lookFirst, `${path} ${String(names[0])}`, () => sagaFetch('post', path, {data}), findArrived)
}

/** Deletes a part of the open profile. Without an answer, or after a refusal, the profile itself tells whether it has gone. */
function* remove(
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
    lookFirst,
    `delete ${pathOf(id)}`,
    () => sagaFetch('post', pathOf(id), {data}),
    findGone,
  )
  if (!outcome.error || isUnanswered(outcome.error)) return outcome
  const gone: Outcome | undefined = yield call(findGone)
  return gone && !gone.error ? {} : outcome
}

/** The open profile after a part of it has changed. When it can't be read again, the change is laid over it. */
function* refreshed(withChange: (profile: Profile) => Profile): SagaIterator<ProfileChanges> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  if (profileDetail.id === undefined) return {}
  const {profile: read}: ProfileOutcome = yield call(readVersion, profileDetail.id, profileLocaleId)
  const profile = read ?? {...profileDetail, ...withChange(profileDetail)}
  return {profileDetail: profile, ...(yield call(newsForList, profile))}
}

/** Reads the open profile anew, and says nothing where that fails. What changes meanwhile brings its own reading. */
export function* lookAgain(): SagaIterator<void> {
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
    yield put({type: LEARN_PROFILE, changes: {profileDetail: read.profile, ...(yield call(newsForList, read.profile))}})
}

type ChangeLicenses = (licenses: ProfileLicense[]) => ProfileLicense[]
const refreshedLicenses = (withChange: ChangeLicenses) =>
  refreshed(({profileLicenses}) => ({profileLicenses: withChange(profileLicenses ?? [])}))

function* endLicense(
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

type LicenseWords = Pick<ProfileLicense, 'attachments' | 'licenseName'>

export function* addLicense({profileId, data, payload}: ReturnType<typeof createLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const words = data as unknown as LicenseWords
  const sent = {...data, localeId}
  const outcome: Outcome = yield call(add, {
    list: 'profileLicenses',
    path: profilePath(profileId, '/license'),
    data: sent,
    names: [words.attachments[0]],
    *correct(license) {
      if ((license as ProfileLicense).licenseName === words.licenseName) return {}
      return yield call(sagaFetch, 'post', licencePath(license.id), {data: sent})
    },
  })
  yield call(endLicense, CREATE_LICENSE, outcome, licenses => [...licenses, {...words, id: unreadId()}], payload)
}

export function* renameLicense({licenseId, data, payload}: ReturnType<typeof updateLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const outcome: Outcome = yield call(change, 'profileLicenses', licenseId, licencePath, {...data, localeId})
  const {attachments, licenseName} = data as unknown as LicenseWords
  const withChange: ChangeLicenses = licenses =>
    licenses.map(license => (license.id === licenseId ? {...license, attachments, licenseName} : license))
  yield call(endLicense, UPDATE_LICENSE, outcome, withChange, payload)
}

export function* removeLicense({licenseId, payload}: ReturnType<typeof deleteLicense>): SagaIterator<void> {
  if (payload?.showLoading) yield put(triggerLoading())
  const {error}: Outcome = yield call(remove, 'profileLicenses', licenseId, id => licencePath(id, '/delete'))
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
    return yield call(data.action === 'D' ? remove : change, 'supplierItems', action.payload.itemId, itemPath, data)
  }
  return yield call(add, {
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

/** The price list after a change that the back end has agreed to. */
function withItem(items: readonly SupplierItem[], action: PriceItemAction): SupplierItem[] {
  if ('profileId' in action) return [...items, itemOf(unreadId(), action.data, items)]
  const {
    payload: {itemId},
    data,
  } = action
  return data.action === 'D'
    ? items.filter(({id}) => id !== itemId)
    : items.map(item => (item.id === itemId ? itemOf(itemId, data, items) : item))
}

/** Adds, changes or deletes; the form shows the first two's failures itself. */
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
  const changes: ProfileChanges = yield call(refreshed, ({supplierItems}) => ({
    supplierItems: withItem(supplierItems ?? [], action),
  }))
  yield call(hideLoading)
  yield put({type: entity.SUCCESS, changes})
}
