import {lazyScreen, slidesUp} from '@/core'
import type {RouteRecord} from '@/core'

/** The second home tab. */
export const jobTabRoutes: RouteRecord[] = [
  {
    name: 'JobList',
    component: lazyScreen(() => import('./JobListViewScreen').then(m => m.JobListViewScreen)),
  },
]

/** All jobs and orders of one customer. The chat opens this screen and registers its route. */
export const ConsumerServiceListScreen = lazyScreen(() =>
  import('./ConsumerServiceListScreen').then(m => m.ConsumerServiceListScreen),
)

/** Order screens that open above the home tabs. */
export const dealRoutes: RouteRecord[] = [
  {
    name: 'RedeemDeal',
    component: lazyScreen(() => import('./redeem/RedemptionScreen').then(m => m.RedemptionScreen)),
    options: slidesUp,
  },
  {
    name: 'DealTransDetail',
    component: lazyScreen(() => import('./deal/TransactionDetailScreen').then(m => m.TransactionDetailScreen)),
    record: ['id', 'usageId'],
  },
]
