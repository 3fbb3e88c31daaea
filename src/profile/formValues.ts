import type {DistrictRegion} from '@/intl'
import {editorDescriptionOf} from './description/format'
import type {ProfileId, ProfileLicense, PromotionPlanEntry, ProMedia, SupplierProfile} from './requests'

/**
 * Districts as the forms hold them: under "city" and a region's code the chosen districts of that region, or
 * the region's code alone for all of it. Under `UNSORTED` they wait for the table that tells their regions.
 */
export type DistrictFormValue = Record<string, number[]>
export const UNSORTED = 'unsorted'

/** A plan while it is typed; a profile's list of plans changes only when it is done. */
interface PromotionPlanDraft extends Partial<PromotionPlanEntry> {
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

/** Nothing was typed or chosen, however a form holds that. */
export const isEmpty = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every(isEmpty))

type Regions = Record<number, DistrictRegion>

/** Sorts districts into their regions. One that no region knows any more is left out. */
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

/** The form's start values of a profile. */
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
