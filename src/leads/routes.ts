import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The lead list, first screen of the home tabs. */
export const RequestListScreen = lazyScreen(() => import('./LeadListScreen').then(m => m.RequestListScreen))

/** One request on which the pro has quoted; the conversations' route table opens it as a sheet. */
export const RequestDetailScreen = lazyScreen(() => import('./RequestDetailScreen').then(m => m.RequestDetailScreen))

export const requestViewRoutes: RouteRecord[] = [
  {name: 'SupplierRequestView', component: lazyScreen(() => import('./LeadViewScreen').then(m => m.RequestViewScreen))},
]

/** The body of a request, which the quote view shows beside its chat. */
export const OldRequestDetail = lazyScreen(() => import('./request-body/OldRequestDetail').then(m => m.OldRequestDetail))
