import type {ErrorRecord} from '@/core'
import type {ProfileFormValues} from './formValues'
import {noLegacyFields, noLegacyFormFields} from './legacy/fields'
import type {LegacyFields, LegacyFormFields} from './legacy/fields'
import type {ProfileId, SupplierProfile} from './requests'

declare module '@/core/state' {
  interface SupplierState {
    profile: SupplierProfileState
  }
}

/** The pro's profiles, and what is being done to them. */
interface ListState extends LegacyFields {
  profiles: SupplierProfile[]
  /** The language that the profiles were requested in; empty before the first request, or for the app's own. */
  profilesLocaleId: string
  /** The language of the profiles that were loaded last, to go back to if another one fails to load. */
  loadedLocaleId: string
  isFetchingProfiles: boolean
  /** Whether the list has to be re-fetched, for example after a change in another language than its own. */
  isListOutdated: boolean
  error?: ErrorRecord
  updatingProfileStatus: boolean
  profileStatusUpdated: boolean
  deletingProfile: boolean
  profileDeleted: boolean
  deletedProfileName: string
  updatingProfileMedia: boolean
  profileMediaUpdated: boolean
  updateProfileMediaError?: ErrorRecord
  /** The profiles whose photos and videos are being saved. */
  savingMediaOf: ProfileId[]
  migratingProfile: boolean
  profileMigrated: boolean
}

/** The one profile that is being created or edited. */
interface FormState extends LegacyFormFields {
  profileDetail: Partial<SupplierProfile>
  initialValues: ProfileFormValues
  fetchingProfile: boolean
  profileFetched: boolean
  updatingProfile: boolean
  updatedProfile: boolean
  /** Label of the section that is being saved. */
  selectedSection?: string
  submittingProfile: boolean
  profileSubmitted: boolean
  submitProfileError?: ErrorRecord
  updatingLicense: boolean
  updatedLicense: boolean
  updateLicenseError?: ErrorRecord
  deletingLicense: boolean
  deletedLicense: boolean
  updatingLicenseSequence: boolean
  updatedLicenseSequence: boolean
  updatingPriceItem: boolean
  updatedPriceItem: boolean
  updatePriceItemError?: ErrorRecord
  deletingPriceItem: boolean
  deletedPriceItem: boolean
  translatingProfile: boolean
  profileTranslated: boolean
  copingProfileData: boolean
  profileDataCopied: boolean
}

/** Profiles with a listing contract. They outlive the profile list, since orders and earnings may be open below it. */
interface ContractState {
  contractProfileList: SupplierProfile[]
  /** While this is false, an empty list does not mean that there are none. */
  contractProfilesFetched: boolean
  /** Why they could not be loaded. */
  contractProfilesError?: ErrorRecord
}

export interface SupplierProfileState extends ListState, ContractState, FormState {
  /** The language version of `profileDetail`; empty for the app's own. */
  profileLocaleId: string
  /**
   * The initial values of the open forms, which are reset when this object is replaced. `initialValues` also includes
   * what was copied from another profile: that is filled in without a reset.
   */
  formStart: ProfileFormValues
  /** Numbers of the screens that own the open profile and the list, see `useOwner.ts`. */
  formOwner?: number
  listOwner?: number
}

/** The result of a saga, which is merged into the state. */
export interface ProfileChanges extends Partial<SupplierProfileState> {
  /** Changed fields of one profile in the list. The rest of the list may have changed meanwhile, and stays as it is. */
  profileInList?: Partial<SupplierProfile>
}

/** The state without an open form. */
export const noForm: FormState = {
  ...noLegacyFormFields,
  profileDetail: {},
  initialValues: {},
  fetchingProfile: false,
  profileFetched: false,
  updatingProfile: false,
  updatedProfile: false,
  selectedSection: undefined,
  submittingProfile: false,
  profileSubmitted: false,
  submitProfileError: undefined,
  updatingLicense: false,
  updatedLicense: false,
  updateLicenseError: undefined,
  deletingLicense: false,
  deletedLicense: false,
  updatingLicenseSequence: false,
  updatedLicenseSequence: false,
  updatingPriceItem: false,
  updatedPriceItem: false,
  updatePriceItemError: undefined,
  deletingPriceItem: false,
  deletedPriceItem: false,
  translatingProfile: false,
  profileTranslated: false,
  copingProfileData: false,
  profileDataCopied: false,
}

/** The state without an open list of profiles. */
export const noList: ListState = {
  ...noLegacyFields,
  profiles: [],
  profilesLocaleId: '',
  loadedLocaleId: '',
  isFetchingProfiles: false,
  isListOutdated: false,
  updatingProfileStatus: false,
  profileStatusUpdated: false,
  deletingProfile: false,
  profileDeleted: false,
  deletedProfileName: '',
  updatingProfileMedia: false,
  profileMediaUpdated: false,
  savingMediaOf: [],
  migratingProfile: false,
  profileMigrated: false,
}

export const initialState: SupplierProfileState = {
  ...noForm,
  ...noList,
  contractProfileList: [],
  contractProfilesFetched: false,
  profileLocaleId: '',
  formStart: {},
}
