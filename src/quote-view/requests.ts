import {getApi, postApi} from '@/core'
import type {QuoteChatMessage} from './messages'

/** Accepts a customer who asked by instant message. */
export const acceptInvitation = (reqId: string) => postApi('/api/supplier/quoteinvitation/accept', {data: {reqId}})

/** Asks the customer for a review. */
export const inviteToRate = (quoteId: string) =>
  postApi(`/api/quote/${encodeURIComponent(quoteId)}/inviterate`, {data: {}})

/** The chat's messages from the time `startts` on, in Unix seconds. */
export const getChatSince = (quoteId: string, startts: number) =>
  getApi<{messages?: QuoteChatMessage[]}>(`/api/quote/${encodeURIComponent(quoteId)}/chat/messages`, {
    params: {startts},
  })
