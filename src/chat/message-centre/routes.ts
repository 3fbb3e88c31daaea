import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The stack of the tab `MessageCenter`. */
export const messageCentreRoutes: RouteRecord[] = [
  {
    name: 'ConversationList',
    component: lazyScreen(() => import('./ConversationListScreen').then(m => m.ConversationListScreen)),
  },
]
