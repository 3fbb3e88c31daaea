import type {ProfileId, ProfileLicense, PromotionPlanEntry, ProMedia} from './requests'

/**
 * Districts as the forms hold them: under "city" and a region's code the chosen districts of that region, or
 * the region's code alone for all of it.
 */
export type DistrictFormValue = Record<string, number[]>

/** A plan while it is typed; a profile's list of plans changes only when it is done. */
export interface PromotionPlanDraft extends Partial<PromotionPlanEntry> {
  type?: 'create' | 'edit'
  editIndex?: number
}

/** What the forms of a profile start with. */
export interface ProfileFormValues {
  id?: ProfileId
  profileName?: string
  subTitle?: string
  logoUrl?: string
  openYear?: string | number
  employeeCounts?: number
  /** The JSON text of the editor's nodes; plain text for a profile that was never edited in the app. */
  description?: string
  /** One code, where a profile holds a list of them. */
  categories?: string
  serviceDetail?: string[]
  remote?: boolean
  districts?: DistrictFormValue
  serviceDistricts?: DistrictFormValue
  address?: string
  openTime?: string
  website?: string
  fbUrl?: string
  instagramUrl?: string
  linkedinUrl?: string
  medias?: ProMedia[]
  profileLicenses?: ProfileLicense[]
  promotionPlanForm?: {values?: PromotionPlanEntry[]; form?: PromotionPlanDraft}
}
