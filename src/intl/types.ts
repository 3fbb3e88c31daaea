export type LocaleId = 'zh-hk' | 'en' | 'zh-tw' | 'en-sg' | 'th-th'

export type CountryCode = 'HK' | 'TW' | 'SG' | 'TH'

/** A region that a phone number or the app itself can belong to. The back end may know more than `CountryCode`. */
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

/** The back end's districts, by the name that heads them. */
export interface DistrictReply {
  [cityLabel: string]: {regionCode: number; regionLabel: string; districts?: District[]}
}

export interface DistrictRegion {
  /** The region's name, as a heading over its districts. */
  cityLabel: string
  /** The choice of the whole region. */
  regionLabel: string
  regionCode: number
  districts: District[]
  districtsWithRegion: Array<{label: string; districts: District[]}>
}

/** A region with its districts as choices of a form. */
export interface RegionOption {
  checkAllLabel: string
  label: string
  value: number
  districts: Array<District & {enable: boolean}>
}
