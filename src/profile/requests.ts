/** As the back end gives it. The app only compares it and puts it into URLs. */
export type ProfileId = string | number

export type ProfileStatus = 'DRAFT' | 'ON' | 'OFF' | 'READY_ON' | 'READY_REVIEW' | 'REJECT'

/** How customers are served: at the pro's premises, at their own place, or online. */
export type TravelType = 'TOPROVIDER' | 'TOCUSTOMER' | 'REMOTE'

/** A photo or video of a profile. The first of a profile's list is its cover. */
export interface ProMedia {
  id: string
  mediaType: 'IMAGE' | 'VIDEO' | 'YOUTUBE'
  /** For "YOUTUBE" the address of the video's page, or only its id. */
  mediaUrl: string
  /** The still picture of a video. */
  thumbnailUrl?: string
  /** The caption. Home care groups its media by "reference_letter", "postpartum_diet" and "photos_with_baby". */
  subject?: string
}

export interface ProfileLicense {
  id: ProfileId
  licenseName: string
  /** URLs of pictures, of which the first is shown. */
  attachments: string[]
}

/** A special offer. */
export interface PromotionPlanEntry {
  name: string
  detail: string
  /** In dollars, as typed. */
  price: string | number
}

/** A line of the price list. */
export interface SupplierItem {
  id: ProfileId
  subject: string
  description?: string
  /** "NMI" leaves the price open to discussion. */
  priceType: 'FIXED' | 'NMI'
  /** In cents. */
  price?: number
  /** With the value "OTHER" the label is the pro's own text. */
  unit?: {value: string; label: string}
}

/** A part of the day: "0709" is from 7 to 9 o'clock. */
export type TimeSlot = '0709' | '0912' | '1215' | '1518' | '1821' | '2123'

export interface DayOpenTimes {
  /** 1 is Monday, 7 Sunday. */
  dayOfWeek: number
  openTimes: TimeSlot[]
}

export interface Review {
  id: string | number
  reviewerName: string
  reviewerLogo?: string
  /** "yyyy-MM-dd HH:mm" */
  created: string
  /** Out of five, with fractions. */
  rate: number
  subRateName1?: string
  subRate1?: number
  subRateName2?: string
  subRate2?: number
  subRateName3?: string
  subRate3?: number
  /** What was bought. */
  dealTitle?: string
  categoryLabel?: string
  review?: string
  reviewImages?: string[]
}

export interface Medal {
  code: string
  icon?: string
  name: string
}

/** Start and end year, university, subject and degree. */
export interface EduDegree {
  sy?: string | number
  ey?: string | number
  u?: string
  s?: string
  d?: string
}

/** A question that customers often ask, and its answer. */
export interface ProfileQuestion {
  q: string
  a: string
}

/** One language version of a profile. */
export interface SupplierProfile {
  id: ProfileId
  status?: ProfileStatus
  /** "v1" is the old model, which the pro has to migrate. */
  profileVersion?: string
  /** The languages that the profile is written in: "zh-hk", "en". */
  existingLangs?: string[]
  needProListingContract?: boolean
  /** Set if the profile has a listing contract; the value itself does not matter. */
  prolistingContract?: unknown
  /** Whether the pro has read the terms of that contract. */
  readProListingTC?: boolean
  /** Codes; the app writes exactly one. */
  categories?: string[]
  // Spelled so by the back end.
  cateogryLabels?: string[]
  /** Contains "HOME" for home care. */
  subType?: string
  profileName?: string
  /** The pro's own name. The public page shows it if the profile has none. */
  name?: string
  subTitle?: string
  logoUrl?: string
  /** A list of `DescriptionBlock` as JSON if the format is "JSON", otherwise plain text. */
  description?: string
  descriptionFormat?: 'JSON' | 'TEXT'
  serviceDetail?: string[]
  openYear?: string | number
  /** Calculated by the back end. */
  businessYears?: number
  employeeCounts?: number
  travelTypes?: TravelType[]
  /** Where the pro's premises are: ids of districts, or codes of whole regions. */
  districts?: number[]
  /** Where the pro travels to. */
  serviceDistricts?: number[]
  districtNames?: string[]
  serviceDistrictNames?: string[]
  address?: string
  /** Opening hours in the pro's words. */
  openTime?: string
  openTimes?: DayOpenTimes[]
  medias?: ProMedia[]
  profileLicenses?: ProfileLicense[]
  promotionPlan?: PromotionPlanEntry[]
  supplierItems?: SupplierItem[]
  website?: string
  fbUrl?: string
  instagramUrl?: string
  linkedinUrl?: string

  // Only for the public page.
  fav?: boolean
  shortId?: string
  medals?: Medal[]
  reviews?: Review[]
  rate?: number
  reviewTimes?: number
  totalReviews?: number
  hiredTimes?: number
  totalHiredTimes?: number
  averageReplyHours?: number | string
  workExperiences?: string[]
  eduDegrees?: EduDegree[]
  awards?: string[]
  qas?: ProfileQuestion[]
}
