import {createRequestTypes} from './requestTypes'

export const FETCH_JOB_LIST = createRequestTypes('FETCH_JOB_LIST')
// A known misspelling, kept as it is.
export const FETCH_JOB_SEARCH_LIST = createRequestTypes('FETCH_SEACH_JOB_LIST')
export const FETCH_QUOTE_TAGS = createRequestTypes('FETCH_QUOTE_TAGS')
export const UPDATE_JOB_QUOTE_TAG = createRequestTypes('UPDATE_JOB_QUOTE_TAG')
export const CLEAR_JOB_SEARCH_LIST = 'CLEAR_JOB_SEARCH_LIST'

export const fetchSupplierJobList = (filter: Record<string, unknown> = {}, offset = 0, limit = 10) => ({
  type: FETCH_JOB_LIST.REQUEST,
  params: {status: '', type: '', ...filter, offset, limit},
})
export const fetchSupplierJobSearchList = (search: Record<string, unknown>, offset = 0, limit = 10) => ({
  type: FETCH_JOB_SEARCH_LIST.REQUEST,
  params: {...search, offset, limit},
})
export const fetchQuoteTags = () => ({type: FETCH_QUOTE_TAGS.REQUEST})
export const updateJobQuoteTag = ({quoteId, tags}: {quoteId: string | number; tags?: unknown[]}) => ({
  type: UPDATE_JOB_QUOTE_TAG.REQUEST,
  payload: {quoteId, tags},
})
export const clearSupplierJobSearchList = () => ({type: CLEAR_JOB_SEARCH_LIST}) as const
