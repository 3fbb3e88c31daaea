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

/** A message from the marketplace that arrives with the lead list and is shown above it. */
export interface LeadListNotice {
  id: string
  subject: string
  buttonLabel: string
  targetUrl: string
}

/** A proposal from the marketplace, such as a service to add, which the pro can accept or decline. */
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
  /** "TEXT", "DATETIME", "ADDRESS" or "IMAGE". For any other type only the label is shown. */
  valueType: string
  value?: string[]
  imageValue?: RequestImage[]
}

/** A customer's request with all its details. The back end omits fields without a value. */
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
  /** "IM": the customer asked by instant message. */
  type?: string
  /** "WAIT_FOR_PRO": the pro has yet to accept the request. */
  quoteStatus?: string
  tags?: {tip: string; icon?: string}[]
  districts?: number[]
  districtNames?: string[]
  travelTypes?: string[]
  /** The misspelling is the back end's. */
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
  /** Tier of the monthly pass. Without it, the pass is not offered for this request. */
  monthlyFeeTierName?: string
  chargeMessage?: string
  recommendReqPro?: boolean
  phoneVerified?: boolean
  finishTime?: string
  quoteReceived?: number
  maximumQuote?: number
  /** The customer's phone number, or the text that the back end sends while it is hidden. */
  phone?: string
  phoneTip?: string
  /** The pro has asked for this customer's number. */
  askViewPhone?: boolean
  /** The pro has asked for some customer's number before, and needs no explanation. */
  askViewPhoneBefore?: boolean
  /** Whether the customer has agreed to share the number. Absent before the pro asks, or if no consent is needed. */
  consumerPhoneShared?: boolean
  /** "WHATSAPP" or "PHONE". Anything else means both. */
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
  /** The questions about the quote that the pro has answered or skipped in the conversation. */
  events?: {eventType: string}[]
  phone?: string
  /** The pro has asked to see the customer's phone number. */
  viewPhone?: boolean
  consumerPhoneShared?: boolean
  /** Matched by the marketplace: while the status is "WAIT_FOR_PRO", contacting the customer costs credits. */
  assistMatch?: boolean
  /** The announcement that the quote view shows above its chat. */
  notice?: {id: string} | null
  quoteTags?: string[]
}

/** A quote saved for reuse. Fields that this app does not know are sent back unchanged. */
export interface QuoteTemplate extends PriceFields {
  /** Assigned by the back end when the template is first saved. */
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

/** Asks the customer to share the phone number. */
export const askViewPhone = (request: {quoteId: string; reqId: string}) =>
  postApi<unknown>('/api/quote/askViewPhone', {data: request})

/** A short-lived login token for the maker's own web pages. */
export const fetchTempToken = (): Promise<ReplyEnvelope<string>> => postApi<string>('/api/user/gettemplogintoken/', {})
