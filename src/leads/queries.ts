import {amendReply, queryClient, useQueryWithError} from '@/core'
import {getProjectDetail, getQuote, getQuoteTemplates} from './requests'
import type {ProjectDetail, Quote, QuoteTemplate} from './requests'

/** Until the first reply, and after a failed one, a query's record is empty. */
export const hasContent = (record: object): boolean => Object.keys(record).length > 0

/** A screen opened again soon shows at once what it knew, and asks again behind it. */
const KEPT_MS = 1000

// All three are read again after what the pro did: that it worked is the news then, not that the line failed afterwards.

const projectKey = (reqId: string | undefined) => ['project-detail', reqId]
/** The request of the lead view and of the quote view. */
export const useProjectDetail = (reqId: string | undefined) =>
  useQueryWithError<ProjectDetail>(projectKey(reqId), () => getProjectDetail(reqId ?? ''), 'onceKnown', {
    enabled: Boolean(reqId),
  })
export const amendProject = (reqId: string, agreed: Partial<ProjectDetail>) => amendReply(projectKey(reqId), agreed)
/** After a quote, which the pro may have left on its way: nobody who comes back may find the request without it. */
export const readProjectAnew = (reqId: string) => void queryClient.resetQueries({queryKey: projectKey(reqId)})

/** The request of the request detail screen, with what tells how the pro may reach the customer. */
const requestKey = (requestId: string) => [`request-detail-${requestId}`]
export const useRequestDetail = (requestId: string) =>
  useQueryWithError<ProjectDetail>(requestKey(requestId), () => getProjectDetail(requestId), 'onceKnown', {
    gcTime: KEPT_MS,
  })

const quoteKey = (quoteId: string | undefined) => [`quote-detail-${quoteId}`]
export const useQuoteDetail = (quoteId: string | undefined) =>
  useQueryWithError<Quote>(quoteKey(quoteId), () => getQuote(quoteId ?? ''), 'onceKnown', {
    enabled: Boolean(quoteId),
    gcTime: KEPT_MS,
  })
export const amendQuote = (quoteId: string, agreed: Partial<Quote>) => amendReply(quoteKey(quoteId), agreed)

/** The customer was asked for the phone number, and has yet to agree. */
export function notePhoneAsked({quoteId, reqId}: {quoteId: string; reqId: string}) {
  amendQuote(quoteId, {viewPhone: true})
  amendReply<ProjectDetail>(requestKey(reqId), {consumerPhoneShared: false})
}

/** What waited unread in the customer's conversation has been read with it. */
export function noteChatRead(reqId: string) {
  const read = {unreadChatMessages: 0}
  amendProject(reqId, read)
  amendReply<ProjectDetail>(requestKey(reqId), read)
}

/** The templates that the quote form offers; without them the form does as well. */
export const useQuoteTemplates = () =>
  useQueryWithError<QuoteTemplate[]>(['quote-templates'], getQuoteTemplates, true, {gcTime: KEPT_MS}, [])
