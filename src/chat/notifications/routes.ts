import {APP_TYPE} from '@/buildSettings'
import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The stack of the tab `Notification`. */
export const notificationRoutes: RouteRecord[] = [
  {
    name: 'NotificationList',
    component: lazyScreen(() => import('./NotificationScreen').then(m => m.NotificationScreen)),
    initialParams: {userType: APP_TYPE},
  },
  {
    name: 'NotificationDetail',
    component: lazyScreen(() => import('./NotificationDetailScreen').then(m => m.NotificationDetailScreen)),
    record: ['notificationId'],
  },
]
