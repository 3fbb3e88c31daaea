import type {SagaIterator} from 'redux-saga'
import {all, call, put, select} from 'redux-saga/effects'
import {
  FETCH_PROFILE,
  getUser,
  sendOnceInSaga,
  revalidateToken,
  sagaFetch,
  SUBMIT_PROFILE,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UPDATE_PROFILE,
} from '@/core'
import type {ErrorRecord, fetchProfile, Outcome, RootState, SignedInUser, submitProfile, updateProfile} from '@/core'
import {fetchDistrict} from '@/intl'
import {clock} from '@/platform/clock'
import {mapSavedDistrictLabels} from '../form/districts/districtValues'
import {handleInitialValue} from '../formValues'
import {withPlanChange} from '../listChange'
import type {PlanChange} from '../listChange'
import type {SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {
  fetchVersion,
  getDisplayLocale,
  getProfileState,
  getRegions,
  listChangesFrom,
  profilePath,
  showErrorSoon,
} from './requests'
import type {ProfileOutcome} from './requests'

/** What the forms need from a profile that has been fetched: the record and their initial values. */
export function* openedProfile(profile: Partial<SupplierProfile>): SagaIterator<ProfileChanges> {
  const {regions, isFetchingDistrict}: RootState['intl'] = yield select((state: RootState) => state.intl)
  // The region table failed to load when the app started, and the districts need it.
  if (!isFetchingDistrict && !Object.keys(regions).length) yield put(fetchDistrict())
  const initialValues = handleInitialValue(profile, regions)
  return {profileDetail: profile, initialValues}
}

export function* loadProfile({payload: {profileId}, params}: ReturnType<typeof fetchProfile>): SagaIterator<void> {
  const {response, error}: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(profileId), {params})
  if (error) {
    yield put({type: FETCH_PROFILE.FAILURE})
    yield put(triggerError(error))
    return
  }
  const changes: ProfileChanges = yield call(openedProfile, response?.data ?? {})
  yield put({type: FETCH_PROFILE.SUCCESS, changes})
}

/** Creates a draft, unless an earlier request that got no reply has created it after all. */
export function* createDraft(data: Record<string, unknown>): SagaIterator<ProfileOutcome> {
  const category = String((data.categories as string[] | undefined)?.[0])
  const localeId: string = yield select(getDisplayLocale)

  function* findDraft(): SagaIterator<Outcome<SupplierProfile> | undefined> {
    const {response, error}: Outcome<SupplierProfile[]> = yield call(sagaFetch, 'get', '/api/profile', {
      params: {localeId},
    })
    if (error) return {error}
    const {profiles}: SupplierProfileState = yield select(getProfileState)
    const draft = (response?.data ?? []).find(
      ({id, status, categories, profileName}) =>
        status === 'DRAFT' &&
        categories?.[0] === category &&
        profiles.every(listed => listed.id !== id) &&
        // A new draft has no name, unless it is a copy.
        (!profileName || data.copyFromProfile !== undefined),
    )
    return draft && {response: {data: draft}}
  }
  const {response, error}: Outcome<SupplierProfile> = yield call(
    sendOnceInSaga,
    `/api/profile ${category}`,
    () => sagaFetch('post', '/api/profile', {data: {...data, localeId}}),
    findDraft,
  )
  return {profile: response?.data, error}
}

/** The open profile with the saved fields and what the back end derives from them, for when it can't be re-fetched. */
function* withSaved(data: Record<string, unknown>): SagaIterator<Partial<SupplierProfile>> {
  const {profileDetail}: SupplierProfileState = yield select(getProfileState)
  const regions: RootState['intl']['regions'] = yield select(getRegions)
  const fields = (data.fields ?? []) as string[]
  const saved: Partial<SupplierProfile> = Object.fromEntries(fields.map(field => [field, data[field]]))
  const {description, districts, serviceDistricts, openYear} = saved
  return {
    ...profileDetail,
    ...saved,
    ...(description !== undefined && {descriptionFormat: 'JSON'}),
    ...(districts && {districtNames: mapSavedDistrictLabels(regions, districts)}),
    ...(serviceDistricts && {serviceDistrictNames: mapSavedDistrictLabels(regions, serviceDistricts)}),
    ...(openYear && {businessYears: new Date(clock.now()).getFullYear() - Number(openYear)}),
  }
}

/** Trims every text in a value, and removes blank ones from its lists. */
function trimmed<Value>(value: Value): Value {
  const trim = (part: unknown): unknown => {
    if (typeof part === 'string') return part.trim()
    if (Array.isArray(part)) return part.map(trim).filter(item => item !== '')
    return part && typeof part === 'object'
      ? Object.fromEntries(Object.entries(part).map(([name, inner]) => [name, trim(inner)]))
      : part
  }
  return trim(value) as Value
}

/** Saves a profile's content. Without an id it creates the profile. */
export function* saveProfile({data: typed, payload}: ReturnType<typeof updateProfile>): SagaIterator<void> {
  const data = trimmed(typed)
  const id = data.id as SupplierProfile['id'] | null | undefined
  yield put(triggerLoading())
  const {error, changes}: {error?: ErrorRecord; changes: ProfileChanges} = yield call(
    id === undefined || id === null ? saveNew : saveContent,
    data,
    payload?.planChange as PlanChange | undefined,
  )
  if (error) {
    yield put(triggerLoadingComplete())
    // The profile may have been stored anyway.
    yield put({type: UPDATE_PROFILE.FAILURE, changes: {isListOutdated: true}})
    yield call(showErrorSoon, error, payload?.onErrorClosed)
    return
  }
  yield put({type: UPDATE_PROFILE.SUCCESS, changes})
  yield put(triggerLoadingComplete())
  payload?.onSuccessCallback?.()
}

function* saveNew(data: Record<string, unknown>): SagaIterator<{error?: ErrorRecord; changes?: ProfileChanges}> {
  const {profile, error}: ProfileOutcome = yield call(createDraft, data)
  if (error) return {error}
  const changes: ProfileChanges = yield call(openedProfile, profile ?? {})
  // The profile that was open before may have been in another language.
  return {changes: {...changes, isListOutdated: true, profileLocaleId: yield select(getDisplayLocale)}}
}

/**
 * Saves an existing profile. A change of promotion plans is applied to the plans that the back end has now, since some
 * may have been added elsewhere.
 */
function* saveContent(
  content: Record<string, unknown>,
  planChange?: PlanChange,
): SagaIterator<{error?: ErrorRecord; changes?: ProfileChanges}> {
  const id = content.id as SupplierProfile['id']
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  let data = content
  if (planChange) {
    const {profile: current, error}: ProfileOutcome = yield call(fetchVersion, id, localeId)
    if (error) return {error}
    const currentPlans = current ? (current.promotionPlan ?? []) : planChange.former
    data = trimmed({...content, promotionPlan: withPlanChange(currentPlans, planChange)})
  }
  const {error}: Outcome = yield call(sagaFetch, 'post', profilePath(id, '/content'), {data: {...data, localeId}})
  if (error) return {error}
  const {profile}: ProfileOutcome = yield call(fetchVersion, id, localeId)
  const saved: Partial<SupplierProfile> = profile ?? (yield call(withSaved, data))
  const changes: ProfileChanges = yield call(openedProfile, saved)
  return {changes: {...changes, ...(yield call(listChangesFrom, saved))}}
}

interface SubmissionPart {
  path: string
  data: object
  /** Whether the profile shows that this part has arrived. */
  isDoneIn: (profile: SupplierProfile) => boolean
}

/** What is sent to submit a draft. Without a contract there is no review: it becomes an unpublished profile. */
const submissionOf = ({
  profileId,
  autoList,
  createContract,
}: ReturnType<typeof submitProfile>['payload']): SubmissionPart[] => [
  {
    path: '/api/event',
    data: {code: 'readtc', data: {profileId, tcType: 'PROL'}},
    isDoneIn: ({readProListingTC}) => readProListingTC === true,
  },
  ...(createContract
    ? [
        {
          path: '/api/profile/submitReview',
          data: {id: profileId, status: autoList ? 'ON' : 'READY_ON'},
          isDoneIn: ({status}: SupplierProfile) => status === 'READY_REVIEW' || status === 'READY_ON',
        },
        {
          path: profilePath(profileId, '/contract/apply'),
          data: {tier: 'FREE', type: 'PROL'},
          isDoneIn: ({prolistingContract}: SupplierProfile) => Boolean(prolistingContract),
        },
      ]
    : [{path: '/api/profile/off', data: {id: profileId}, isDoneIn: ({status}: SupplierProfile) => status === 'OFF'}]),
]

/** Sends the parts that the profile does not show yet: an earlier attempt may have been stored, at least in part. */
function* sendMissing(payload: ReturnType<typeof submitProfile>['payload']): SagaIterator<Outcome> {
  const {profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {profile, error}: ProfileOutcome = yield call(fetchVersion, payload.profileId, profileLocaleId)
  if (error) return {error}
  const missing = submissionOf(payload).filter(({isDoneIn}) => !profile || !isDoneIn(profile))
  const outcomes: Outcome[] = yield all(missing.map(({path, data}) => call(sagaFetch, 'post', path, {data})))
  return outcomes.find(outcome => outcome.error) ?? {}
}

/** Submits a finished profile. If one part fails, the others are not undone. */
export function* submit({payload}: ReturnType<typeof submitProfile>): SagaIterator<void> {
  const {error}: Outcome = yield call(sendMissing, payload)
  if (error) {
    yield put({type: SUBMIT_PROFILE.FAILURE, error})
    return
  }
  yield put({type: SUBMIT_PROFILE.SUCCESS, changes: {isListOutdated: true}})
  const {hasUserSetupProfile}: SignedInUser = yield select(getUser)
  // The leads are open only to pros with a profile.
  if (!hasUserSetupProfile) yield put(revalidateToken({hasUserSetupProfile: true}))
}
