import {
  CHANGE_PROFILE_MEDIA,
  CREATE_PROFILE,
  EDIT_PROFILE,
  FETCH_DESCRIPTION_TEMPLATE,
  FETCH_RECOMMEND_PROFILE,
  FETCH_SINGLE_PROFILE,
  SEARCH_CATEGORY,
  UPLOAD_PROFILE_MEDIA,
} from '@/core'
import type {ErrorRecord} from '@/core'
import type {SupplierProfile} from '../requests'

interface FoundCategory {
  label: string
  value: string
  description?: string
  disabled: boolean
}
export interface FoundSubvertical {
  subVerticalId: string
  occupation: {occupationId: string; items: FoundCategory[]}[]
}

/** State of older screens. No screen uses it today. */
export interface LegacyFields {
  isSubmittingCreateProfile: boolean
  isProfileCreated: boolean
  isSubmittingEditProfile: boolean
  isProfileEdited: boolean
  isChangingProfileMedia: boolean
  isMediaChanged: boolean
  isFetchingSinglePublicProfile: boolean
  publicProfile: Partial<SupplierProfile>
  photoUploading: boolean
  photoUploaded: boolean
  resultUrl: readonly string[]
  completed: Record<string, boolean>
  fetchingDescriptionTemplate: boolean
  descriptionTemplate: object
  profileListingCategories: string[]
}

/** The part that is cleared when a profile's form closes. */
export interface LegacyFormFields {
  searchingCategory: boolean
  searchCategoryResult: FoundSubvertical[]
  fetchingRecommentProfile: boolean
  recommandProfile: Partial<SupplierProfile>
  fetchRecommentProfileError?: ErrorRecord
}

export const noLegacyFields: LegacyFields = {
  isSubmittingCreateProfile: false,
  isProfileCreated: false,
  isSubmittingEditProfile: false,
  isProfileEdited: false,
  isChangingProfileMedia: false,
  isMediaChanged: false,
  isFetchingSinglePublicProfile: false,
  publicProfile: {},
  photoUploading: false,
  photoUploaded: false,
  resultUrl: [],
  completed: {photo: false, intro: false, identity: false, review: false},
  fetchingDescriptionTemplate: false,
  descriptionTemplate: {},
  profileListingCategories: [],
}

export const noLegacyFormFields: LegacyFormFields = {
  searchingCategory: false,
  searchCategoryResult: [],
  fetchingRecommentProfile: false,
  recommandProfile: {},
  fetchRecommentProfileError: undefined,
}

export const legacyOperations = [
  {
    types: UPLOAD_PROFILE_MEDIA,
    busy: 'photoUploading',
    done: 'photoUploaded',
    error: 'error',
    resetOnRequest: {resultUrl: []},
  },
  {
    types: FETCH_SINGLE_PROFILE,
    busy: 'isFetchingSinglePublicProfile',
    error: 'error',
    resetOnRequest: {publicProfile: {}},
  },
  {types: CREATE_PROFILE, busy: 'isSubmittingCreateProfile', done: 'isProfileCreated', error: 'error'},
  {types: EDIT_PROFILE, busy: 'isSubmittingEditProfile', done: 'isProfileEdited', error: 'error'},
  {types: CHANGE_PROFILE_MEDIA, busy: 'isChangingProfileMedia', done: 'isMediaChanged', error: 'error'},
  {types: SEARCH_CATEGORY, busy: 'searchingCategory'},
  {types: FETCH_DESCRIPTION_TEMPLATE, busy: 'fetchingDescriptionTemplate'},
  {types: FETCH_RECOMMEND_PROFILE, busy: 'fetchingRecommentProfile', error: 'fetchRecommentProfileError'},
] as const
