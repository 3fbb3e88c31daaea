import type {RootState} from '@/core'

export const selectUnreadChats = (state: RootState) => state.notification.status.unreadChatMessages ?? 0
export const selectUnreadNotifications = (state: RootState) => state.notification.status.unreadInsiteMessages ?? 0
