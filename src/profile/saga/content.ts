import type {SagaIterator} from 'redux-saga'
import {all, call, put, select} from 'redux-saga/effects'
import {
  FETCH_PROFILE,
  getUser,
  lookFirst,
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
  getDisplayLocale,
  getProfileState,
  getRegions,
  newsForList,
  profilePath,
  readVersion,
  showErrorSoon,
} from './requests'
import type {ProfileOutcome} from './requests'

/** A profile as the forms need it: the record and their start values. */
export function* openedProfile(profile: Partial<SupplierProfile>): SagaIterator<ProfileChanges> {
  const {regions, isFetchingDistrict}: RootState['intl'] = yield select((state: RootState) => state.intl)
  // The start of the app has missed the table that tells where districts belong.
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

/** Makes a draft, unless the one that was asked for before has arrived after all. */
export function* createDraft(data: Record<string, unknown>): SagaIterator<ProfileOutcome> {
  const category = String((data.categories as string[] | undefined)?.[0])
  const localeId: string = yield select(getDisplayLocale)

  function* findDraft(): SagaIterator<Outcome<SupplierProfile> | undefined> {
    const {response, error}: Outcome<SupplierProfile[]> = yield call(sagaFetch, 'get', '/api/profile', {
      params: {localeId},
    })
    if (error) return {error}
    const {profiles}: SupplierProfileState = yield select(getProfileState)
    const arrived = (response?.data ?? []).find(
      ({id, status, categories, profileName}) =>
        status === 'DRAFT' &&
        categories?.[0] === category &&
        profiles.every(known => known.id !== id) &&
        // A copy has its name from the start.
        (!profileName || data.copyFromProfile !== undefined),
    )
    return arrived && {response: {data: arrived}}
  }
  const {response, error}: Outcome<SupplierProfile> = yield call(
    lookFirst,
    `/api/profile ${category}`,
    () => sagaFetch('post', '/api/profile', {data: {...data, localeId}}),
    findDraft,
  )
  return {profile: response?.data, error}
}

/** The saved fields over the open profile, for when it cannot be read again; with what the back end makes of them for the page. */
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

/** Nobody means the blanks around a text, or a line of nothing else. */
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

/** The one save of a profile's content. Without an id it creates the profile. */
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
    // It may have arrived all the same.
    yield put({type: UPDATE_PROFILE.FAILURE, changes: {isListOutdated: true}})
    yield call(showErrorSoon, error, payload?.onFailureRead)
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
  // Whatever was edited before may have been in another language.
  return {changes: {...changes, isListOutdated: true, profileLocaleId: yield select(getDisplayLocale)}}
}

/** Others may have been added elsewhere since the plans were shown to whoever changed them: only that change is made. */
function* saveContent(
  content: Record<string, unknown>,
  planChange?: PlanChange,
): SagaIterator<{error?: ErrorRecord; changes?: ProfileChanges}> {
  const id = content.id as SupplierProfile['id']
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  let data = content
  if (planChange) {
    const {profile: now, error}: ProfileOutcome = yield call(readVersion, id, localeId)
    if (error) return {error}
    data = trimmed({
      ...content,
      promotionPlan: withPlanChange(now ? (now.promotionPlan ?? []) : planChange.former, planChange),
    })
  }
  const {error}: Outcome = yield call(sagaFetch, 'post', profilePath(id, '/content'), {data: {...data, localeId}})
  if (error) return {error}
  const {profile}: ProfileOutcome = yield call(readVersion, id, localeId)
  const saved: Partial<SupplierProfile> = profile ?? (yield call(withSaved, data))
  const changes: ProfileChanges = yield call(openedProfile, saved)
  return {changes: {...changes, ...(yield call(newsForList, saved))}}
}

interface SubmissionPart {
  path: string
  data: object
  /** Whether the profile shows that it arrived. */
  isDoneIn: (profile: SupplierProfile) => boolean
}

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

/** Sends what the profile does not show yet: an earlier try may have arrived in part, or without an answer. */
function* sendMissing(payload: ReturnType<typeof submitProfile>['payload']): SagaIterator<Outcome> {
  const {profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const {profile, error}: ProfileOutcome = yield call(readVersion, payload.profileId, profileLocaleId)
  if (error) return {error}
  const missing = submissionOf(payload).filter(({isDoneIn}) => !profile || !isDoneIn(profile))
  const outcomes: Outcome[] = yield all(missing.map(({path, data}) => call(sagaFetch, 'post', path, {data})))
  return outcomes.find(outcome => outcome.error) ?? {}
}

/** Hands a finished profile in. What was sent is not taken back when another part of it fails. */
export function* submit({payload}: ReturnType<typeof submitProfile>): SagaIterator<void> {
  const {error}: Outcome = yield call(sendMissing, payload)
  if (error) {
    yield put({type: SUBMIT_PROFILE.FAILURE, error})
    return
  }
  yield put({type: SUBMIT_PROFILE.SUCCESS, changes: {isListOutdated: true}})
  const {hasUserSetupProfile}: SignedInUser = yield select(getUser)
  // The leads open to whoever has a profile.
  if (!hasUserSetupProfile) yield put(revalidateToken({hasUserSetupProfile: true}))
}
