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
  /** The language that the profiles were asked for in; empty for the app's own. */
  profilesLocaleId: string
  /** The one that they came in; another was asked for in vain. */
  arrivedLocaleId: string
  isFetchingProfiles: boolean
  /** Something has changed that the list can only be told by the back end, such as a text in its own language. */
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
  /** Whose media are being saved. */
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

/** The profiles that hold a listing contract: the orders and the earnings ask, and stay open beneath the list. */
interface ContractState {
  contractProfileList: SupplierProfile[]
  /** Until then an empty list says nothing. */
  contractProfilesFetched: boolean
  /** Why nobody knows which profiles they are. */
  contractProfilesError?: ErrorRecord
}

export interface SupplierProfileState extends ListState, ContractState, FormState {
  /** The language version of `profileDetail`; empty for the app's own. */
  profileLocaleId: string
  /** The `initialValues` that open forms began with. They begin again when it is replaced. */
  formStart: ProfileFormValues
  /** The screens that the open profile and the list belong to. */
  formOwner?: number
  listOwner?: number
}

/** What a worker's outcome lays over the state. */
export interface ProfileChanges extends Partial<SupplierProfileState> {
  /** What is known anew of one profile of the list. The others are as they are by then, not as the worker found them. */
  listed?: Partial<SupplierProfile>
}

/** Without an open form. */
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

/** Without the screen that shows the profiles. */
export const noList: ListState = {
  ...noLegacyFields,
  profiles: [],
  profilesLocaleId: '',
  arrivedLocaleId: '',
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
