import {moveCredits} from './credits'
import type {World} from './kit'
import {localTime} from './kit'
import {creditBill, creditLines} from './seeds/bills'
import type {Attempt, Bill, Coupon} from './seeds/bills'
import type {CreditPack} from './seeds/wallet'
import {words} from './words'

export const packName = ({itemName, credit}: CreditPack) => itemName ?? words(`${credit} 金幣`, `${credit} credits`)

/** Cents, whole ones. */
export const reducedPrice = (price: number, percentOff: number): number => Math.round(price * (1 - percentOff / 100))

/** A bill for credits, not paid yet. */
export const billFor = (world: World, ownerId: string, pack: CreditPack, percentOff = 0): Bill => {
  const price = reducedPrice(pack.price, percentOff)
  const bill = creditBill({
    billId: `B${100 + world.nextId('bill')}`,
    ownerId,
    price: pack.price,
    itemId: pack.id,
    itemName: packName(pack),
    quantity: pack.credit,
  })
  if (price < pack.price) {
    bill.price = price
    bill.details.push({
      itemName: words('優惠代碼', 'Promo code'),
      amount: price - pack.price,
      parentItemName: creditLines.discount,
    })
  }
  world.data.bills.bills[bill.billId] = bill
  return bill
}

/** By its id or as a promo code. */
export const couponOf = (world: World, given: string): Coupon | undefined =>
  Object.values(world.data.bills.coupons).find(({id, code}) => id === given || code === given)

export const priceWith = (bill: Bill, coupon: Coupon | undefined): number =>
  Math.max(0, bill.price - (coupon?.discountAmount ?? 0))

/** As the checkout shows it, with what a coupon takes off. */
export const pricedBill = (bill: Bill, coupon: Coupon | undefined) => {
  const price = priceWith(bill, coupon)
  const amount = price - bill.price
  const line = coupon && {itemName: coupon.name, amount, parentItemName: creditLines.discount}
  const totalPrice = bill.totalPrice && bill.totalPrice + amount
  return {
    ...bill,
    price,
    totalPrice,
    details: line ? [...bill.details, line] : bill.details,
    voucherId: coupon?.code && coupon.id,
  }
}

const paidStatus = {TO_STORE: 'PA_SUCCESS', MONTHLYPAY: 'MP_SUCCESS'} as Record<string, string>

/** Neither open nor paid nor on its way: the names for that are many. */
export const isRefused = ({status}: Bill): boolean => !['OPEN', 'PAYING', 'SUCCESS'].includes(status)

/** What the checkout reads of a payment, whatever came of it. */
export const resultOf = (bill: Bill, origin: string) => {
  const {billId, type, itemId, itemName, quantity, currency, status, attempt, dealId, packageNumber} = bill
  const paymentMethod = attempt?.paymentMethod ?? ''
  return {
    status: status === 'SUCCESS' ? (paidStatus[paymentMethod] ?? status) : status,
    id: attempt?.id ?? `P${billId}`,
    userId: bill.ownerId,
    paymentMethod,
    amount: attempt?.amount ?? bill.price,
    credit: type === 'BC' ? quantity : 0,
    currency,
    type,
    billId,
    itemId,
    itemName,
    quantity,
    dealId,
    packageNumber,
    stripeRedirectUrl: attempt?.bankAnswer === 'waiting' ? `${origin}/bank/${billId}` : undefined,
  }
}

/** The money is there. Nobody sends it back: what is charged twice is paid twice. */
export const settleBill = (world: World, bill: Bill, attempt: Attempt): void => {
  bill.status = 'SUCCESS'
  bill.attempt = attempt
  if (bill.type !== 'BC') return
  moveCredits(world, bill.ownerId, bill.quantity, words('充值金幣', 'Credits bought'))
  world.data.wallet.purchases.unshift({
    id: `${localTime().slice(0, 10).replaceAll('-', '')}${1000 + world.nextId('purchase')}`,
    ownerId: bill.ownerId,
    status: 'SUCCESS',
    itemName: bill.itemName,
    paymentMethod: attempt.paymentMethod,
    amount: attempt.amount,
  })
}

/** Test cards: what their banks say. */
const banks: Record<string, 'ask' | 'refuse'> = {3155: 'ask', 3220: 'ask', '0002': 'refuse'}

/** Whoever charges a bill anew while a charge is at work on it has two. */
export const startCharge = (world: World, bill: Bill, attempt: Attempt, last4 = ''): void => {
  const {next} = world.data.bills
  const bank = banks[last4]
  const isAsked = bank === 'ask' || attempt.paymentMethod === 'BANK_TRANSFER'
  const outcome = next.status || (bank === 'refuse' ? 'DECLINED' : isAsked ? 'PAYING' : 'SUCCESS')
  if (bill.charge) endCharge(world, bill, Infinity)
  const bankAnswer = outcome === 'PAYING' && attempt.paymentMethod === 'STRIPE' ? 'waiting' : undefined
  bill.charge = {
    attempt: {...attempt, id: `P${world.nextId('payment')}`, bankAnswer},
    outcome,
    endsAt: Date.now() + next.takesMs,
  }
}

/** What the payment service has done by now. */
export const endCharge = (world: World, bill: Bill, now = Date.now()): void => {
  const {charge} = bill
  if (!charge || now < charge.endsAt) return
  delete bill.charge
  if (charge.outcome === 'SUCCESS') settleBill(world, bill, charge.attempt)
  else if (bill.status !== 'SUCCESS') Object.assign(bill, {status: charge.outcome, attempt: charge.attempt})
}

/** Once the bank has its answer, a payment takes a moment more. */
export const proceed = (world: World, bill: Bill): void => {
  const {next} = world.data.bills
  endCharge(world, bill)
  if (bill.status !== 'PAYING' || !bill.attempt?.bankAnswer || bill.attempt.bankAnswer === 'waiting') return
  if (next.payingAnswers > 0) next.payingAnswers--
  else if (bill.attempt.bankAnswer === 'refused') bill.status = 'FAIL'
  else settleBill(world, bill, bill.attempt)
}
