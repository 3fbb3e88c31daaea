import {hongKongDistricts} from '../../src/intl/districts/data'
import {subverticals as english} from '../../src/intl/taxonomy/data/en'
import {subverticals as chinese} from '../../src/intl/taxonomy/data/zh-hk'
import {now} from '../clock'
import {localTime} from '../kit'
import type {Price} from '../prices'
import {words} from '../words'
import type {Words} from '../words'
import {jobDrafts} from './jobDrafts'
import {DAY, HOUR, quotedDrafts, waitingDrafts} from './leadDrafts'
import type {Draft} from './leadDrafts'

export interface Answer {
  label: Words
  valueType: 'TEXT' | 'DATETIME' | 'ADDRESS' | 'IMAGE'
  value?: (string | Words)[]
  imageValue?: {label: Words; url: string}[]
}

/** One customer's request and what the pro did with it. */
export interface CustomerRequest {
  id: string
  /** Where the request stands for the pro: only those waiting are in the lead list. */
  lead: 'WAIT_QUOTED' | 'QUOTED' | 'SKIPPED'
  consumerId: string
  consumerName: Words
  logoUrl?: string
  /** The real number; replies hide it until the customer allows it. */
  phoneNumber: string
  categoryId: string
  categoryLabel: Words
  displayLabel: Words
  tags: {tip: Words; icon: string}[]
  districts: number[]
  districtNames: Words[]
  travelTypes: string[]
  perferLanguage: Words
  appointmentType: string
  eventDate?: string
  eventTime?: string
  duration?: number
  details: Answer[]
  description?: Words
  lastModified: string
  finishTime: string
  requireCredit: number
  chargeVersion: number
  allowDirectContact?: boolean
  monthlyFeeTierName?: Words
  chargeMessage?: Words
  recommendReqPro?: boolean
  phoneVerified: boolean
  quoteReceived: number
  maximumQuote: number
  status?: string
  type?: string
  quoteStatus?: string
  quoteId?: string
  phoneTip?: Words
  askViewPhone?: boolean
  askViewPhoneBefore?: boolean
  consumerPhoneShared?: boolean
  preferContactMethod?: string
  firstWhatsappMessage?: Words
}

export interface SentQuote extends Price {
  id: string
  /** The pro who sent it; those of the seeds have none and belong to the seeds' own pro. */
  ownerId?: string
  requestId: string
  consumerId: string
  categoryName: Words
  status: string
  /** Unix time in ms. */
  created: number
  comment: string | Words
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

export const categoryName = (code: string): Words => words(labels.zh[code] ?? code, labels.en[code] ?? code)

const tags = {
  verified: {tip: words('電話已驗證', 'Phone verified'), icon: '/pictures/icon/phone.svg'},
  urgent: {tip: words('急需服務', 'Urgent'), icon: '/pictures/icon/clock.svg'},
  regular: {tip: words('曾聘用專家', 'Hired before'), icon: '/pictures/icon/star.svg'},
}

/** The first particular date that a customer wants; each next request wants a day later. */
const FIRST_DATE_DAYS = 9

/** User ids begin with year and month; "99" in the ninth and tenth place marks a guest. */
const consumerIdOf = (number: number) =>
  `202405${String(number).padStart(2, '0')}${number === 10 ? '99' : '01'}${String(4210 + number * 37)}`

function request(draft: Draft, number: number): CustomerRequest {
  const {category, name, portrait, tags: tagNames = [], districts, age, left, ...own} = draft
  const categoryLabel = categoryName(category)
  return {
    id: `R${24050100 + number}`,
    lead: 'WAIT_QUOTED',
    consumerId: consumerIdOf(number),
    consumerName: typeof name === 'string' ? words(name, name) : name,
    logoUrl: portrait && `/pictures/portrait/${portrait}.svg`,
    phoneNumber: `6${String(1204567 + number * 73121).padStart(7, '0')}`.replace(/(\d{4})(\d{4})/, '$1 $2'),
    categoryId: category,
    categoryLabel,
    displayLabel: categoryLabel,
    tags: tagNames.map(tag => tags[tag]),
    districts,
    districtNames: districts.map(id => words(...(hongKongDistricts[id] ?? ['香港', 'Hong Kong']))),
    travelTypes: ['TOCUSTOMER'],
    perferLanguage: words('廣東話', 'Cantonese'),
    appointmentType: 'FLEXIBLE',
    eventDate:
      own.appointmentType === 'PARTICULAR_DATE' ? localTime((FIRST_DATE_DAYS + number) * DAY).slice(0, 10) : undefined,
    details: [],
    lastModified: localTime(-age),
    finishTime: localTime(left),
    requireCredit: 0,
    chargeVersion: 2,
    phoneVerified: true,
    quoteReceived: number % 5,
    maximumQuote: 5,
    ...own,
  }
}

/** Lists are records by id, so that a test can change one entry by a merge patch. */
interface LeadsData {
  requests: Record<string, CustomerRequest>
  quotes: Record<string, SentQuote>
  notices: Record<string, {subject: Words; buttonLabel: Words; targetUrl: string}>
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
        subject: words(
          '本週末報價高峰期，越早報價越易被聘用。',
          'Weekends are busy: early quotes are hired more often.',
        ),
        buttonLabel: words('看貼士', 'See tips'),
        targetUrl: '/zh-hk/quote-tips?utm_source=app',
      },
    },
  }
}
