import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** Nothing in the app opens this screen yet. In the browser's console, `phone.screen('QuoteView', {quoteId})` does. */
export const quoteViewRoutes: RouteRecord[] = [
  {
    name: 'QuoteView',
    component: lazyScreen(() => import('./QuoteViewScreen').then(m => m.QuoteViewScreen)),
    record: ['quoteId'],
  },
]
