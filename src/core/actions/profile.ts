import {createRequestTypes} from './requestTypes'
import {pictureParts} from './utility'

export const UPLOAD_PROFILE_MEDIA = createRequestTypes('UPLOAD_PROFILE_MEDIA')
export const FETCH_SINGLE_PROFILE = createRequestTypes('FETCH_SINGLE_PROFILE')
export const FETCH_PROFILES = createRequestTypes('FETCH_PROFILES')
export const CREATE_PROFILE = createRequestTypes('CREATE_PROFILE')
export const EDIT_PROFILE = createRequestTypes('EDIT_PROFILE')
export const CHANGE_PROFILE_MEDIA = createRequestTypes('CHANGE_PROFILE_MEDIA')
export const SEARCH_CATEGORY = createRequestTypes('SEARCH_CATEGORY')
export const FETCH_CONTRACT_PROFILES = createRequestTypes('FETCH_CONTRACT_PROFILES')
export const UPDATE_PROFILE = createRequestTypes('UPDATE_PROFILE')
export const FETCH_PROFILE = createRequestTypes('FETCH_PROFILE')
export const FETCH_DESCRIPTION_TEMPLATE = createRequestTypes('FETCH_DESCRIPTION_TEMPLATE')
export const ENABLE_PROFILE = createRequestTypes('ENABLE_PROFILE')
export const DISABLE_PROFILE = createRequestTypes('DISABLE_PROFILE')
export const DELETE_PROFILE = createRequestTypes('DELETE_PROFILE')
export const CREATE_LICENSE = createRequestTypes('CREATE_LICENSE')
export const UPDATE_LICENSE = createRequestTypes('UPDATE_LICENSE')
export const DELETE_LICENSE = createRequestTypes('DELETE_LICENSE')
export const UPDATE_LICENSE_SEQUENCE = createRequestTypes('UPDATE_LICENSE_SEQUENCE')
export const FETCH_RECOMMEND_PROFILE = createRequestTypes('FETCH_RECOMMEND_PROFILE')
export const CREATE_PRICE_ITEM = createRequestTypes('CREATE_PRICE_ITEM')
export const UPDATE_PRICE_ITEM = createRequestTypes('UPDATE_PRICE_ITEM')
export const DELETE_PRICE_ITEM = createRequestTypes('DELETE_PRICE_ITEM')
// A known misspelling, kept as it is.
export const FETHC_PROFILE_LISTING_CATEGORIES = createRequestTypes('FETHC_PROFILE_LISTING_CATEGORIES')
export const SUBMIT_PROFILE = createRequestTypes('SUBMIT_PROFILE')
export const UPDATE_PROFILE_MEDIA = createRequestTypes('UPDATE_PROFILE_MEDIA')
export const TRANSLATE_PROFILE = createRequestTypes('TRANSLATE_PROFILE')
export const CHANGE_PROFILE_LANGUAGE = createRequestTypes('CHANGE_PROFILE_LANGUAGE')
export const COPY_DATA_FROM_PROFILE = createRequestTypes('COPY_DATA_FROM_PROFILE')
export const MIGRATE_PROFILE = createRequestTypes('MIGRATE_PROFILE')
export const CLEAR_PROFILE_FORM = 'CLEAR_PROFILE_FORM'
export const CLEAR_SETUP = 'CLEAR_SETUP'
export const COMPLETE_SECTION = 'COMPLETE_SECTION'

type Id = string | number
type Fields = Record<string, unknown>
/** What the profile saga does around a request: loading overlay, error dialog, callbacks. */
export interface ProfileRequestOptions {
  section?: string
  showLoading?: boolean
  showError?: boolean
  /** Runs once the pro has closed the error dialog, for example to reopen the editor with the unsaved changes. */
  onErrorClosed?: () => void
  onSuccessCallback?: (...results: unknown[]) => void
  [option: string]: unknown
}

export const uploadProfileMedia = (mediaCategory: string, data: string, fileName: string) => ({
  type: UPLOAD_PROFILE_MEDIA.REQUEST,
  attach: pictureParts(mediaCategory, data, fileName),
})
export const fetchSingleProfile = (profileId: Id, ptyp = '') => ({
  type: FETCH_SINGLE_PROFILE.REQUEST,
  payload: {profileId},
  params: {ptyp},
})
/** `isBackground`: a background request, whose failure is not shown. */
export const fetchProfiles = (params: Fields = {}, isBackground = false) => ({
  type: FETCH_PROFILES.REQUEST,
  params,
  isBackground,
})
export const createProfile = (data: Fields, source?: string) => ({type: CREATE_PROFILE.REQUEST, data, source})
export const editProfile = (data: Fields) => ({type: EDIT_PROFILE.REQUEST, data})
export const changeProfileMedia = (data: Fields) => ({type: CHANGE_PROFILE_MEDIA.REQUEST, data})
export const searchCategory = (keywords: string) => ({type: SEARCH_CATEGORY.REQUEST, params: {keywords, rtHot: false}})
export const fetchContractProfiles = () => ({type: FETCH_CONTRACT_PROFILES.REQUEST})
export const updateProfile = (data: Fields, payload?: ProfileRequestOptions) => ({
  type: UPDATE_PROFILE.REQUEST,
  data,
  payload,
})
export const fetchProfile = (profileId: Id, params: Fields = {}) => ({
  type: FETCH_PROFILE.REQUEST,
  payload: {profileId},
  params,
})
export const fetchDescriptionTemplate = (subVertical?: string) => ({
  type: FETCH_DESCRIPTION_TEMPLATE.REQUEST,
  params: subVertical ? {subVertical} : {},
})
export const enableProfile = (id: Id) => ({type: ENABLE_PROFILE.REQUEST, data: {id, status: 'on'}})
export const disableProfile = (id: Id) => ({type: DISABLE_PROFILE.REQUEST, data: {id, status: 'off'}})
export const deleteProfile = (profileId: Id, name?: string) => ({type: DELETE_PROFILE.REQUEST, profileId, name})
export const createLicense = (profileId: Id, data: Fields, payload?: ProfileRequestOptions) => ({
  type: CREATE_LICENSE.REQUEST,
  profileId,
  data,
  payload,
})
export const updateLicense = (licenseId: Id, data: Fields, payload?: ProfileRequestOptions) => ({
  type: UPDATE_LICENSE.REQUEST,
  licenseId,
  data,
  payload,
})
export const deleteLicense = (licenseId: Id, payload?: ProfileRequestOptions) => ({
  type: DELETE_LICENSE.REQUEST,
  licenseId,
  payload,
})
export const updateLicenseSequence = (profileId: Id, data: {ids: Id[]; mode: 'reorder'}, section?: string) => ({
  type: UPDATE_LICENSE_SEQUENCE.REQUEST,
  profileId,
  data,
  section,
})
export const fetchRecommendProfile = (vertical: string) => ({type: FETCH_RECOMMEND_PROFILE.REQUEST, params: {vertical}})
// The three price item actions carry their own request types in `payload.entity`, so that one saga can handle them all.
/** `sentAs`: the subjects of earlier attempts to save this item. One may have succeeded although its reply was lost. */
export const createPriceItem = (profileId: Id, data: Fields, sentAs: readonly unknown[] = []) => ({
  type: CREATE_PRICE_ITEM.REQUEST,
  profileId,
  payload: {type: 'create', entity: CREATE_PRICE_ITEM, sentAs},
  data,
})
export const updatePriceItem = (itemId: Id, changes: Fields) => ({
  type: UPDATE_PRICE_ITEM.REQUEST,
  payload: {type: 'update', entity: UPDATE_PRICE_ITEM, itemId},
  data: {...changes, action: 'U'},
})
export const deletePriceItem = (itemId: Id) => ({
  type: DELETE_PRICE_ITEM.REQUEST,
  payload: {type: 'update', entity: DELETE_PRICE_ITEM, itemId, showLoading: true, showError: true},
  data: {action: 'D'},
})
export const fetchProfileListingCategories = () => ({
  type: FETHC_PROFILE_LISTING_CATEGORIES.REQUEST,
  params: {prolisting: true, businessLabel: 'PPL'},
})
export const submitProfile = (payload: {profileId: Id; autoList?: boolean; createContract?: boolean}) => ({
  type: SUBMIT_PROFILE.REQUEST,
  payload,
})
/**
 * `former`: the list before the pro's changes; if absent, all `medias` are new. `tried`: items of earlier saves that
 * got no reply and may have been stored.
 */
export const updateProfileMedias = (
  profileId: Id,
  medias: readonly unknown[],
  options: Pick<ProfileRequestOptions, 'onSuccessCallback' | 'onErrorClosed'> & {
    former?: readonly unknown[]
    tried?: readonly unknown[]
  } = {},
) => ({type: UPDATE_PROFILE_MEDIA.REQUEST, payload: options, data: {profileId, medias}})
export const translateProfile = (profileId: Id, targetLocaleId: string) => ({
  type: TRANSLATE_PROFILE.REQUEST,
  payload: {profileId},
  data: {targetLocaleId},
})
export const changeProfileLanguage = (payload: {profileId: Id; profileLocaleId: string}) => ({
  type: CHANGE_PROFILE_LANGUAGE.REQUEST,
  payload,
})
export const copyDataFromProfile = (payload: {profileId: Id; localeId: string}) => ({
  type: COPY_DATA_FROM_PROFILE.REQUEST,
  payload,
})
export const migrateProfile = (data: Fields, payload?: ProfileRequestOptions) => ({
  type: MIGRATE_PROFILE.REQUEST,
  data,
  payload,
})
/** With an `owner`, clears only if that screen still owns the data: the next screen may have opened already. */
export const clearProfileForm = (owner?: number) => ({type: CLEAR_PROFILE_FORM, owner}) as const
export const clearSetup = (owner?: number) => ({type: CLEAR_SETUP, owner}) as const
export const completeSection = (section: string) => ({type: COMPLETE_SECTION, section}) as const
