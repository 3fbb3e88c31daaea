import {createRequestTypes} from './requestTypes'

export const FETCH_NOTIFICATION_STATUS = createRequestTypes('FETCH_NOTIFICATION_STATUS')
export const FETCH_ANNOUNCEMENT = createRequestTypes('FETCH_ANNOUNCEMENT')
export const FETCH_SUPPLIER_NOTIFICATION_CONFIG = createRequestTypes('FETCH_SUPPLIER_NOTIFICATION_CONFIG')
export const UPDATE_SUPPLIER_NOTIFICATION_CONFIG = createRequestTypes('UPDATE_SUPPLIER_NOTIFICATION_CONFIG')
export const FETCH_CONSUMER_NOTIFICATION_CONFIG = createRequestTypes('FETCH_CONSUMER_NOTIFICATION_CONFIG')
export const UPDATE_CONSUMER_NOTIFICATION_CONFIG = createRequestTypes('UPDATE_CONSUMER_NOTIFICATION_CONFIG')
export const UPDATE_LOCAL_SUPPLIER_NOTIFICATION_CONFIG = 'UPDATE_LOCAL_SUPPLIER_NOTIFICATION_CONFIG'
export const UPDATE_LOCAL_CONSUMER_NOTIFICATION_CONFIG = 'UPDATE_LOCAL_CONSUMER_NOTIFICATION_CONFIG'
export const CONVERSATION_MESSAGE_VIEWED = 'CONVERSATION_MESSAGE_VIEWED'
export const UPDATE_NOTIFICATION_STATUS = 'UPDATE_NOTIFICATION_STATUS'
export const CONVERSATION_OPENED = 'CONVERSATION_OPENED'

/** The unread counts behind the tabs' badges. */
export interface NotificationStatus {
  unreadChatMessages?: number
  unreadInsiteMessages?: number
  [count: string]: unknown
}
export type NotificationConfig = Record<string, unknown>

export const fetchNotificationStatus = () => ({type: FETCH_NOTIFICATION_STATUS.REQUEST})
export const fetchAnnouncement = (id: string | number) => ({type: FETCH_ANNOUNCEMENT.REQUEST, id})
export const fetchSupplierNotificationConfig = () => ({type: FETCH_SUPPLIER_NOTIFICATION_CONFIG.REQUEST})
export const updateSupplierNotificationConfig = (data: NotificationConfig) => ({
  type: UPDATE_SUPPLIER_NOTIFICATION_CONFIG.REQUEST,
  data,
})
export const fetchConsumerNotificationConfig = () => ({type: FETCH_CONSUMER_NOTIFICATION_CONFIG.REQUEST})
export const updateConsumerNotificationConfig = (data: NotificationConfig) => ({
  type: UPDATE_CONSUMER_NOTIFICATION_CONFIG.REQUEST,
  data,
})
export const updateLocalSupplierNotificationConfig = (data: NotificationConfig) =>
  ({type: UPDATE_LOCAL_SUPPLIER_NOTIFICATION_CONFIG, data}) as const
export const updateLocalConsumerNotificationConfig = (data: NotificationConfig) =>
  ({type: UPDATE_LOCAL_CONSUMER_NOTIFICATION_CONFIG, data}) as const
export const conversationMessageViewed = (reduceNum: number) =>
  ({type: CONVERSATION_MESSAGE_VIEWED, payload: {reduceNum}}) as const
export const updateNotificatoinStatus = (status: NotificationStatus) =>
  ({type: UPDATE_NOTIFICATION_STATUS, payload: {status}}) as const
/** Clears the customer's unread count in the list of jobs, however the conversation was opened. */
export const conversationOpened = (consumerId: string) => ({type: CONVERSATION_OPENED, consumerId}) as const
