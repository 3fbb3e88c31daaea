import type {
  DayOpenTimes,
  EduDegree,
  ProfileQuestion,
  ProfileStatus,
  PromotionPlanEntry,
  ProMedia,
  TravelType,
} from '../../src/profile/requests'
import {PRO_ID} from './accounts'
import {profileDrafts} from './profileDrafts'
import type {ProfileDraft} from './profileDrafts'
import {seedReviews} from './reviews'
import {localize} from '../bilingual'
import type {BilingualText} from '../bilingual'

/** The two languages that a profile can be written in. */
export type Language = keyof BilingualText
/** A text that may lack a language. */
export type InLanguages<Value = string> = Partial<Record<Language, Value>>

/** What a profile says in one language. */
export interface ProfileTexts {
  profileName?: string
  description?: string
  descriptionFormat?: 'JSON' | 'TEXT'
  serviceDetail?: string[]
  address?: string
  openTime?: string
  promotionPlan?: PromotionPlanEntry[]
  workExperiences?: string[]
  eduDegrees?: EduDegree[]
  awards?: string[]
  qas?: ProfileQuestion[]
}

export interface StoredLicense {
  id: string
  attachments: string[]
  licenseName: InLanguages
}

export interface StoredItem {
  id: string
  subject: InLanguages
  description: InLanguages
  /** In cents; without one the price is open to discussion. */
  price?: number
  /** Unit code; only "OTHER" comes with a label. */
  unit?: string
  unitLabel?: InLanguages
}

export interface StoredProfile {
  id: string
  ownerId: string
  status: ProfileStatus
  profileVersion?: string
  needProListingContract: boolean
  prolistingContract?: {tier: string}
  readProListingTC: boolean
  categories: string[]
  subType?: string
  logoUrl?: string
  openYear?: string
  employeeCounts?: number
  travelTypes: TravelType[]
  districts: number[]
  serviceDistricts: number[]
  openTimes?: DayOpenTimes[]
  medias: ProMedia[]
  licenses: StoredLicense[]
  items: StoredItem[]
  website?: string
  fbUrl?: string
  instagramUrl?: string
  linkedinUrl?: string
  shortId?: string
  medals?: {code: string; name: BilingualText}[]
  hiredTimes?: number
  averageReplyHours?: number
  texts: InLanguages<ProfileTexts>
}

/** Whether the back end wants a contract before it lists a profile of this category. */
export const needsContract = (category: string | undefined): boolean => /^L[AHLM]/.test(category ?? '')

function profileOf(draft: ProfileDraft, position: number): StoredProfile {
  const {
    id,
    texts,
    languages = ['zh', 'en'],
    categories,
    licenses = [],
    items = [],
    medias = [],
    status,
    ...facts
  } = draft
  const localizedTexts = {zh: localize(texts, 'zh-hk') as ProfileTexts, en: localize(texts, 'en') as ProfileTexts}
  const hasContract = needsContract(categories[0]) && status !== 'DRAFT'
  return {
    ownerId: PRO_ID,
    needProListingContract: needsContract(categories[0]),
    prolistingContract: hasContract ? {tier: 'FREE'} : undefined,
    readProListingTC: status !== 'DRAFT',
    travelTypes: [],
    districts: [],
    serviceDistricts: [],
    // Only teachers have this number.
    shortId: categories[0]?.startsWith('L') ? String(20418 + position * 37) : undefined,
    ...facts,
    id,
    status,
    categories,
    medias: medias.map((media, index) => ({id: `${id}-M${index + 1}`, mediaType: 'IMAGE', ...media})),
    licenses: licenses.map(([name, picture], index) => ({
      id: `${id}-L${index + 1}`,
      licenseName: name,
      attachments: [`/pictures/photo/${picture}.svg`],
    })),
    items: items.map((item, index) => ({id: `${id}-I${index + 1}`, ...item})),
    texts: Object.fromEntries(languages.map(language => [language, localizedTexts[language]])),
  }
}

export const seedProfiles = () => ({
  /** Newest first. */
  byId: Object.fromEntries(profileDrafts().map((draft, index) => [draft.id, profileOf(draft, index)])) as Record<
    string,
    StoredProfile
  >,
  /** By profile, newest first. */
  reviews: seedReviews(),
})
