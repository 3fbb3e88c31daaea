import {setTimeout as pause} from 'node:timers/promises'
import {
  billFor,
  couponOf,
  endCharge,
  isRefused,
  pricedBill,
  priceWith,
  completePayment,
  resultOf,
  settleBill,
  startCharge,
} from '../bills'
import {requireSession, itemOf, ok, refuse, localized, paramOf} from '../kit'
import type {Call, Routes, UserCall} from '../kit'
import {captchaScript, redirectTo, payPage} from '../payPages'
import {takeReceipt} from '../receipts'
import type {Bill} from '../seeds/bills'
import {localize} from '../bilingual'

const noBill = (call: Call) => refuse('00404', localized(call, '找不到此帳單。', 'This bill no longer exists.'))
const noCode = (call: Call) =>
  refuse('00121', localized(call, '優惠碼無效或已過期。', 'This promo code is invalid or has expired.'))

const billOf = ({world, user}: UserCall, id: string | undefined) => {
  const bill = itemOf(world.data.bills.bills, id)
  return bill?.ownerId === user.userId ? bill : undefined
}

const paymentOf = (call: Call, bill: Bill) =>
  localize(
    {...resultOf(bill, call.origin), failReason: isRefused(bill) ? call.world.data.bills.next.failReason : undefined},
    call.locale,
  )

/** The bill as the app gets it. Details of an open or failed payment are only in the reply to that payment. */
const billReply = (call: Call, bill: Bill, voucher = '') => {
  const {
    attempt: _attempt,
    charge: _charge,
    ownerId: _owner,
    ...record
  } = pricedBill(bill, couponOf(call.world, voucher))
  return {...localize(record, call.locale), payment: bill.status === 'SUCCESS' ? paymentOf(call, bill) : undefined}
}

/** The checkout sends the coupon as `coupon` or as `voucherId`. */
const attemptOf = (call: Call, bill: Bill, paymentMethod: string) => {
  const coupon = couponOf(call.world, paramOf(call, 'coupon') || paramOf(call, 'voucherId'))
  return {paymentMethod, amount: priceWith(bill, coupon)}
}

const wallets = {
  payme: {name: 'PayMe', color: '#db0011'},
  xpay: {name: 'X Wallet', color: '#1b1b3a'},
  alipayhk: {name: 'AlipayHK', color: '#1677ff'},
  atome: {name: 'Atome', color: '#1b1b3a'},
}
type Wallet = keyof typeof wallets

/** Replies with the address of the wallet's page, where the bill is paid. Without a `field` it is the whole `data`. */
const openWallet = (wallet: Wallet, field?: string) => (call: UserCall) => {
  const bill = billOf(call, paramOf(call, 'billId'))
  if (!bill) return noBill(call)
  if (bill.status !== 'SUCCESS')
    Object.assign(bill, {status: 'PAYING', attempt: attemptOf(call, bill, wallet.toUpperCase())})
  const page = `${call.origin}/wallet/${wallet}/${bill.billId}?world=${encodeURIComponent(call.world.name)}`
  return ok(field ? {[field]: page} : page)
}

const walletStatus = (call: UserCall) => {
  const bill = billOf(call, paramOf(call, 'billId'))
  if (!bill) return noBill(call)
  const {next} = call.world.data.bills
  const paid = bill.status === 'SUCCESS' && next.unpaidAnswers <= 0
  if (!paid) next.unpaidAnswers = Math.max(0, next.unpaidAnswers - 1)
  return ok({paid, billResult: billReply(call, bill), paymentResult: paymentOf(call, bill)})
}

const dollars = (cents = 0) => `HK$${cents / 100}`

/** Web pages that open during a payment. */
const pages: Routes = {
  'GET /captcha/api.js': () => captchaScript,

  'GET /bank/:billId': call =>
    payPage(call, {
      title: 'Example Bank',
      text: `確認以信用卡付款 ${dollars(itemOf(call.world.data.bills.bills, call.params.billId)?.attempt?.amount)}\nConfirm this card payment`,
      answers: [
        ['agreed', '確認 Confirm'],
        ['refused', '拒絕 Refuse'],
      ],
    }),
  'POST /bank/:billId': call => {
    const bill = itemOf(call.world.data.bills.bills, call.params.billId)
    if (bill?.attempt) bill.attempt.bankAnswer = paramOf(call, 'answer') === 'refused' ? 'refused' : 'agreed'
    return redirectTo(`${call.origin}/bill/${call.params.billId}/card-verify`)
  },
  'GET /bill/:billId/:kind': call =>
    payPage(call, {title: 'Vako', text: '請返回應用程式。\nPlease go back to the app.', color: '#2cb5ba'}),

  'GET /wallet/:wallet/:billId': call => {
    const bill = itemOf(call.world.data.bills.bills, call.params.billId)
    const {name, color} = wallets[call.params.wallet as Wallet] ?? wallets.payme
    return bill?.status === 'SUCCESS'
      ? payPage(call, {title: name, color, text: '付款完成，請返回 Vako。\nPaid. Please go back to Vako.'})
      : payPage(call, {
          title: name,
          color,
          text: `付款給 Vako\nPay Vako\n${dollars(bill?.attempt?.amount)}`,
          answers: [['paid', '付款 Pay']],
        })
  },
  'POST /wallet/:wallet/:billId': call => {
    const bill = itemOf(call.world.data.bills.bills, call.params.billId)
    if (bill) {
      const {amount} = bill.attempt ?? {amount: bill.price}
      settleBill(call.world, bill, {paymentMethod: String(call.params.wallet).toUpperCase(), amount})
    }
    return redirectTo(`${call.origin}${call.path}?world=${encodeURIComponent(call.world.name)}`)
  },
}

/** Bills and every way of paying them. */
export const billsRoutes: Routes = {
  ...pages,
  ...requireSession({
    'POST /api/bill': call => {
      const {packs, promoCodes} = call.world.data.wallet
      const pack = itemOf(packs, paramOf(call, 'itemId'))
      const coupon = paramOf(call, 'coupon')
      const percentOff = coupon ? itemOf(promoCodes, coupon) : 0
      if (!pack) return refuse('00404', localized(call, '此套裝已停售。', 'This package is no longer sold.'))
      if (percentOff === undefined)
        return refuse('00120', localized(call, '優惠代碼已失效。', 'The promo code has expired.'))
      return ok({billId: billFor(call.world, call.user.userId, pack, percentOff).billId})
    },

    'GET /api/bill/:billId': call => {
      const bill = billOf(call, call.params.billId)
      if (!bill) return noBill(call)
      completePayment(call.world, bill)
      const voucher = paramOf(call, 'voucherId')
      const coupon = couponOf(call.world, voucher)
      if (voucher && !coupon) return noCode(call)
      if (coupon?.code) coupon.isRedeemed = true
      return ok(billReply(call, bill, voucher))
    },

    'GET /api/consumer/coupon': call =>
      ok(
        localize(
          Object.values(call.world.data.bills.coupons)
            .filter(({code, isRedeemed}) => !code || isRedeemed)
            .map(({code: _code, isRedeemed: _isRedeemed, ...coupon}) => coupon),
          call.locale,
        ),
      ),

    /** Pays a bill, or takes the receipt of an App Store purchase. */
    'POST /api/payment/pay': async call => {
      const method = paramOf(call, 'paymentMethod')
      if (method === 'APPLE') return takeReceipt(call)
      const bill = billOf(call, paramOf(call, 'billId'))
      if (!bill) return noBill(call)
      completePayment(call.world, bill)
      startCharge(
        call.world,
        bill,
        attemptOf(call, bill, method),
        itemOf(call.world.data.wallet.cards, paramOf(call, 'paymentCardId'))?.last4,
      )
      endCharge(call.world, bill)
      while (bill.charge && !call.signal.aborted) {
        await pause(50)
        endCharge(call.world, bill)
      }
      return ok(paymentOf(call, bill))
    },

    'POST /api/payme/payment/create': openWallet('payme', 'paymeAppLink'),
    'POST /api/atome/payment/create': openWallet('atome', 'atomeAppLink'),
    'POST /api/xpay/payment/create': openWallet('xpay', 'payLinkUrl'),
    'POST /api/alipayhk/payment/parameters': openWallet('alipayhk'),
    'POST /api/payme/payment/status': walletStatus,
    'POST /api/atome/payment/status': walletStatus,
    'POST /api/xpay/payment/status': walletStatus,
    'POST /api/alipayhk/payment/status': walletStatus,
  }),
}

/** `POST /sandbox/bills {"pay": "B101"}` pays a bill as if the pro had done so elsewhere. */
export const billsControls: Routes = {
  'POST /sandbox/bills': ({world, body}) => {
    const bill = itemOf(world.data.bills.bills, String(body.pay))
    if (!bill) return refuse('404', 'There is no such bill.')
    settleBill(world, bill, {paymentMethod: 'PAYME', amount: bill.price})
    return ok()
  },
}
