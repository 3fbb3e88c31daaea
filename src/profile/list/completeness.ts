import type {SupplierProfile} from '../requests'

export const MOST_MEDIA = 30
export const ENOUGH_MEDIA = 5

const has = (list: readonly unknown[] | null | undefined) => (list?.length ?? 0) > 0

/** Until all of these are there a profile can't be published. */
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
  media: ({medias}) => (medias?.length ?? 0) >= ENOUGH_MEDIA,
  promotionPlan: ({promotionPlan}) => has(promotionPlan),
  serviceDistrict: ({serviceDistricts}) => has(serviceDistricts),
  license: ({profileLicenses}) => has(profileLicenses),
  socialMedia: ({fbUrl, instagramUrl, linkedinUrl, website}) =>
    [fbUrl, instagramUrl, linkedinUrl, website].some(Boolean),
  englishVersion: ({existingLangs}) => existingLangs?.includes('en') ?? false,
}

const allKeys: readonly ProfileKey[] = [...requiredInformation, ...optionalInformation]
export const TOTAL_KEYS = allKeys.length

/** What the profile tells already. */
export const validFieldsOf = (profile: SupplierProfile): ProfileKey[] => allKeys.filter(key => isComplete[key](profile))

export const isPublishable = (validFields: readonly ProfileKey[]): boolean =>
  requiredInformation.every(key => validFields.includes(key))
