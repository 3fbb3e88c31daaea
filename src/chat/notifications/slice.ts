import {
  CONVERSATION_MESSAGE_VIEWED, FETCH_NOTIFICATION_STATUS, SIGNOUT, UPDATE_NOTIFICATION_STATUS
} from '@/core'
import type {Action, NotificationStatus, conversationMessageViewed,
  updateNotificatoinStatus} from '@/core'

export interface NotificationState {
  /** The unread counts; empty until the first ones come. */
  status: NotificationStatus
  isLoadingNotificationStatus: boolean
}

const initialState: NotificationState = {status: {}, isLoadingNotificationStatus: false}

type Payload<Creator extends (...args: never[]) => {payload: unknown}> = ReturnType<Creator>['payload']

export function notificationReducer(state: NotificationState = initialState, action: Action): NotificationState {
  switch (action.type) {
    case FETCH_NOTIFICATION_STATUS.REQUEST:
      return {...state, isLoadingNotificationStatus: true}
    case FETCH_NOTIFICATION_STATUS.SUCCESS:
      return {...state, status: (action.result?.data ?? {}) as NotificationStatus, isLoadingNotificationStatus: false}
    case FETCH_NOTIFICATION_STATUS.FAILURE:
      return {...state, isLoadingNotificationStatus: false}
    case UPDATE_NOTIFICATION_STATUS: {
      const {status} = action.payload as Payload<typeof updateNotificatoinStatus>
      return {...state, status: {...state.status, ...status}}
    }
    case CONVERSATION_MESSAGE_VIEWED: {
      const {reduceNum} = action.payload as Payload<typeof conversationMessageViewed>
      const {unreadChatMessages} = state.status
      if (typeof unreadChatMessages !== 'number') return state
      return {...state, status: {...state.status, unreadChatMessages: unreadChatMessages - reduceNum || 0}}
    }
    case SIGNOUT.REQUEST:
      return initialState
    default:
      return state
  }
}
