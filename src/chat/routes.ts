import {lazyScreen, slidesUp} from '@/core'
import type {RouteRecord} from '@/core'
import {ConsumerServiceListScreen} from '@/jobs'
import {RequestDetailScreen} from '@/leads'

/** Screens that open above the home tabs: the conversation, and those of other features that it leads to. */
export const chatRoutes: RouteRecord[] = [
  {name: 'RequestDetail', component: RequestDetailScreen, options: slidesUp, record: ['requestId', 'quoteId']},
  {
    name: 'ChatScreen',
    component: lazyScreen(() => import('./conversation/ChatScreen').then(m => m.ChatScreen)),
    record: ['consumerId', 'convId'],
    keepWhileInUse: true,
  },
  {name: 'ConsumerServiceList', component: ConsumerServiceListScreen},
]
