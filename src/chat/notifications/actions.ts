import type {NotificationItem} from './requests'

export const OPEN_NOTIFICATION = 'OPEN_NOTIFICATION'

/** Opens what the notification is about. */
export const openNotification = (notification: NotificationItem) => ({type: OPEN_NOTIFICATION, notification}) as const
