import {lazyScreen, noSwipeBack} from '@/core'
import type {RouteRecord} from '@/core'

/** The checkout, and the receipt screen that waits for a payment's outcome. */
export const checkoutRoutes: RouteRecord[] = [
  {
    name: 'PaymentScreen',
    component: lazyScreen(() => import('./PaymentScreen').then(m => m.PaymentScreen)),
    // A swipe would skip the confirmation dialog.
    options: noSwipeBack,
  },
  {
    name: 'PaymentReceiptDashboard',
    component: lazyScreen(() => import('./receipt/PaymentReceiptDashboard').then(m => m.PaymentReceiptDashboard)),
    record: ['billId', 'payType'],
  },
]
