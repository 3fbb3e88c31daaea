import {billFor, payBill} from '../bills'
import {forUsers, itemOf, ok, refuse, say, text} from '../kit'
import type {Call, Routes, UserCall} from '../kit'
import {takeReceipt} from '../receipts'
import {speak} from '../words'

const noBill = (call: Call) => refuse('00404', say(call, '找不到此帳單。', 'This bill no longer exists.'))

const billOf = ({world, user}: UserCall, id: string | undefined) => {
  const bill = itemOf(world.data.bills.bills, id)
  return bill?.ownerId === user.userId ? bill : undefined
}

/** Bills and every way of paying them. */
export const billsRoutes = forUsers({
  'POST /api/bill': call => {
    const {packs, promoCodes} = call.world.data.wallet
    const pack = itemOf(packs, text(call, 'itemId'))
    const coupon = text(call, 'coupon')
    const percentOff = coupon ? itemOf(promoCodes, coupon) : 0
    if (!pack) return refuse('00404', say(call, '此套裝已停售。', 'This package is no longer sold.'))
    if (percentOff === undefined) return refuse('00120', say(call, '優惠代碼已失效。', 'The promo code has expired.'))
    return ok({billId: billFor(call.world, call.user.userId, pack, percentOff).billId})
  },

  'GET /api/bill/:billId': call => {
    const bill = billOf(call, call.params.billId)
    if (!bill) return noBill(call)
    const payment = bill.status === 'SUCCESS' ? payBill(call.world, bill, 'STRIPE') : undefined
    return ok(speak({...bill, payment}, call.locale))
  },

  /** A bill, or what the phone's own store sold. */
  'POST /api/payment/pay': call => {
    if (text(call, 'paymentMethod') === 'APPLE') return takeReceipt(call)
    const bill = billOf(call, text(call, 'billId'))
    return bill ? ok(speak(payBill(call.world, bill, text(call, 'paymentMethod')), call.locale)) : noBill(call)
  },
})

/** `POST /sandbox/bills {"pay": "B101"}` pays a bill as if the pro had done so elsewhere. */
export const billsControls: Routes = {
  'POST /sandbox/bills': ({world, body}) => {
    const bill = itemOf(world.data.bills.bills, String(body.pay))
    return bill ? ok(payBill(world, bill, 'PAYME')) : refuse('404', 'There is no such bill.')
  },
}
