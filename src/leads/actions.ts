import {createRequestTypes} from '@/core'

const PAGE_SIZE = 10

export const FETCH_QUOTE_INVITATION = createRequestTypes('FETCH_QUOTE_INVITATION')
/** `manual`: the pro pulled the list. */
export const getQuoteInvitation = (offset: number, manual = false) => ({
  type: FETCH_QUOTE_INVITATION.REQUEST,
  params: {status: 'WAIT_QUOTED', limit: PAGE_SIZE, offset, manual},
})
/** For a pro who comes back to the list: its first page anew, with what was loaded below it. */
export const renewQuoteInvitation = () => ({...getQuoteInvitation(0), keepsRest: true})

export const SKIP_REQUEST = createRequestTypes('SKIP_REQUEST')
export const skipRequest = (reqId: string) => ({type: SKIP_REQUEST.REQUEST, data: {reqId}})

export const GET_REQUEST_DETAIL = createRequestTypes('GET_REQUEST_DETAIL')
export const getRequestDetail = (reqId: string) => ({type: GET_REQUEST_DETAIL.REQUEST, reqId})

export const CLEAR_DETAIL = 'CLEAR_DETAIL'
export const clearDetail = () => ({type: CLEAR_DETAIL})
