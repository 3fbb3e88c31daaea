import {moveCredits} from './credits'
import type {World} from './kit'
import {localTime} from './kit'
import {creditBill, creditLines} from './seeds/bills'
import type {Attempt, Bill, Coupon} from './seeds/bills'
import type {CreditPack} from './seeds/wallet'
import {bilingual} from './bilingual'

const packName = ({itemName, credit}: CreditPack) => itemName ?? bilingual(`${credit} 金幣`, `${credit} credits`)

/** Rounded to whole cents. */
export const reducedPrice = (price: number, percentOff: number): number => Math.round(price * (1 - percentOff / 100))

/** Creates an unpaid bill for a package of credits. */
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
      itemName: bilingual('優惠代碼', 'Promo code'),
      amount: price - pack.price,
      parentItemName: creditLines.discount,
    })
  }
  world.data.bills.bills[bill.billId] = bill
  return bill
}

/** Finds a coupon by its id or promo code. */
export const couponOf = (world: World, idOrCode: string): Coupon | undefined =>
  Object.values(world.data.bills.coupons).find(({id, code}) => id === idOrCode || code === idOrCode)

export const priceWith = (bill: Bill, coupon: Coupon | undefined): number =>
  Math.max(0, bill.price - (coupon?.discountAmount ?? 0))

/** The bill as the checkout shows it, reduced by the coupon. */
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

/** Failed payments have many status names: any that is not open, in progress or paid. */
export const isRefused = ({status}: Bill): boolean => !['OPEN', 'PAYING', 'SUCCESS'].includes(status)

/** The payment as the checkout reads it, whether it succeeded or not. */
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

/** Marks the bill as paid and adds its credits. A second charge is not refunded: it adds them again. */
export const settleBill = (world: World, bill: Bill, attempt: Attempt): void => {
  bill.status = 'SUCCESS'
  bill.attempt = attempt
  if (bill.type !== 'BC') return
  moveCredits(world, bill.ownerId, bill.quantity, bilingual('充值金幣', 'Credits bought'))
  world.data.wallet.purchases.unshift({
    id: `${localTime().slice(0, 10).replaceAll('-', '')}${1000 + world.nextId('purchase')}`,
    ownerId: bill.ownerId,
    status: 'SUCCESS',
    itemName: bill.itemName,
    paymentMethod: attempt.paymentMethod,
    amount: attempt.amount,
  })
}

/** How the banks of test cards respond, by the card's last four digits. */
const banks: Record<string, 'ask' | 'refuse'> = {3155: 'ask', 3220: 'ask', '0002': 'refuse'}

/** Starts a charge. One that is still running is completed first, so a bill can be charged twice. */
export const startCharge = (world: World, bill: Bill, attempt: Attempt, last4 = ''): void => {
  const {next} = world.data.bills
  const bank = banks[last4]
  const isPending = bank === 'ask' || attempt.paymentMethod === 'BANK_TRANSFER'
  const outcome = next.status || (bank === 'refuse' ? 'DECLINED' : isPending ? 'PAYING' : 'SUCCESS')
  if (bill.charge) endCharge(world, bill, Infinity)
  const bankAnswer = outcome === 'PAYING' && attempt.paymentMethod === 'STRIPE' ? 'waiting' : undefined
  bill.charge = {
    attempt: {...attempt, id: `P${world.nextId('payment')}`, bankAnswer},
    outcome,
    endsAt: Date.now() + next.takesMs,
  }
}

/** Applies the outcome of the running charge once its time is up. */
export const endCharge = (world: World, bill: Bill, now = Date.now()): void => {
  const {charge} = bill
  if (!charge || now < charge.endsAt) return
  delete bill.charge
  if (charge.outcome === 'SUCCESS') settleBill(world, bill, charge.attempt)
  else if (bill.status !== 'SUCCESS') Object.assign(bill, {status: charge.outcome, attempt: charge.attempt})
}

/** Completes a payment that was answered on the bank's page, after `payingAnswers` more replies that say "paying". */
export const completePayment = (world: World, bill: Bill): void => {
  const {next} = world.data.bills
  endCharge(world, bill)
  if (bill.status !== 'PAYING' || !bill.attempt?.bankAnswer || bill.attempt.bankAnswer === 'waiting') return
  if (next.payingAnswers > 0) next.payingAnswers--
  else if (bill.attempt.bankAnswer === 'refused') bill.status = 'FAIL'
  else settleBill(world, bill, bill.attempt)
}
