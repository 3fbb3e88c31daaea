/** Orders of deals: shared by the routes for orders, redemptions and payouts. */
import type {World} from './kit'
import type {DealCode, Order} from './seeds/deals'
import {bilingual} from './bilingual'
import type {BilingualText} from './bilingual'

/** Newest first. */
export const ordersOf = (world: World, ownerId: string): Order[] =>
  Object.values(world.data.deals.orders)
    .filter(order => order.ownerId === ownerId)
    .sort((a, b) => b.bookDate.localeCompare(a.bookDate))

export const usagesOf = (order: Order): DealCode[] => order.codes.filter(({usageId}) => usageId)

export const orderStatuses: Record<string, BilingualText> = {
  PAID: bilingual('待兌換', 'Not redeemed'),
  USING: bilingual('兌換中', 'In use'),
  DONE: bilingual('已兌換', 'Redeemed'),
  REFUNDED: bilingual('已退款', 'Refunded'),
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

/** One code of an order as the app reads it, together with the order. */
export const asUsage = (order: Order, {code, usageId, serviceDate}: DealCode) => ({
  ...asTransaction(order),
  serviceDate,
  redeemSource: usageId && bilingual('專家兌換', 'Redeemed by the pro'),
  redeemCode: code,
  redeemCodeStatus: usageId ? 'USED' : 'READY',
})
