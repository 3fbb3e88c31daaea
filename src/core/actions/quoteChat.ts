import {createRequestTypes} from './requestTypes'

export const FETCH_CHAT = createRequestTypes('FETCH_CHAT')
export const SEND_CHAT = createRequestTypes('SEND_CHAT')
export const IM_SEND_CHAT = createRequestTypes('IM_SEND_CHAT')
export const IM_SEND_SUPPLIER_ITEM = createRequestTypes('IM_SEND_SUPPLIER_ITEM')
export const FETCH_RECOMMEND_MESSAGES = createRequestTypes('FETCH_RECOMMEND_MESSAGES')
export const CONNECT_CHAT = 'CONNECT_CHAT'
export const DISCONNECT_CHAT = 'DISCONNECT_CHAT'
export const CLEAR_REFRESH_CONTENT_STATUS = 'CLEAR_REFRESH_CONTENT_STATUS'

type Id = string | number
/** Receives each live "new chat message" event while a chat is open. */
export type ChatCallback = (event: {type: string; [field: string]: unknown}) => void

export interface ChatMessageToSend {
  quoteId: Id
  message?: string
  attachmentUrl?: string
  entityId?: Id
  entityType?: string
}

export const fetchChatHistory = (quoteId: Id, clearAll = false) => ({type: FETCH_CHAT.REQUEST, quoteId, clearAll})
export const sendChat = ({quoteId, message, attachmentUrl, entityId, entityType}: ChatMessageToSend) => ({
  type: SEND_CHAT.REQUEST,
  quoteId,
  messageType: message ? 'TEXT' : attachmentUrl ? 'ATTACHMENT' : entityId ? 'SI' : '',
  data: {message, attachmentUrl, entityId, entityType},
})
export const sendIMChat = (projectId: Id, supplierId: Id, message: string) => ({
  type: IM_SEND_CHAT.REQUEST,
  messageType: 'TEXT',
  data: {projectId, supplierId, message},
})
export const sendIMSupplierItem = (data: {projectId: Id; supplierId: Id; [field: string]: unknown}) => ({
  type: IM_SEND_SUPPLIER_ITEM.REQUEST,
  messageType: 'SI',
  data,
})
export const fetchRecommendMessages = (quoteId?: Id) => ({
  type: FETCH_RECOMMEND_MESSAGES.REQUEST,
  params: quoteId ? {quoteId} : {},
})
export const connectChat = (quoteId?: Id, callback?: ChatCallback) => ({type: CONNECT_CHAT, quoteId, callback}) as const
export const disconnectChat = () => ({type: DISCONNECT_CHAT}) as const
export const clearRefreshContentStatus = () => ({type: CLEAR_REFRESH_CONTENT_STATUS}) as const
