import {orNothing} from '@/Component/lists/orNothing'
import type {DealTransaction} from './requests'

/** The orders of one day of purchase. */
export interface OrderDaySection {
  /** "yyyy-MM-dd"; empty where the back end gave no day. */
  date: string
  data: DealTransaction[]
}

const dayOf = orNothing(({bookDate}: DealTransaction) => bookDate?.slice(0, 10))

/** Days stand in the order in which they first come up; one that runs on into the next page stays one. */
export function groupByDay(orders: readonly DealTransaction[]): OrderDaySection[] {
  const days = new Map<string, DealTransaction[]>()
  const known = new Set<DealTransaction['id']>()
  for (const order of orders) {
    // A new order pushes a known one on to the next page.
    if (known.has(order.id)) continue
    known.add(order.id)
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
