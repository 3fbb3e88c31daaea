import {getApi, postApi} from '@/core'
import type {Quote as LeadQuote} from '@/leads'

/** A service that the pro offers ("SI"), or a customer's request ("REQ"), inside a message. */
export interface RichMessage {
  entityType?: 'SI' | 'REQ' | (string & {})
  entityId?: string
  subject?: string
  /** Cents. */
  price?: number
  unit?: {label?: string}
  mediaUrl?: string
  description?: string
  additionalMessage?: string
}

/** The JSON in the message of a phone request, or of the customer's answer to one. */
export interface ViewPhoneStatus {
  status: 'wait' | 'yes' | 'no' | (string & {})
  systemMessageType: 'viewPhoneStatus'
  /** "yyyy-MM-dd HH:mm:ss" */
  txCreatedTime?: string
  /** Identifies the request; the customer's answer carries the same one. */
  txId: number
}

export type ChatMessageType = 'TEXT' | 'IMAGE' | 'VIDEO' | 'FILE' | 'AUDIO' | 'PDF'
export type MessageId = number | string

/** A message as history and socket deliver it. */
export interface ChatMessage {
  messageId: MessageId
  senderId: string
  system?: boolean
  /** "SHARE_PHONE" marks phone requests and their answers. */
  status?: string
  type?: ChatMessageType
  message?: string
  attachmentUrl?: string
  thumbnailUrl?: string
  /** Milliseconds. */
  duration?: number
  /** "yyyy-MM-dd HH:mm:ss" */
  created: string
  timestamp?: number
  viewed?: boolean
  /** Withdrawn by its author. */
  deleted?: boolean
  /**
   * The back end flagged the message as risky, and may have withheld it from the customer. `riskDesc` is the warning
   * that the pro sees.
   */
  risk?: boolean
  riskDesc?: string
  richMessage?: RichMessage
}

/** A file to be sent as a message. */
export interface ChatAttachment {
  attachmentUrl: string
  data?: {
    type: 'IMAGE' | 'VIDEO' | 'PDF' | 'AUDIO'
    /** For pictures, videos and voice messages. */
    fileName?: string
    /** For documents; `fileSize` is in bytes. */
    filename?: string
    fileSize?: number
    /** Local preview picture of a video; never sent. */
    thumbnail?: string
    /** Milliseconds, for voice messages. */
    duration?: number
  }
}

/** What a conversation is about, and the customer's phone number. */
export interface ConversationInfo {
  conversationId?: string
  /** The customer's request. */
  projectId?: string
  quoteId?: string
  dealTransId?: string
  /** The country code and phone number are missing until the pro may see them. */
  countryCode?: string
  phone?: string
}

export type Quote = Omit<LeadQuote, 'created'> & {
  /** Unix time in ms, or a date string. */
  created?: number | string
}

/** A deal that the customer bought from the pro. */
export interface DealTransaction {
  id?: string
  consumerId?: string
  consumerPhone?: string
}

/** The back end's reply to a phone request. */
export interface PhoneRequest {
  /** The pro's user id. */
  sender: string
  txCreatedTime: string
  txId: number
  status: ViewPhoneStatus['status']
}

/** The first elements of the query keys. Re-fetching by one of them alone covers all conversations. */
export const CONVERSATION_INFO_KEY = 'get-conversation-info'
export const CONVERSATION_QUOTE_KEY = 'get-conversation-quote'

export const getConversationInfo = (id: string | undefined, targetUserId: string | undefined) =>
  getApi<ConversationInfo>('/api/conversation', {params: {id, targetUserId, userType: 'S'}})

export const getConversationQuote = (quoteId: string) => getApi<Quote>(`/api/quote/${encodeURIComponent(quoteId)}`)

/** Messages per page of the history. */
export const HISTORY_PAGE_SIZE = 40

export interface MessagePage {
  /** Newest first. */
  messages?: ChatMessage[]
  offset?: number
  totalCount?: number
}

export const getMessages = (conversationId: string, offset: number) =>
  getApi<MessagePage>(`/api/conversation/${encodeURIComponent(conversationId)}/chat/messages`, {
    params: {offset, limit: HISTORY_PAGE_SIZE},
  })

export const deleteMessage = (conversationId: string, messageId: MessageId) =>
  postApi(`/api/conversation/${encodeURIComponent(conversationId)}/chat/message/delete`, {data: {messageId}})
