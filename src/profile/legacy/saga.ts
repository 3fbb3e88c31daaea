import type {SagaIterator} from 'redux-saga'
import {all, call, put, select, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  CHANGE_PROFILE_MEDIA,
  clearPhoto,
  CREATE_PROFILE,
  EDIT_PROFILE,
  FETCH_DESCRIPTION_TEMPLATE,
  FETCH_RECOMMEND_PROFILE,
  FETCH_SINGLE_PROFILE,
  fetchCMS,
  fetchProfiles,
  FETHC_PROFILE_LISTING_CATEGORIES,
  guard,
  navigationService,
  navReset,
  sagaFetch,
  SEARCH_CATEGORY,
  triggerError,
  UniversalTracker,
  UPLOAD_PROFILE_MEDIA,
  validateToken,
} from '@/core'
import type {
  changeProfileMedia,
  createProfile,
  editProfile,
  fetchDescriptionTemplate,
  fetchProfileListingCategories,
  fetchRecommendProfile,
  fetchSingleProfile,
  Outcome,
  RequestTypes,
  searchCategory,
  uploadProfileMedia,
} from '@/core'
import type {Subvertical} from '@/intl'
import {storage} from '@/platform/storage'
import type {SupplierProfile} from '../requests'
import {getProfileState, profilePath} from '../saga/requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import type {FoundSubvertical} from './fields'
import {getOccupationDisableStatus} from './formValues'

function* fail(types: RequestTypes, {error}: Outcome): SagaIterator<void> {
  yield put({type: types.FAILURE, error})
  yield put(triggerError(error))
}
const succeed = (types: RequestTypes, changes: ProfileChanges = {}) => put({type: types.SUCCESS, changes})

function* uploadMedia({attach}: ReturnType<typeof uploadProfileMedia>): SagaIterator<void> {
  const outcome: Outcome = yield call(sagaFetch, 'post', '/api/uploadfile', {attach}, undefined, true)
  if (outcome.error) return yield call(fail, UPLOAD_PROFILE_MEDIA, outcome)
  yield succeed(UPLOAD_PROFILE_MEDIA, {resultUrl: (outcome.response?.data ?? []) as string[]})
}

function* fetchPublicProfile({payload, params}: ReturnType<typeof fetchSingleProfile>): SagaIterator<void> {
  const outcome: Outcome<SupplierProfile> = yield call(sagaFetch, 'get', profilePath(payload.profileId), {params})
  if (outcome.error) return yield call(fail, FETCH_SINGLE_PROFILE, outcome)
  yield succeed(FETCH_SINGLE_PROFILE, {publicProfile: outcome.response?.data ?? {}})
}

function* createOldProfile({data, source}: ReturnType<typeof createProfile>): SagaIterator<void> {
  const outcome: Outcome<SupplierProfile> = yield call(sagaFetch, 'post', '/api/profile', {data}, undefined, true)
  if (outcome.error) return yield call(fail, CREATE_PROFILE, outcome)
  UniversalTracker.mpEventTrack('Profile Created', {profileId: outcome.response?.data?.id, business_model: 'Lead'})
  yield succeed(CREATE_PROFILE)
  yield put(clearPhoto())
  if (source === 'initialRegister') {
    UniversalTracker.logEvent('Supplier Register', 'Supplier-Register-Success', {occupation: data.occupation})
  } else if (source === 'consumerUpgrade') {
    UniversalTracker.logEvent('Supplier Register', 'Supplier-Register-Success')
    yield put(validateToken())
    void storage.set('supplierRegistered', 'true')
    yield call(navReset, {index: 1, routes: [{name: 'Supplier'}, {name: 'ProfileVerifyID'}]})
  } else {
    yield put(fetchProfiles())
  }
}

function* editOldProfile({data: {section, ...data}}: ReturnType<typeof editProfile>): SagaIterator<void> {
  const outcome: Outcome = yield call(sagaFetch, 'post', '/api/profile', {data}, undefined, true)
  if (outcome.error) return yield call(fail, EDIT_PROFILE, outcome)
  UniversalTracker.mpEventTrack('Profile Edited', {profile_id: data.id, profile_detail_edited: section})
  yield succeed(EDIT_PROFILE)
  yield put(fetchProfiles())
  yield put(clearPhoto())
  yield call(navigationService.goBack)
}

function* changeMedia({data}: ReturnType<typeof changeProfileMedia>): SagaIterator<void> {
  const outcome: Outcome = yield call(sagaFetch, 'post', '/api/profile/media', {data}, undefined, true)
  if (outcome.error) return yield call(fail, CHANGE_PROFILE_MEDIA, outcome)
  yield succeed(CHANGE_PROFILE_MEDIA)
  yield put(fetchProfiles())
  yield put(clearPhoto())
}

interface SearchedCategory {
  subCategoryId: string
  occupationId: string
  categoryId: string
  label: string
  tag?: string
}

/** Groups the categories by sub-vertical, and within that by occupation. */
function grouped(
  found: readonly SearchedCategory[],
  {initialValues, profileDetail}: SupplierProfileState,
): FoundSubvertical[] {
  const isLocked = profileDetail.status !== undefined && profileDetail.status !== 'DRAFT'
  const groups = new Map<string, Map<string, FoundSubvertical['occupation'][number]>>()
  for (const {subCategoryId, occupationId, categoryId, label, tag} of found) {
    const occupations = groups.get(subCategoryId) ?? new Map<string, FoundSubvertical['occupation'][number]>()
    const occupation = occupations.get(occupationId) ?? {occupationId, items: []}
    const disabled = getOccupationDisableStatus(initialValues.categories, subCategoryId, occupationId, isLocked)
    occupation.items.push({label, value: categoryId, description: tag, disabled})
    groups.set(subCategoryId, occupations.set(occupationId, occupation))
  }
  return [...groups].map(([subVerticalId, occupations]) => ({subVerticalId, occupation: [...occupations.values()]}))
}

function* findCategories({params}: ReturnType<typeof searchCategory>): SagaIterator<void> {
  if (!params.keywords) return yield succeed(SEARCH_CATEGORY, {searchCategoryResult: []})
  const {response, error}: Outcome<SearchedCategory[]> = yield call(sagaFetch, 'get', '/api/searchcategory', {params})
  if (error) return yield put({type: SEARCH_CATEGORY.FAILURE})
  const state: SupplierProfileState = yield select(getProfileState)
  yield succeed(SEARCH_CATEGORY, {searchCategoryResult: grouped(response?.data ?? [], state)})
}

function* recommendProfile({params}: ReturnType<typeof fetchRecommendProfile>): SagaIterator<void> {
  const content: Outcome<{recommend_pro?: string}> = yield call(
    fetchCMS,
    undefined,
    'get',
    '/prismic/dashboard/proProfile-edit-content',
    {params},
  )
  if (content.error) return yield put({type: FETCH_RECOMMEND_PROFILE.FAILURE, error: content.error})
  const id = content.response?.data?.recommend_pro
  const path = params.vertical === 'lesson' ? `/api/tutor/${encodeURIComponent(id ?? '')}` : profilePath(id ?? '')
  const {response}: Outcome<SupplierProfile> = id ? yield call(sagaFetch, 'get', path) : {}
  yield succeed(FETCH_RECOMMEND_PROFILE, {recommandProfile: response?.data ?? {}})
}

function* listCategories({params}: ReturnType<typeof fetchProfileListingCategories>): SagaIterator<void> {
  const {response, error}: Outcome<Subvertical[]> = yield call(sagaFetch, 'get', '/api/category/subverticals', {params})
  if (error) return yield put({type: FETHC_PROFILE_LISTING_CATEGORIES.FAILURE, error})
  const codes = (response?.data ?? []).flatMap(({subVertical, occupations}) => [
    subVertical,
    ...occupations.flatMap(({occupation, categories}) => [occupation, ...Object.keys(categories)]),
  ])
  yield succeed(FETHC_PROFILE_LISTING_CATEGORIES, {profileListingCategories: [...new Set(codes)].filter(Boolean)})
}

function* fetchTemplate({params}: ReturnType<typeof fetchDescriptionTemplate>): SagaIterator<void> {
  const {response, error}: Outcome<object> = yield call(
    fetchCMS,
    undefined,
    'get',
    '/prismic/dashboard/proProfile-description-template',
    {params},
  )
  if (error) yield put({type: FETCH_DESCRIPTION_TEMPLATE.FAILURE, error})
  else yield succeed(FETCH_DESCRIPTION_TEMPLATE, {descriptionTemplate: response?.data ?? {}})
}

export function* watchLegacyProfiles(): SagaIterator<void> {
  yield all([
    takeLeading(UPLOAD_PROFILE_MEDIA.REQUEST, guard(uploadMedia)),
    takeLeading(FETCH_SINGLE_PROFILE.REQUEST, guard(fetchPublicProfile)),
    takeLeading(CREATE_PROFILE.REQUEST, guard(createOldProfile)),
    takeLeading(EDIT_PROFILE.REQUEST, guard(editOldProfile)),
    takeLeading(CHANGE_PROFILE_MEDIA.REQUEST, guard(changeMedia)),
    takeLatest(SEARCH_CATEGORY.REQUEST, guard(findCategories)),
    takeLatest(FETCH_RECOMMEND_PROFILE.REQUEST, guard(recommendProfile)),
    takeLatest(FETHC_PROFILE_LISTING_CATEGORIES.REQUEST, guard(listCategories)),
    takeLatest(FETCH_DESCRIPTION_TEMPLATE.REQUEST, guard(fetchTemplate)),
  ])
}
