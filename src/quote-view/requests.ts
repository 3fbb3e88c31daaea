import {postApi} from '@/core'

/** The pro takes on a customer who asked by instant message. */
export const acceptInvitation = (reqId: string) => postApi('/api/supplier/quoteinvitation/accept', {data: {reqId}})

/** Asks the customer for a review. */
export const inviteToRate = (quoteId: string) => postApi(`/api/quote/${encodeURIComponent(quoteId)}/inviterate`, {data: {}})
