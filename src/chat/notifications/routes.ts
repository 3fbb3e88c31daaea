import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The stack of the tab `Notification`. */
export const notificationRoutes: RouteRecord[] = [
  {name: 'NotificationList', component: lazyScreen(() => import('./NotificationScreen').then(m => m.NotificationScreen))},
  {
    name: 'NotificationDetail',
    component: lazyScreen(() => import('./NotificationDetailScreen').then(m => m.NotificationDetailScreen)),
  },
]
