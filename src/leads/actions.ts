import {createRequestTypes} from '@/core'

const PAGE_SIZE = 10

export const FETCH_QUOTE_INVITATION = createRequestTypes('FETCH_QUOTE_INVITATION')
/** `manual` tells the back end that the pro requested the leads, with pull-to-refresh or the retry button. */
export const getQuoteInvitation = (offset: number, manual = false) => ({
  type: FETCH_QUOTE_INVITATION.REQUEST,
  params: {status: 'WAIT_QUOTED', limit: PAGE_SIZE, offset, manual},
})
/** Re-fetches the first page when the pro returns to the list, and keeps the leads that were loaded below it. */
export const refetchQuoteInvitation = () => ({...getQuoteInvitation(0), keepsLaterPages: true})

export const SKIP_REQUEST = createRequestTypes('SKIP_REQUEST')
export const skipRequest = (reqId: string) => ({type: SKIP_REQUEST.REQUEST, data: {reqId}})

export const GET_REQUEST_DETAIL = createRequestTypes('GET_REQUEST_DETAIL')
export const getRequestDetail = (reqId: string) => ({type: GET_REQUEST_DETAIL.REQUEST, reqId})

export const CLEAR_DETAIL = 'CLEAR_DETAIL'
export const clearDetail = () => ({type: CLEAR_DETAIL})
