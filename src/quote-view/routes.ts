import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** Nothing in the app leads here: the marketplace may open it later, and the browser's console can. */
export const quoteViewRoutes: RouteRecord[] = [
  {
    name: 'QuoteView',
    component: lazyScreen(() => import('./QuoteViewScreen').then(m => m.QuoteViewScreen)),
    record: ['quoteId'],
  },
]
