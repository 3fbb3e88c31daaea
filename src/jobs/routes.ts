import {comingRoutes} from '@/core'
import type {RouteRecord} from '@/core'

/** The second home tab. */
export const jobTabRoutes: RouteRecord[] = comingRoutes('JobList')

/** Sold deals above the home tabs. */
export const dealRoutes: RouteRecord[] = comingRoutes('RedeemDeal', 'DealTransDetail')
