import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** Nothing in the app opens this screen yet; `phone.screen('QuoteView', {quoteId})` in the browser's console does. */
export const quoteViewRoutes: RouteRecord[] = [
  {
    name: 'QuoteView',
    component: lazyScreen(() => import('./QuoteViewScreen').then(m => m.QuoteViewScreen)),
    record: ['quoteId'],
  },
]
