import {getApi, postApi} from '@/core'
import type {ReplyEnvelope} from '@/core'

/** One customer's request in the lead list, waiting for this pro's quote. */
export interface QuoteInvitation {
  reqId: string
  /** Only "WAIT_QUOTED" and "QUOTED" are shown. */
  status?: string
  consumerName?: string
  categoryId?: string
  categoryLabel?: string
  /** Title of a lead without `categoryLabel`. */
  displayLabel?: string
  tags?: {tip: string}[]
  districtNames?: string[]
  finishTime?: string
  lastModified?: string
  requireCredit?: number
  chargeVersion?: number
  allowDirectContact?: boolean
}

/** A message of the marketplace that comes with the lead list and stands above it. */
export interface LeadListNotice {
  id: string
  subject: string
  buttonLabel: string
  targetUrl: string
}

/** A proposal of the marketplace (such as a service to add) that waits for the pro's yes or no. */
export interface PendingAction {
  id: string | number
  subject?: string
  contentAbbr?: string
}

export type AppointmentType = 'FLEXIBLE' | 'IN_NEXT_FEW_DAYS' | 'ASAP' | 'PARTICULAR_DATE' | 'ONGOING'

export interface RequestImage {
  label?: string
  url: string
}

/** One answer that the customer gave in the request form. */
export interface RequestAnswer {
  label: string
  /** "TEXT", "DATETIME", "ADDRESS" or "IMAGE"; of others only the label is shown. */
  valueType: string
  value?: string[]
  imageValue?: RequestImage[]
}

/** One customer's request as the pro reads it. The back end leaves out what it does not know. */
export interface ProjectDetail {
  id?: string
  /** This pro's quote on the request, if there is one. */
  quoteId?: string
  consumerId?: string
  consumerName?: string
  logoUrl?: string
  categoryId?: string
  categoryLabel?: string
  /** "HIRED" and "RATED": the pro got the job. */
  status?: string
  /** "IM": an instant-message request. */
  type?: string
  /** "WAIT_FOR_PRO": the pro has yet to accept the request. */
  quoteStatus?: string
  tags?: {tip: string; icon?: string}[]
  districts?: number[]
  districtNames?: string[]
  travelTypes?: string[]
  /** Spelt as the back end spells it. */
  perferLanguage?: string
  appointmentType?: AppointmentType | (string & {})
  eventDate?: string
  eventTime?: string
  /** Hours. */
  duration?: number
  details?: RequestAnswer[]
  description?: string
  /** Credits that a quote costs. */
  requireCredit?: number
  /** Charging scheme; 2 is the one in which some quotes are free (see `checkIsFreeQuote`). */
  chargeVersion?: number
  allowDirectContact?: boolean
  monthlyFeeTierName?: string
  chargeMessage?: string
  recommendReqPro?: boolean
  phoneVerified?: boolean
  finishTime?: string
  quoteReceived?: number
  maximumQuote?: number
  /** The number, or what the server shows in its place. */
  phone?: string
  phoneTip?: string
  askViewPhone?: boolean
  askViewPhoneBefore?: boolean
  /** Asked and not agreed yet: false. Agreed: true. Absent: no consent is needed. */
  consumerPhoneShared?: boolean
  /** "WHATSAPP", "PHONE", or both when anything else. */
  preferContactMethod?: string
  firstWhatsappMessage?: string
  unreadChatMessages?: number
}

export type PriceType = 'FIXED' | 'RANGE' | 'NMI'
export type PriceUnit = 'CLASS' | 'FEET' | 'TIME' | 'HOUR' | 'DAY' | 'WEEK' | 'OTHER'

export interface PriceFields {
  priceType?: PriceType | 'HOURLY'
  price?: number
  minPrice?: number
  maxPrice?: number
  priceUnit?: PriceUnit
  /** The pro's own words for the unit "OTHER". */
  priceInfo?: string
}

/** A quote as it is sent. */
export interface NewQuote extends PriceFields {
  reqId: string
  comment: string
  /** Newest first. */
  attachmentUrls?: string[]
  createNewTemplate?: boolean
  templateName?: string
}

/** A quote as it is read back. */
export interface Quote extends PriceFields {
  id?: string
  requestId?: string
  consumerId?: string
  categoryName?: string
  status?: 'READY_VIEW' | 'VIEWED' | 'QUOTED' | 'WAIT_FOR_PRO' | (string & {})
  created?: string
  comment?: string
  attachmentUrls?: string[]
  events?: {eventType: string}[]
  phone?: string
  /** The pro has asked to see the customer's phone number. */
  viewPhone?: boolean
  consumerPhoneShared?: boolean
  assistMatch?: boolean
  notice?: {id: string} | null
  quoteTags?: string[]
}

/** A saved quote. Fields that this app does not know travel back as they came. */
export interface QuoteTemplate extends PriceFields {
  /** Given by the back end; absent before the template is saved for the first time. */
  id?: string | number
  name?: string
  /** Codes of the categories that the template is meant for. */
  categories?: string[]
  comment?: string
  attachments?: string[]
}

export const getProjectDetail = (reqId: string) =>
  getApi<ProjectDetail>(`/api/projectdetail/${encodeURIComponent(reqId)}`)

export const getQuote = (quoteId: string) => getApi<Quote>(`/api/quote/${encodeURIComponent(quoteId)}`)

export const postQuote = (quote: NewQuote) => postApi<unknown>('/api/quote', {data: quote})

export const getQuoteTemplates = () => getApi<QuoteTemplate[]>('/api/quotetemplate')

/** Asks the customer to show the phone number. */
export const askViewPhone = (request: {quoteId: string; reqId: string}) =>
  postApi<unknown>('/api/quote/askViewPhone', {data: request})

/** A short-lived login token for the maker's own web pages. */
export const fetchTempToken = (): Promise<ReplyEnvelope<string>> => postApi<string>('/api/user/gettemplogintoken/', {})
