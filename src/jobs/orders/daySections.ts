import {orUndefined} from '@/Component/lists/orUndefined'
import type {DealTransaction} from './requests'

/** The orders bought on one day. */
export interface OrderDaySection {
  /** "yyyy-MM-dd"; empty where the back end gave no day. */
  date: string
  data: DealTransaction[]
}

const dayOf = orUndefined(({bookDate}: DealTransaction) => bookDate?.slice(0, 10))

/** Groups the orders of all pages by day. Days keep the order in which they first appear; undated orders come last. */
export function groupByDay(orders: readonly DealTransaction[]): OrderDaySection[] {
  const days = new Map<string, DealTransaction[]>()
  const seenIds = new Set<DealTransaction['id']>()
  for (const order of orders) {
    // A new order shifts the pages, so the next page may repeat an order.
    if (seenIds.has(order.id)) continue
    seenIds.add(order.id)
    const date = dayOf(order) ?? ''
    const day = days.get(date)
    if (day) day.push(order)
    else days.set(date, [order])
  }
  const undated = days.get('')
  days.delete('')
  if (undated) days.set('', undated)
  return [...days].map(([date, data]) => ({date, data}))
}
