import {updateCachedReply, queryClient, useQueryWithError} from '@/core'
import {getProjectDetail, getQuote, getQuoteTemplates} from './requests'
import type {ProjectDetail, Quote, QuoteTemplate} from './requests'

/** How long replies stay cached after their screen has closed. If it reopens sooner, it shows them and re-fetches. */
const CACHE_MS = 1000

// "whenCached" hides errors once there is a reply to show. Requests and quotes are re-fetched after the pro has sent
// something: an error dialog would then look as if the sending had failed.

const projectKey = (reqId: string | undefined) => ['project-detail', reqId]
/** The request that the lead view and the quote view show. */
export const useProjectDetail = (reqId: string | undefined) =>
  useQueryWithError<ProjectDetail>(projectKey(reqId), () => getProjectDetail(reqId ?? ''), 'whenCached', {
    enabled: Boolean(reqId),
  })
export const updateCachedProject = (reqId: string, changes: Partial<ProjectDetail>) =>
  updateCachedReply(projectKey(reqId), changes)
/** Clears the cached request once it has a quote: from the cache, a reopened lead view would offer the form again. */
export const resetProject = (reqId: string) => void queryClient.resetQueries({queryKey: projectKey(reqId)})

/** The same record for `RequestDetailScreen`, in a separate cache entry. */
const requestKey = (requestId: string) => [`request-detail-${requestId}`]
export const useRequestDetail = (requestId: string) =>
  useQueryWithError<ProjectDetail>(requestKey(requestId), () => getProjectDetail(requestId), 'whenCached', {
    gcTime: CACHE_MS,
  })

const quoteKey = (quoteId: string | undefined) => [`quote-detail-${quoteId}`]
export const useQuoteDetail = (quoteId: string | undefined) =>
  useQueryWithError<Quote>(quoteKey(quoteId), () => getQuote(quoteId ?? ''), 'whenCached', {
    enabled: Boolean(quoteId),
    gcTime: CACHE_MS,
  })
export const updateCachedQuote = (quoteId: string, changes: Partial<Quote>) =>
  updateCachedReply(quoteKey(quoteId), changes)

/** Updates the cached quote and request when the pro has asked the customer for the phone number. */
export function markPhoneAsked({quoteId, reqId}: {quoteId: string; reqId: string}) {
  updateCachedQuote(quoteId, {viewPhone: true})
  updateCachedReply<ProjectDetail>(requestKey(reqId), {consumerPhoneShared: false})
}

/** Clears the unread count in the cache when the customer's conversation opens. */
export function markChatRead(reqId: string) {
  const changes = {unreadChatMessages: 0}
  updateCachedProject(reqId, changes)
  updateCachedReply<ProjectDetail>(requestKey(reqId), changes)
}

/** Templates for the quote form. No dialog reports a failure, since the form works without them. */
export const useQuoteTemplates = () =>
  useQueryWithError<QuoteTemplate[]>(['quote-templates'], getQuoteTemplates, true, {gcTime: CACHE_MS}, [])
