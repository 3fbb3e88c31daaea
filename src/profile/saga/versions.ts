import type {SagaIterator} from 'redux-saga'
import {call, put, select} from 'redux-saga/effects'
import {
  CHANGE_PROFILE_LANGUAGE,
  COPY_DATA_FROM_PROFILE,
  MIGRATE_PROFILE,
  sagaFetch,
  TRANSLATE_PROFILE,
  triggerError,
  triggerLoading,
} from '@/core'
import type {
  changeProfileLanguage,
  copyDataFromProfile,
  ErrorRecord,
  migrateProfile,
  Outcome,
  translateProfile,
} from '@/core'
import {BASIC_INFO_FIELDS} from '../basicInfoFields'
import {asStoredDescription} from '../description/format'
import type {ProfileFormValues} from '../formValues'
import {contentMissing} from '../migrate/texts'
import type {SupplierProfile} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {createDraft, openedProfile} from './content'
import {fetchVersion, getDisplayLocale, getProfileState, hideLoading, profilePath, refetchList} from './requests'
import type {ProfileOutcome} from './requests'

interface Translation {
  error?: ErrorRecord
  /** The translated introduction in its stored format; empty if there is nothing to save. */
  description?: string
}

function* translateDescription(targetLocale: string, content = ''): SagaIterator<Translation> {
  const {response, error}: Outcome<{output?: string}> = yield call(sagaFetch, 'post', '/api/ai/simple', {
    data: {action: 'translateProfile', input: JSON.stringify({targetLocale, content})},
  })
  return {error, description: asStoredDescription(response?.data?.output ?? '')}
}

interface Source {
  profile?: Partial<SupplierProfile>
  error?: ErrorRecord
}

/** The source of an English translation: the Chinese version, even while the English one is open. */
function* fetchChineseVersion(profileId: SupplierProfile['id']): SagaIterator<Source> {
  const {profileDetail, profileLocaleId}: SupplierProfileState = yield select(getProfileState)
  const openLocale: string = profileLocaleId || (yield select(getDisplayLocale))
  return openLocale.includes('en') ? yield call(fetchVersion, profileId, 'zh-hk') : {profile: profileDetail}
}

/** Creates the other language version. If one step fails, those before it are not undone. */
function* createVersion({
  payload: {profileId},
  data,
}: ReturnType<typeof translateProfile>): SagaIterator<ProfileOutcome> {
  const {targetLocaleId: localeId} = data
  const isToEnglish = localeId.includes('en')
  const source: Source = isToEnglish ? yield call(fetchChineseVersion, profileId) : {}
  if (source.error) return {error: source.error}
  const translation: Translation = isToEnglish
    ? yield call(translateDescription, localeId, source.profile?.description)
    : {}
  if (translation.error) return {error: translation.error}

  const creation: Outcome = yield call(sagaFetch, 'post', profilePath(profileId, '/translate'), {data})
  if (creation.error) return {error: creation.error}

  const {description} = translation
  if (description) {
    const {error}: Outcome = yield call(sagaFetch, 'post', profilePath(profileId, '/content'), {
      data: {id: profileId, description, descriptionFormat: 'JSON', fields: ['description'], localeId},
    })
    if (error) return {error}
  }
  return yield call(fetchVersion, profileId, localeId)
}

export function* translate(action: ReturnType<typeof translateProfile>): SagaIterator<void> {
  yield put(triggerLoading())
  const {profile, error}: ProfileOutcome = yield call(createVersion, action)
  if (error) {
    yield call(hideLoading)
    yield put(triggerError(error))
    // The version may have been created anyway, perhaps without its introduction.
    yield put({type: TRANSLATE_PROFILE.FAILURE, changes: {isListOutdated: true}})
    return
  }
  const opened: ProfileChanges = yield call(openedProfile, profile ?? {})
  yield call(hideLoading)
  // Updates the list at once, so that it stops offering this translation, which would overwrite later corrections.
  const profileInList = {id: profile?.id, existingLangs: profile?.existingLangs}
  yield put({
    type: TRANSLATE_PROFILE.SUCCESS,
    changes: {...opened, profileInList, isListOutdated: true, profileLocaleId: action.data.targetLocaleId},
  })
}

export function* changeLanguage({payload}: ReturnType<typeof changeProfileLanguage>): SagaIterator<void> {
  const {profileId, profileLocaleId} = payload
  yield put(triggerLoading())
  const {profile, error}: ProfileOutcome = yield call(fetchVersion, profileId, profileLocaleId)
  yield call(hideLoading)
  if (error) {
    yield put({type: CHANGE_PROFILE_LANGUAGE.FAILURE, error})
    yield put(triggerError(error))
    return
  }
  const opened: ProfileChanges = yield call(openedProfile, profile ?? {})
  yield put({type: CHANGE_PROFILE_LANGUAGE.SUCCESS, changes: {...opened, profileLocaleId}})
}

/** Copies another profile's basic information into `initialValues`, from which `useCopiedInfo` fills in the form. */
export function* copyData({
  payload: {profileId, localeId},
}: ReturnType<typeof copyDataFromProfile>): SagaIterator<void> {
  yield put(triggerLoading())
  const {profile, error}: ProfileOutcome = yield call(fetchVersion, profileId, localeId)
  yield call(hideLoading)
  if (error) {
    yield put({type: COPY_DATA_FROM_PROFILE.FAILURE})
    yield put(triggerError(error))
    return
  }
  const {initialValues: source = {}}: ProfileChanges = yield call(openedProfile, profile ?? {})
  const {initialValues: current}: SupplierProfileState = yield select(getProfileState)
  const initialValues: ProfileFormValues = {
    ...current,
    ...Object.fromEntries(BASIC_INFO_FIELDS.map(field => [field, source[field]])),
  }
  yield put({type: COPY_DATA_FROM_PROFILE.SUCCESS, changes: {initialValues}})
}

const MIGRATED_FIELDS = [
  'categories',
  'profileName',
  'description',
  'serviceDetail',
  'address',
  'openYear',
  'logoUrl',
  'serviceDistricts',
  'openTime',
  'promotionPlan',
  'profileLicenses',
  'fbUrl',
  'instagramUrl',
  'linkedinUrl',
  'website',
] as const

/** Copies the content of an old profile to the new draft. */
function* fillFrom(oldId: SupplierProfile['id'], draft: SupplierProfile): SagaIterator<ErrorRecord | undefined> {
  const localeId: string = yield select(getDisplayLocale)
  const old: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(oldId), {params: {localeId}})
  if (old.error) return old.error
  const {id, categories, profileName = old.response?.data?.profileName} = draft
  const {description, descriptionFormat} = old.response?.data ?? {}
  const merged = {
    ...old.response?.data,
    id,
    categories,
    profileName,
    status: 'DRAFT',
    description: descriptionFormat === 'JSON' ? description : asStoredDescription(description ?? ''),
    descriptionFormat: 'JSON',
    localeId,
  }
  const fields = MIGRATED_FIELDS.filter(field => merged[field])
  if (!fields.length) return undefined
  const {error}: Outcome = yield call(sagaFetch, 'post', '/api/profile', {data: {...merged, fields}})
  return error
}

const isEmptyDraft = ({description, serviceDetail, address}: SupplierProfile) =>
  !description && !serviceDetail?.length && !address

/** Creates a draft with an old profile's content. If the copying fails, the next attempt reuses the empty draft. */
export function* migrate({data, payload}: ReturnType<typeof migrateProfile>): SagaIterator<void> {
  yield put(triggerLoading())
  const {profiles: before}: SupplierProfileState = yield select(getProfileState)
  const [category] = data.categories as string[]
  const emptyDraft = before.find(
    profile => profile.status === 'DRAFT' && profile.categories?.[0] === category && isEmptyDraft(profile),
  )
  const {profile: draft, error}: ProfileOutcome = emptyDraft ? {profile: emptyDraft} : yield call(createDraft, data)
  if (error || !draft) {
    yield call(hideLoading)
    yield put({type: MIGRATE_PROFILE.FAILURE})
    yield put(triggerError(error))
    return
  }
  const fillError: ErrorRecord | undefined = yield call(fillFrom, data.copyFromProfile as SupplierProfile['id'], draft)
  const {profiles: current}: SupplierProfileState = yield select(getProfileState)
  const isListLoaded = current.length > 0
  const withDraft = isListLoaded && !emptyDraft ? [draft, ...current] : current
  const {profiles = withDraft}: ProfileChanges = isListLoaded ? yield call(refetchList) : {}
  yield call(hideLoading)
  // If no reply came, the list shows whether the content was stored.
  const isCopied = !fillError || profiles.some(profile => profile.id === draft.id && !isEmptyDraft(profile))
  yield put({type: isCopied ? MIGRATE_PROFILE.SUCCESS : MIGRATE_PROFILE.FAILURE, changes: {profiles}})
  if (isCopied) payload?.onSuccessCallback?.(draft)
  else yield put(triggerError({...fillError, errorMessage: contentMissing}))
}
