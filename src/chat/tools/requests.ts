import {getApi, postApi} from '@/core'
import type {PriceFields} from '@/leads'
import type {PhoneRequest} from '../requests'

export const requestCustomerPhone = (conversationId: string | undefined, requestId: string) =>
  getApi<PhoneRequest>('/api/view/phone', {params: {conversationId, requestId}})

export type QuoteFeedbackEventType = 'IS_TARGET_CUSTOMER' | 'CUSTOMER_ENGAGED_MISCONDUCT' | 'PRO_ENGAGED_MISCONDUCT'
export type QuoteAnswer = 'yes' | 'no' | 'skip'

export const postQuoteEvent = (quoteId: string, eventType: QuoteFeedbackEventType, value: QuoteAnswer) =>
  postApi('/api/quote/event', {data: {event: {eventType, value}, quoteId}})

export interface PriceUpdate extends PriceFields {
  quoteId: string
  /** What the pro says about the new price. */
  comment?: string
}
export const updateQuote = (update: PriceUpdate) => postApi('/api/updatequote', {data: update})

/** Tags that the pro used before. */
export const getSuggestedTags = (quoteId: string) => getApi<string[]>('/api/quotetag', {params: {quoteId}})
export const addQuoteTag = (quoteId: string, tag: string) => postApi('/api/quotetag', {data: {quoteId, tag}})
export const deleteQuoteTag = (quoteId: string, tag: string) => postApi('/api/quotetag/delete', {data: {quoteId, tag}})
