import type {DistrictRegion} from '@/intl'
import {editorDescriptionOf} from './description/format'
import type {ProfileId, ProfileLicense, PromotionPlanEntry, ProMedia, SupplierProfile} from './requests'

/**
 * Districts in a form, by region. The key is "city" and the region's code; the value lists the chosen districts, or
 * only the region's code for all of them. `UNSORTED` holds them until the region table has loaded.
 */
export type DistrictFormValue = Record<string, number[]>
export const UNSORTED = 'unsorted'

/** A plan that is being edited. The profile's list of plans changes only when it is saved. */
interface PromotionPlanDraft extends Partial<PromotionPlanEntry> {
  type?: 'create' | 'edit'
  editIndex?: number
}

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

/** Whether a form value is blank: missing, empty or `false`, or an object or list with only such values. */
export const isEmpty = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every(isEmpty))

type Regions = Record<number, DistrictRegion>

/** Groups districts by region. Those that no longer belong to any region are dropped. */
export function handleDistrictLookup(ids: readonly number[] | null | undefined, regions: Regions): DistrictFormValue {
  if (!ids?.length) return {}
  if (!Object.keys(regions).length) return {[UNSORTED]: [...ids]}
  const value: DistrictFormValue = {}
  for (const id of ids) {
    const region = Object.values(regions).find(
      ({regionCode, districts}) => regionCode === id || districts.some(district => district.value === id),
    )
    if (region) (value[`city${region.regionCode}`] ??= []).push(id)
  }
  return value
}

/** The initial values of a profile's forms. */
export function handleInitialValue(profile: Partial<SupplierProfile>, regions: Regions): ProfileFormValues {
  const {
    id,
    profileName,
    subTitle,
    logoUrl,
    openYear,
    employeeCounts,
    serviceDetail,
    address,
    openTime,
    website,
    fbUrl,
    instagramUrl,
    linkedinUrl,
    medias,
    profileLicenses,
  } = profile
  return {
    id,
    profileName,
    subTitle,
    logoUrl,
    openYear,
    employeeCounts,
    serviceDetail,
    address,
    openTime,
    website,
    fbUrl,
    instagramUrl,
    linkedinUrl,
    medias,
    profileLicenses,
    description: editorDescriptionOf(profile.description, profile.descriptionFormat),
    categories: profile.categories?.[0],
    remote: profile.travelTypes?.includes('REMOTE') ?? false,
    districts: handleDistrictLookup(profile.districts, regions),
    serviceDistricts: handleDistrictLookup(profile.serviceDistricts, regions),
    promotionPlanForm: {values: profile.promotionPlan},
  }
}
