import {
  CONVERSATION_MESSAGE_VIEWED,
  FETCH_ANNOUNCEMENT,
  FETCH_CONSUMER_NOTIFICATION_CONFIG,
  FETCH_NOTIFICATION_STATUS,
  FETCH_SUPPLIER_NOTIFICATION_CONFIG,
  SIGNOUT,
  UPDATE_CONSUMER_NOTIFICATION_CONFIG,
  UPDATE_LOCAL_CONSUMER_NOTIFICATION_CONFIG,
  UPDATE_LOCAL_SUPPLIER_NOTIFICATION_CONFIG,
  UPDATE_NOTIFICATION_STATUS,
  UPDATE_SUPPLIER_NOTIFICATION_CONFIG,
} from '@/core'
import type {
  Action,
  conversationMessageViewed,
  ErrorRecord,
  NotificationConfig,
  NotificationStatus,
  updateNotificatoinStatus,
} from '@/core'

declare module '@/core/state' {
  interface RootState {
    notification: NotificationState
  }
}

interface NotificationState {
  /** The unread counts; empty until the first ones come. */
  status: NotificationStatus
  isLoadingNotificationStatus: boolean
  announcement: Record<string, unknown>
  isLoadingAnnouncement: boolean
  /** Which e-mails the pro wants. A switch changes at once, before it is saved. */
  supplierNotificationConfig: NotificationConfig
  /** The settings that the back end has saved. A switch returns to them if its change can't be saved. */
  savedSupplierNotificationConfig: NotificationConfig
  /** Saves in flight. */
  supplierNotificationConfigSaves: number
  /** Unset until the first request has ended. Only once "loaded" are the pro's settings known. */
  supplierNotificationConfigStatus?: 'loaded' | 'failed'
  isFetchingSupplierNotificationConfig: boolean
  isUpdatingSupplierNotificationConfig: boolean
  supplierNotificationConfigUpdated: boolean
  consumerNotificationConfig: NotificationConfig
  isFetchingConsumerNotificationConfig: boolean
  isUpdatingConsumerNotificationConfig: boolean
  consumerNotificationConfigUpdated: boolean
  /** Why the last request failed. */
  error: ErrorRecord
}

const initialState: NotificationState = {
  status: {},
  isLoadingNotificationStatus: false,
  announcement: {},
  isLoadingAnnouncement: false,
  supplierNotificationConfig: {},
  savedSupplierNotificationConfig: {},
  supplierNotificationConfigSaves: 0,
  isFetchingSupplierNotificationConfig: false,
  isUpdatingSupplierNotificationConfig: false,
  supplierNotificationConfigUpdated: false,
  consumerNotificationConfig: {},
  isFetchingConsumerNotificationConfig: false,
  isUpdatingConsumerNotificationConfig: false,
  consumerNotificationConfigUpdated: false,
  error: {},
}

type Payload<Creator extends (...args: never[]) => {payload: unknown}> = ReturnType<Creator>['payload']

const replyOf = ({result}: Action) => (result?.data ?? {}) as Record<string, unknown>
const errorOf = ({error}: Action) => error ?? {}

const withSaveEnded = (state: NotificationState): NotificationState => ({
  ...state,
  isFetchingSupplierNotificationConfig: false,
  isUpdatingSupplierNotificationConfig: false,
  supplierNotificationConfigSaves: Math.max(0, state.supplierNotificationConfigSaves - 1),
})

export function notificationReducer(state: NotificationState = initialState, action: Action): NotificationState {
  switch (action.type) {
    case FETCH_NOTIFICATION_STATUS.REQUEST:
      return {...state, isLoadingNotificationStatus: true, error: {}}
    case FETCH_NOTIFICATION_STATUS.SUCCESS:
      return {...state, isLoadingNotificationStatus: false, status: replyOf(action)}
    case FETCH_NOTIFICATION_STATUS.FAILURE:
      return {...state, isLoadingNotificationStatus: false, error: errorOf(action)}
    case UPDATE_NOTIFICATION_STATUS: {
      const {status} = action.payload as Payload<typeof updateNotificatoinStatus>
      return {...state, status: {...state.status, ...status}}
    }
    case CONVERSATION_MESSAGE_VIEWED: {
      const {reduceNum} = action.payload as Payload<typeof conversationMessageViewed>
      // The count may be missing, or may no longer include those messages.
      const unreadChatMessages = Math.max(0, (state.status.unreadChatMessages ?? 0) - reduceNum)
      return {...state, status: {...state.status, unreadChatMessages}}
    }

    case FETCH_ANNOUNCEMENT.REQUEST:
      return {...state, isLoadingAnnouncement: true, announcement: {}, error: {}}
    case FETCH_ANNOUNCEMENT.SUCCESS:
      return {...state, isLoadingAnnouncement: false, announcement: replyOf(action)}
    case FETCH_ANNOUNCEMENT.FAILURE:
      return {...state, isLoadingAnnouncement: false, announcement: {}, error: errorOf(action)}

    case FETCH_SUPPLIER_NOTIFICATION_CONFIG.REQUEST:
      return {...state, isFetchingSupplierNotificationConfig: true, error: {}}
    case FETCH_SUPPLIER_NOTIFICATION_CONFIG.SUCCESS: {
      // The reply is stale if a switch was changed or saved since the request.
      if (!state.isFetchingSupplierNotificationConfig || state.supplierNotificationConfigSaves > 0) return state
      const config = replyOf(action)
      return {
        ...state,
        isFetchingSupplierNotificationConfig: false,
        supplierNotificationConfigStatus: 'loaded',
        savedSupplierNotificationConfig: config,
        supplierNotificationConfig: config,
      }
    }
    case FETCH_SUPPLIER_NOTIFICATION_CONFIG.FAILURE:
      return {
        ...state,
        isFetchingSupplierNotificationConfig: false,
        supplierNotificationConfigStatus: state.supplierNotificationConfigStatus ?? 'failed',
        error: errorOf(action),
      }
    case UPDATE_LOCAL_SUPPLIER_NOTIFICATION_CONFIG:
      return {
        ...state,
        isFetchingSupplierNotificationConfig: false,
        supplierNotificationConfig: action.data as NotificationConfig,
      }
    case UPDATE_SUPPLIER_NOTIFICATION_CONFIG.REQUEST: {
      const supplierNotificationConfigSaves = state.supplierNotificationConfigSaves + 1
      return {...state, isUpdatingSupplierNotificationConfig: true, supplierNotificationConfigSaves, error: {}}
    }
    case UPDATE_SUPPLIER_NOTIFICATION_CONFIG.SUCCESS:
      return {
        ...withSaveEnded(state),
        supplierNotificationConfigUpdated: true,
        savedSupplierNotificationConfig: action.data as NotificationConfig,
      }
    case UPDATE_SUPPLIER_NOTIFICATION_CONFIG.FAILURE: {
      const next = withSaveEnded({...state, error: errorOf(action)})
      // A later save, still in flight, includes this switch.
      return next.supplierNotificationConfigSaves > 0
        ? next
        : {...next, supplierNotificationConfig: state.savedSupplierNotificationConfig}
    }

    case FETCH_CONSUMER_NOTIFICATION_CONFIG.REQUEST:
      return {...state, isFetchingConsumerNotificationConfig: true, error: {}}
    case FETCH_CONSUMER_NOTIFICATION_CONFIG.SUCCESS:
      return {...state, isFetchingConsumerNotificationConfig: false, consumerNotificationConfig: replyOf(action)}
    case FETCH_CONSUMER_NOTIFICATION_CONFIG.FAILURE:
      return {...state, isFetchingConsumerNotificationConfig: false, error: errorOf(action)}
    case UPDATE_LOCAL_CONSUMER_NOTIFICATION_CONFIG:
      return {...state, consumerNotificationConfig: action.data as NotificationConfig}
    case UPDATE_CONSUMER_NOTIFICATION_CONFIG.REQUEST:
      return {...state, isUpdatingConsumerNotificationConfig: true, error: {}}
    case UPDATE_CONSUMER_NOTIFICATION_CONFIG.SUCCESS:
      return {...state, isUpdatingConsumerNotificationConfig: false, consumerNotificationConfigUpdated: true}
    case UPDATE_CONSUMER_NOTIFICATION_CONFIG.FAILURE:
      return {...state, isUpdatingConsumerNotificationConfig: false, error: errorOf(action)}

    case SIGNOUT.REQUEST:
      return initialState
    default:
      return state
  }
}
