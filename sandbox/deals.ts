import type {World} from './kit'
import type {DealCode, Order} from './seeds/deals'
import {words} from './words'
import type {Words} from './words'

/** What orders, redemptions and payouts have in common. */

/** Newest first. */
export const ordersOf = (world: World, ownerId: string): Order[] =>
  Object.values(world.data.deals.orders)
    .filter(order => order.ownerId === ownerId)
    .sort((one, other) => other.bookDate.localeCompare(one.bookDate))

export const usagesOf = (order: Order): DealCode[] => order.codes.filter(({usageId}) => usageId)

export const orderStatuses: Record<string, Words> = {
  PAID: words('待兌換', 'Not redeemed'),
  USING: words('兌換中', 'In use'),
  DONE: words('已兌換', 'Redeemed'),
  REFUNDED: words('已退款', 'Refunded'),
}

export const statusOf = (order: Order): string => {
  const used = usagesOf(order).length
  if (order.isRefunded) return 'REFUNDED'
  return used === 0 ? 'PAID' : used < order.codes.length ? 'USING' : 'DONE'
}

/** An order as the app reads it. */
export const asTransaction = (order: Order) => {
  const {codes, ownerId: _owner, payoutShare: _share, isRefunded, ...facts} = order
  const used = usagesOf(order)
  return {
    ...facts,
    statusLabel: orderStatuses[statusOf(order)],
    payoutAmount: used.reduce((sum, {payoutAmount = 0}) => sum + payoutAmount, 0),
    quantity: codes.length,
    serviceTimes: codes.length,
    remainServiceTimes: isRefunded ? 0 : codes.length - used.length,
    usages: used.map(({code, serviceDate, payoutAmount}) => ({redeemCode: code, serviceDate, payoutAmount})),
  }
}

/** The same for one of its codes. */
export const asUsage = (order: Order, {code, usageId, serviceDate}: DealCode) => ({
  ...asTransaction(order),
  serviceDate,
  redeemSource: usageId && words('專家兌換', 'Redeemed by the pro'),
  redeemCode: code,
  redeemCodeStatus: usageId ? 'USED' : 'READY',
})
