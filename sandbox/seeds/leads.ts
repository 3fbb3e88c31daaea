import {hongKongDistricts} from '../../src/intl/districts/data'
import {subverticals as english} from '../../src/intl/taxonomy/data/en'
import {subverticals as chinese} from '../../src/intl/taxonomy/data/zh-hk'
import {now} from '../clock'
import {localTime} from '../kit'
import type {Price} from '../prices'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {jobDrafts} from './jobDrafts'
import {DAY, HOUR, quotedDrafts, waitingDrafts} from './leadDrafts'
import type {Draft} from './leadDrafts'

export interface Answer {
  label: BilingualText
  valueType: 'TEXT' | 'DATETIME' | 'ADDRESS' | 'IMAGE'
  value?: (string | BilingualText)[]
  imageValue?: {label: BilingualText; url: string}[]
}

/** One customer's request and what the pro did with it. */
export interface CustomerRequest {
  id: string
  /** What the pro did with it: only "WAIT_QUOTED" requests are in the lead list. */
  lead: 'WAIT_QUOTED' | 'QUOTED' | 'SKIPPED'
  consumerId: string
  consumerName: BilingualText
  logoUrl?: string
  /** The real number; replies hide it until the customer allows it. */
  phoneNumber: string
  categoryId: string
  categoryLabel: BilingualText
  displayLabel: BilingualText
  tags: {tip: BilingualText; icon: string}[]
  districts: number[]
  districtNames: BilingualText[]
  travelTypes: string[]
  perferLanguage: BilingualText
  appointmentType: string
  eventDate?: string
  eventTime?: string
  duration?: number
  details: Answer[]
  description?: BilingualText
  lastModified: string
  finishTime: string
  requireCredit: number
  chargeVersion: number
  allowDirectContact?: boolean
  monthlyFeeTierName?: BilingualText
  chargeMessage?: BilingualText
  recommendReqPro?: boolean
  phoneVerified: boolean
  quoteReceived: number
  maximumQuote: number
  status?: string
  type?: string
  quoteStatus?: string
  quoteId?: string
  phoneTip?: BilingualText
  askViewPhone?: boolean
  askViewPhoneBefore?: boolean
  consumerPhoneShared?: boolean
  preferContactMethod?: string
  firstWhatsappMessage?: BilingualText
}

export interface SentQuote extends Price {
  id: string
  /** The pro who sent it. Seeded quotes have none: they belong to `PRO_ID`. */
  ownerId?: string
  requestId: string
  consumerId: string
  categoryName: BilingualText
  status: string
  /** Unix time in ms. */
  created: number
  comment: string | BilingualText
  attachmentUrls?: string[]
  events: {eventType: string}[]
  viewPhone: boolean
  consumerPhoneShared?: boolean
  assistMatch?: boolean
  notice?: {id: string} | null
  quoteTags: string[]
}

const labelsOf = (subverticals: typeof chinese): Record<string, string> =>
  Object.assign({}, ...subverticals.flatMap(({occupations}) => occupations.map(({categories}) => categories)))
const labels = {zh: labelsOf(chinese), en: labelsOf(english)}

export const categoryName = (code: string): BilingualText => bilingual(labels.zh[code] ?? code, labels.en[code] ?? code)

const tags = {
  verified: {tip: bilingual('電話已驗證', 'Phone verified'), icon: '/pictures/icon/phone.svg'},
  urgent: {tip: bilingual('急需服務', 'Urgent'), icon: '/pictures/icon/clock.svg'},
  regular: {tip: bilingual('曾聘用專家', 'Hired before'), icon: '/pictures/icon/star.svg'},
}

/** Customers who ask for a particular date want it in this many days, plus the number of their request. */
const FIRST_DATE_DAYS = 9

/** User ids begin with year and month; "99" as the ninth and tenth digit marks a guest user. */
const consumerIdOf = (number: number) =>
  `202405${String(number).padStart(2, '0')}${number === 10 ? '99' : '01'}${String(4210 + number * 37)}`

function request(draft: Draft, number: number): CustomerRequest {
  const {category, name, portrait, tags: tagNames = [], districts, age, left, ...rest} = draft
  const categoryLabel = categoryName(category)
  return {
    id: `R${24050100 + number}`,
    lead: 'WAIT_QUOTED',
    consumerId: consumerIdOf(number),
    consumerName: typeof name === 'string' ? bilingual(name, name) : name,
    logoUrl: portrait && `/pictures/portrait/${portrait}.svg`,
    phoneNumber: `6${String(1204567 + number * 73121).padStart(7, '0')}`.replace(/(\d{4})(\d{4})/, '$1 $2'),
    categoryId: category,
    categoryLabel,
    displayLabel: categoryLabel,
    tags: tagNames.map(tag => tags[tag]),
    districts,
    districtNames: districts.map(id => bilingual(...(hongKongDistricts[id] ?? ['香港', 'Hong Kong']))),
    travelTypes: ['TOCUSTOMER'],
    perferLanguage: bilingual('廣東話', 'Cantonese'),
    appointmentType: 'FLEXIBLE',
    eventDate:
      rest.appointmentType === 'PARTICULAR_DATE' ? localTime((FIRST_DATE_DAYS + number) * DAY).slice(0, 10) : undefined,
    details: [],
    lastModified: localTime(-age),
    finishTime: localTime(left),
    requireCredit: 0,
    chargeVersion: 2,
    phoneVerified: true,
    quoteReceived: number % 5,
    maximumQuote: 5,
    ...rest,
  }
}

/** Records keyed by id, not arrays, so that a test can change one entry with a merge patch. */
interface LeadsData {
  requests: Record<string, CustomerRequest>
  quotes: Record<string, SentQuote>
  notices: Record<string, {subject: BilingualText; buttonLabel: BilingualText; targetUrl: string}>
}

export function seedLeads(): LeadsData {
  const requests: LeadsData['requests'] = {}
  const quotes: LeadsData['quotes'] = {}
  waitingDrafts.forEach((draft, index) => {
    const lead = request(draft, index + 1)
    requests[lead.id] = lead
  })
  const quotedAll = [...quotedDrafts, ...jobDrafts]
  quotedAll.forEach(({quote, ...draft}, index) => {
    const number = waitingDrafts.length + index + 1
    const quoted = request(draft, number)
    const id = `Q${24050100 + number}`
    requests[quoted.id] = {...quoted, lead: 'QUOTED', quoteId: id}
    quotes[id] = {
      id,
      requestId: quoted.id,
      consumerId: quoted.consumerId,
      categoryName: quoted.categoryLabel,
      status: 'READY_VIEW',
      created: now() - (draft.age - HOUR) * 60_000,
      priceType: 'NMI',
      comment: '',
      events: [],
      viewPhone: false,
      quoteTags: [],
      ...quote,
    }
  })
  return {
    requests,
    quotes,
    notices: {
      N1: {
        subject: bilingual(
          '本週末報價高峰期，越早報價越易被聘用。',
          'Weekends are busy: early quotes are hired more often.',
        ),
        buttonLabel: bilingual('看貼士', 'See tips'),
        targetUrl: '/zh-hk/quote-tips?utm_source=app',
      },
    },
  }
}
