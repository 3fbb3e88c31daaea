import type {Bill, PaymentResult} from '../requests'
import {PROCESSING_MS, outcomeByBill, outcomeOf, firstCoupon} from './billRules'
import type {Outcome, KnownPayment} from './billRules'

const coupons = [
  {id: 'C1', discountAmount: 2000},
  {id: 'C2', discountAmount: 1000},
]

test.each<[string, Partial<Bill>, object, string]>([
  ['the first coupon', {paymentMethods: ['STRIPE', 'TO_STORE']}, {}, 'C1'],
  ['the coupon from the route parameters', {paymentMethods: ['STRIPE']}, {routeCouponId: 'C2'}, 'C2'],
  [
    'no coupon for a bill that can only be paid at the store',
    {paymentMethods: ['TO_STORE']},
    {routeCouponId: 'C2'},
    '',
  ],
  ['no coupon with monthly payment', {paymentMethods: ['STRIPE', 'MONTHLYPAY']}, {method: 'MONTHLYPAY'}, ''],
  ['no coupon for a free bill', {paymentMethods: ['STRIPE'], price: 0}, {routeCouponId: 'C2'}, ''],
  ['no coupon if the checkout has no field for it', {paymentMethods: ['STRIPE'], isRescheduleBill: true}, {}, ''],
])('the checkout preselects %s', (_case, bill, choices, coupon) => {
  expect(firstCoupon({billId: 'B1', price: 100, ...bill}, coupons, choices)).toBe(coupon)
})

test.each<[Partial<PaymentResult>, Outcome]>([
  [{status: 'SUCCESS'}, 'paid'],
  [{status: 'PA_SUCCESS'}, 'paid'],
  [{status: 'FAIL'}, 'refused'],
  [{status: 'DECLINED', failReason: '信用卡被拒絕'}, 'refused'],
  [{status: 'PAYING', stripeRedirectUrl: 'https://bank.example'}, 'unfinished'],
  [{status: 'PAYING', paymentMethod: 'BANK_TRANSFER'}, 'unfinished'],
  [{status: 'PAYING'}, 'processing'],
  [{}, 'processing'],
])('the reply %j to a charge means "%s"', (payment, outcome) => {
  expect(outcomeOf(payment)).toBe(outcome)
})

const sent = {stage: 'sent', method: 'STRIPE', before: 'OPEN'} as const
const sentAgain = {...sent, before: 'DECLINED'} as const
const transfer = {...sent, method: 'BANK_TRANSFER'} as const
const confirmed = {stage: 'confirmed', method: 'STRIPE', before: 'OPEN'} as const
const external = {stage: 'external'} as const
const offered = {stage: 'offered', before: 'OPEN'} as const

// All outcomes except "paid" and "processing" allow another charge.
test.each<
  [name: string, KnownPayment, billStatus: string | undefined, soon: Outcome, later: Outcome, muchLater: Outcome]
>([
  ['a charge without a reply', sent, 'PAID', 'paid', 'paid', 'paid'],
  ['a charge without a reply', sent, 'DECLINED', 'refused', 'refused', 'refused'],
  ['a charge without a reply', sent, 'OPEN', 'processing', 'notCharged', 'notCharged'],
  ['a charge without a reply', sent, undefined, 'processing', 'notCharged', 'notCharged'],
  ['a charge without a reply', sent, 'PAYING', 'processing', 'processing', 'unfinished'],
  ['a charge without a reply, after a refused one', sentAgain, 'DECLINED', 'processing', 'notCharged', 'notCharged'],
  [
    'a charge without a reply, after a closed bank page',
    {...sent, before: 'PAYING'},
    'PAYING',
    'processing',
    'processing',
    'unfinished',
  ],
  ['a bank transfer without a reply', transfer, 'PAYING', 'unfinished', 'unfinished', 'unfinished'],
  [
    'a second bank transfer without a reply',
    {...transfer, before: 'PAYING'},
    'PAYING',
    'processing',
    'notCharged',
    'notCharged',
  ],
  ['a payment confirmed at the bank', confirmed, 'PAYING', 'processing', 'processing', 'processing'],
  ['a payment confirmed at the bank', confirmed, 'OPEN', 'processing', 'notCharged', 'notCharged'],
  ['a payment confirmed at the bank', confirmed, 'REJECTED', 'refused', 'refused', 'refused'],
  ['a payment known only from a link', external, 'PAYING', 'processing', 'processing', 'processing'],
  [
    'a payment known only from the status of its bill',
    {...external, before: 'PAYING'},
    'PAYING',
    'processing',
    'unfinished',
    'unfinished',
  ],
  ['a payment known only from a link', external, 'FAIL', 'refused', 'refused', 'refused'],
  ['a payment known only from a link', external, 'DECLINED', 'processing', 'notCharged', 'notCharged'],
  ['an opened wallet', offered, 'PAYING', 'unfinished', 'unfinished', 'unfinished'],
  ['an opened wallet', offered, 'SUCCESS', 'paid', 'paid', 'paid'],
])(
  '%s (%j), bill status %s: first "%s", after 90 seconds "%s", after an hour "%s"',
  (_name, known, status, ...outcomes) => {
    expect([0, PROCESSING_MS, 60 * 60_000].map(ageMs => outcomeByBill(known, {status}, ageMs))).toEqual(outcomes)
  },
)
