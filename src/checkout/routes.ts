import {lazyScreen, noSwipeBack} from '@/core'
import type {RouteRecord} from '@/core'

/** A bill, and what became of it. */
export const checkoutRoutes: RouteRecord[] = [
  {
    name: 'PaymentScreen',
    component: lazyScreen(() => import('./PaymentScreen').then(m => m.PaymentScreen)),
    // Whoever leaves is asked first.
    options: noSwipeBack,
  },
  {
    name: 'PaymentReceiptDashboard',
    component: lazyScreen(() => import('./receipt/PaymentReceiptDashboard').then(m => m.PaymentReceiptDashboard)),
    record: ['billId', 'payType'],
  },
]
