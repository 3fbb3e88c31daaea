import {useQueryWithError} from '@/core'
import {getProjectDetail, getQuote, getQuoteTemplates} from './requests'
import type {ProjectDetail, Quote, QuoteTemplate} from './requests'

/** Until the first reply, and after a failed one, a query's record is empty. */
export const hasContent = (record: object): boolean => Object.keys(record).length > 0

/** A screen opened again soon shows at once what it knew, and asks again behind it. */
const KEPT_MS = 1000

/** The request of the lead view and of the quote view. */
export const useProjectDetail = (reqId: string | undefined) =>
  useQueryWithError<ProjectDetail>(['project-detail', reqId], () => getProjectDetail(reqId ?? ''), false, {
    enabled: Boolean(reqId),
  })

/** The request of the request detail screen, with what tells how the pro may reach the customer. */
export const useRequestDetail = (requestId: string) =>
  useQueryWithError<ProjectDetail>([`request-detail-${requestId}`], () => getProjectDetail(requestId), false, {
    gcTime: KEPT_MS,
  })

export const useQuoteDetail = (quoteId: string | undefined) =>
  useQueryWithError<Quote>([`quote-detail-${quoteId}`], () => getQuote(quoteId ?? ''), false, {
    enabled: Boolean(quoteId),
    gcTime: KEPT_MS,
  })

/** The templates that the quote form offers; without them the form does as well. */
export const useQuoteTemplates = () =>
  useQueryWithError<QuoteTemplate[]>(['quote-templates'], getQuoteTemplates, true, {gcTime: KEPT_MS}, [])
