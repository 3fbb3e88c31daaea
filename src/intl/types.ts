export type LocaleId = 'zh-hk' | 'en' | 'zh-tw' | 'en-sg' | 'th-th'

export type CountryCode = 'HK' | 'TW' | 'SG' | 'TH'

/** A region for phone numbers or for the app itself. The back end may send regions that are not in `CountryCode`. */
export interface CountryInfo {
  country: string
  /** With its leading "+". */
  countryCode: string
  currency: string
  currencyDisplay: string
  label?: {ZH_CN?: string; US_EN?: string}
}

export interface District {
  value: number
  label: string
}

/** The back end's districts, by the name of their region. */
export interface DistrictReply {
  [cityLabel: string]: {regionCode: number; regionLabel: string; districts?: District[]}
}

export interface DistrictRegion {
  /** The region's name, as a heading over its districts. */
  cityLabel: string
  /** The label of the option for the whole region. */
  regionLabel: string
  regionCode: number
  districts: District[]
  /** `districts` in the groups that the content service defines. No screen uses them at present. */
  districtsWithRegion: Array<{label: string; districts: District[]}>
}

/** A region with its districts as choices of a form. */
export interface RegionOption {
  checkAllLabel: string
  label: string
  value: number
  districts: Array<District & {enable: boolean}>
}
