import {asTransaction, asUsage, orderStatuses, ordersOf, statusOf, usagesOf} from '../deals'
import {requireSession, localTime, ok, pageOf, refuse, localized, paramOf} from '../kit'
import type {Call, Routes, UserCall} from '../kit'
import type {Order} from '../seeds/deals'
import {localize} from '../bilingual'

const noOrder = (call: Call) => refuse('00404', localized(call, '找不到此訂單。', 'This order no longer exists.'))
const noCode = (call: Call) =>
  refuse('00092', localized(call, '找不到此兌換碼，請檢查後再輸入。', 'There is no such code. Please check it.'))

const isFound = (order: Order, keywords: string) => {
  const plain = keywords.replace(/\s/g, '').toLowerCase()
  return [order.consumerPhone, order.id, ...usagesOf(order).map(({code}) => code)].some(text =>
    text.replace(/\s/g, '').toLowerCase().includes(plain),
  )
}

/** Finds a code by itself or by the id of its redemption. */
const codeFor = ({world, user}: UserCall, key: string) => {
  for (const order of ordersOf(world, user.userId)) {
    const code = order.codes.find(candidate => candidate.code === key || candidate.usageId === key)
    if (code) return {order, code}
  }
  return undefined
}

/** Sold deals and their redemption. */
export const dealsRoutes = requireSession({
  'GET /api/supplier/deal/trans': call => {
    const [status, store, consumerId] = [
      paramOf(call, 'status'),
      paramOf(call, 'profileId'),
      paramOf(call, 'consumerId'),
    ]
    const [from, to] = [paramOf(call, 'startBuyDate'), paramOf(call, 'endBuyDate')]
    const found = ordersOf(call.world, call.user.userId)
      .filter(order => !status || statusOf(order) === status)
      .filter(order => !store || order.storeId === store)
      .filter(order => !consumerId || order.consumerId === consumerId)
      .filter(({bookDate}) => (!from || bookDate.slice(0, 10) >= from) && (!to || bookDate.slice(0, 10) <= to))
      .filter(order => isFound(order, paramOf(call, 'keywords')))
    return pageOf(localize(found.map(asTransaction), call.locale), call)
  },

  'GET /api/supplier/deal/trans/filter': ({locale}) =>
    ok(localize({status: Object.entries(orderStatuses).map(([value, label]) => ({value, label})), sort: []}, locale)),

  'GET /api/supplier/deal/trans/usage/:key': call => {
    const found = codeFor(call, call.params.key ?? '')
    return found ? ok(localize(asUsage(found.order, found.code), call.locale)) : noCode(call)
  },

  'GET /api/supplier/deal/trans/:id': call => {
    const order = ordersOf(call.world, call.user.userId).find(({id}) => id === call.params.id)
    return order ? ok(localize(asTransaction(order), call.locale)) : noOrder(call)
  },

  'POST /api/deal/trans/redeem': call => {
    const found = codeFor(call, paramOf(call, 'redeemCode'))
    if (!found || found.order.storeId !== paramOf(call, 'storeId')) return noCode(call)
    const {order, code} = found
    if (code.usageId) return refuse('00093', localized(call, '兌換碼已使用。', 'This code was used before.'))
    if (order.isRefunded)
      return refuse('00094', localized(call, '此訂單已退款，不能兌換。', 'This order was refunded.'))
    Object.assign(code, {
      usageId: `U${9000 + call.world.nextId('usage')}`,
      serviceDate: localTime().slice(0, 16),
      payoutAmount: Math.round(order.dealPrice * order.payoutShare),
    })
    // Redeemed codes come first, in the order of their redemption.
    order.codes = [
      ...usagesOf(order).filter(used => used !== code),
      code,
      ...order.codes.filter(({usageId}) => !usageId),
    ]
    return ok()
  },
})

/** `POST /sandbox/deals {"count": 500}` fills the list of orders; `{"sold": true}` adds one and notifies the app. */
export const dealsControls: Routes = {
  'POST /sandbox/deals': ({world, body}) => {
    const {orders} = world.data.deals
    const models = Object.values(orders)
    const addOrder = (overrides: Partial<Order>) => {
      const model = structuredClone(models[world.nextId('order') % models.length]!)
      const id = `DT${7000 + Object.keys(orders).length}`
      const codes = model.codes.map(({code}) => ({code: `${id}${code}`}))
      orders[id] = {...model, id, codes, ...overrides}
    }
    while (models.length && Object.keys(orders).length < Math.min(Number(body.count) || 0, 5000)) addOrder({})
    if (body.sold === true) {
      addOrder({bookDate: localTime().slice(0, 16)})
      world.pushEvent({type: 'DEAL_SOLD'})
    }
    return ok()
  },
}
