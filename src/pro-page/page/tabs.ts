import type {SupplierProfile} from '@/profile'
import {dedivevEvuDetailMessages} from '../texts'

export type SectionKey =
  | 'description'
  | 'serviceDetail'
  | 'promotionPlan'
  | 'profileLicenses'
  | 'schedules'
  | 'supplierItems'
  | 'reviews'
  | 'socialMedia'
  | 'travelTypes'
  | 'workExperiences'
  | 'openTimes'
  | 'qas'

export interface SectionTab {
  key: SectionKey
  label: {id: string; defaultMessage: string}
}

export const isHomeCareProfile = ({subType}: Pick<SupplierProfile, 'subType'>) => subType?.includes('HOME') ?? false

/** Whether a regular profile says how and where customers are served. */
export const hasServiceMethods = ({travelTypes, ...profile}: SupplierProfile) =>
  Boolean(
    profile.serviceDistrictNames?.length ||
    profile.address ||
    profile.openTime ||
    profile.districtNames?.length ||
    travelTypes?.includes('REMOTE'),
  )

/** The tabs of a profile, in the order of its sections. */
export function renderStickyContent(profile: SupplierProfile): SectionTab[] {
  const isHomeCare = isHomeCareProfile(profile)
  const texts = dedivevEvuDetailMessages
  const tabs: (SectionTab & {isShown: boolean})[] = [
    {key: 'description', label: texts.aboutSupplier, isShown: Boolean(profile.description?.length)},
    {key: 'schedules', label: texts.serviceSchedule, isShown: isHomeCare},
    {key: 'serviceDetail', label: texts.serviceDetail, isShown: !isHomeCare && Boolean(profile.serviceDetail?.length)},
    {key: 'promotionPlan', label: texts.promotionPlan, isShown: !isHomeCare && Boolean(profile.promotionPlan?.length)},
    {key: 'supplierItems', label: texts.priceItemHeading, isShown: Boolean(profile.supplierItems?.length)},
    {key: 'reviews', label: texts.reviewNav, isShown: Boolean(profile.reviews?.length)},
    {
      key: 'travelTypes',
      label: texts.serviceType,
      isShown: Boolean(profile.travelTypes?.length) && (isHomeCare || hasServiceMethods(profile)),
    },
  ]
  return tabs.flatMap(({isShown, ...tab}) => (isShown ? [tab] : []))
}
