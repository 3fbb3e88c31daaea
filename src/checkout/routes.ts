import {comingRoutes} from '@/core'
import type {RouteRecord} from '@/core'

/** A bill, and what became of it. */
export const checkoutRoutes: RouteRecord[] = comingRoutes('PaymentScreen', 'PaymentReceiptDashboard')
