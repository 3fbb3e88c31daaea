import type {Bill, PaymentResult} from '../requests'
import {PROCESSING_MS, endingByBill, endingOf, firstCoupon} from './billRules'
import type {Ending, KnownPayment} from './billRules'

const coupons = [
  {id: 'C1', discountAmount: 2000},
  {id: 'C2', discountAmount: 1000},
]

test.each<[string, Partial<Bill>, object, string]>([
  ['the first coupon', {paymentMethods: ['STRIPE', 'TO_STORE']}, {}, 'C1'],
  ['the coupon from the route parameters', {paymentMethods: ['STRIPE']}, {given: 'C2'}, 'C2'],
  ['no coupon for a bill that can only be paid at the store', {paymentMethods: ['TO_STORE']}, {given: 'C2'}, ''],
  ['no coupon with monthly payment', {paymentMethods: ['STRIPE', 'MONTHLYPAY']}, {method: 'MONTHLYPAY'}, ''],
  ['no coupon for a free bill', {paymentMethods: ['STRIPE'], price: 0}, {given: 'C2'}, ''],
  ['no coupon if the checkout has no field for it', {paymentMethods: ['STRIPE'], isRescheduleBill: true}, {}, ''],
])('the checkout preselects %s', (_case, bill, choices, coupon) => {
  expect(firstCoupon({billId: 'B1', price: 100, ...bill}, coupons, choices)).toBe(coupon)
})

test.each<[Partial<PaymentResult>, Ending]>([
  [{status: 'SUCCESS'}, 'paid'],
  [{status: 'PA_SUCCESS'}, 'paid'],
  [{status: 'FAIL'}, 'refused'],
  [{status: 'DECLINED', failReason: '信用卡被拒絕'}, 'refused'],
  [{status: 'PAYING', stripeRedirectUrl: 'https://bank.example'}, 'waits'],
  [{status: 'PAYING', paymentMethod: 'BANK_TRANSFER'}, 'waits'],
  [{status: 'PAYING'}, 'runs'],
  [{}, 'runs'],
])('the reply %j to a charge means "%s"', (payment, ending) => {
  expect(endingOf(payment)).toBe(ending)
})

const sent = {stage: 'sent', method: 'STRIPE', before: 'OPEN'} as const
const sentAgain = {...sent, before: 'DECLINED'} as const
const transfer = {...sent, method: 'BANK_TRANSFER'} as const
const agreed = {stage: 'agreed', method: 'STRIPE', before: 'OPEN'} as const
const asked = {stage: 'asked'} as const
const offered = {stage: 'offered', before: 'OPEN'} as const

// All outcomes except "paid" and "runs" allow another charge.
test.each<[knows: string, KnownPayment, says: string | undefined, soon: Ending, later: Ending, muchLater: Ending]>([
  ['a charge without a reply', sent, 'PAID', 'paid', 'paid', 'paid'],
  ['a charge without a reply', sent, 'DECLINED', 'refused', 'refused', 'refused'],
  ['a charge without a reply', sent, 'OPEN', 'runs', 'unmade', 'unmade'],
  ['a charge without a reply', sent, undefined, 'runs', 'unmade', 'unmade'],
  ['a charge without a reply', sent, 'PAYING', 'runs', 'runs', 'waits'],
  ['a charge without a reply, after a refused one', sentAgain, 'DECLINED', 'runs', 'unmade', 'unmade'],
  [
    'a charge without a reply, after a closed bank page',
    {...sent, before: 'PAYING'},
    'PAYING',
    'runs',
    'runs',
    'waits',
  ],
  ['a bank transfer without a reply', transfer, 'PAYING', 'waits', 'waits', 'waits'],
  ['a second bank transfer without a reply', {...transfer, before: 'PAYING'}, 'PAYING', 'runs', 'unmade', 'unmade'],
  ['a payment confirmed at the bank', agreed, 'PAYING', 'runs', 'runs', 'runs'],
  ['a payment confirmed at the bank', agreed, 'OPEN', 'runs', 'unmade', 'unmade'],
  ['a payment confirmed at the bank', agreed, 'REJECTED', 'refused', 'refused', 'refused'],
  ['a payment known only from a link', asked, 'PAYING', 'runs', 'runs', 'runs'],
  [
    'a payment known only from a link, on a bill that was already being paid',
    {...asked, before: 'PAYING'},
    'PAYING',
    'runs',
    'waits',
    'waits',
  ],
  ['a payment known only from a link', asked, 'FAIL', 'refused', 'refused', 'refused'],
  ['a payment known only from a link', asked, 'DECLINED', 'runs', 'unmade', 'unmade'],
  ['an opened wallet', offered, 'PAYING', 'waits', 'waits', 'waits'],
  ['an opened wallet', offered, 'SUCCESS', 'paid', 'paid', 'paid'],
])(
  '%s (%j), bill status %s: first "%s", after 90 seconds "%s", after an hour "%s"',
  (_knows, known, status, ...endings) => {
    expect([0, PROCESSING_MS, 60 * 60_000].map(ageMs => endingByBill(known, {status}, ageMs))).toEqual(endings)
  },
)
