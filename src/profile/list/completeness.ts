import type {SupplierProfile} from '../requests'

export const MAX_MEDIA = 30
export const MIN_MEDIA = 5

const has = (list: readonly unknown[] | null | undefined) => (list?.length ?? 0) > 0

/** A profile can't be published until it has all of these. */
export const requiredInformation = [
  'avatar',
  'proName',
  'introduction',
  'serviceDetail',
  'experience',
  'address',
  'media',
] as const
export const optionalInformation = [
  'promotionPlan',
  'serviceDistrict',
  'license',
  'socialMedia',
  'englishVersion',
] as const

export type ProfileKey = (typeof requiredInformation)[number] | (typeof optionalInformation)[number]

const isComplete: Record<ProfileKey, (profile: SupplierProfile) => boolean> = {
  avatar: ({logoUrl}) => !!logoUrl,
  proName: ({profileName}) => !!profileName,
  introduction: ({description}) => !!description,
  serviceDetail: ({serviceDetail}) => has(serviceDetail),
  experience: ({businessYears}) => !!businessYears,
  address: ({districts}) => has(districts),
  media: ({medias}) => (medias?.length ?? 0) >= MIN_MEDIA,
  promotionPlan: ({promotionPlan}) => has(promotionPlan),
  serviceDistrict: ({serviceDistricts}) => has(serviceDistricts),
  license: ({profileLicenses}) => has(profileLicenses),
  socialMedia: ({fbUrl, instagramUrl, linkedinUrl, website}) =>
    [fbUrl, instagramUrl, linkedinUrl, website].some(Boolean),
  englishVersion: ({existingLangs}) => existingLangs?.includes('en') ?? false,
}

const allKeys: readonly ProfileKey[] = [...requiredInformation, ...optionalInformation]
export const TOTAL_KEYS = allKeys.length

export const validFieldsOf = (profile: SupplierProfile): ProfileKey[] => allKeys.filter(key => isComplete[key](profile))

export const isPublishable = (validFields: readonly ProfileKey[]): boolean =>
  requiredInformation.every(key => validFields.includes(key))
