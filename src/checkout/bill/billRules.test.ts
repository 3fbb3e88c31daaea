import type {Bill, PaymentResult} from '../requests'
import {AT_WORK_MS, endingByBill, endingOf, firstCoupon} from './billRules'
import type {Ending, KnownPayment} from './billRules'

const coupons = [
  {id: 'C1', discountAmount: 2000},
  {id: 'C2', discountAmount: 1000},
]

test.each<[string, Partial<Bill>, object, string]>([
  ['the first one', {paymentMethods: ['STRIPE', 'TO_STORE']}, {}, 'C1'],
  ['the one that was given', {paymentMethods: ['STRIPE']}, {given: 'C2'}, 'C2'],
  ['none for a bill that is only paid at the store', {paymentMethods: ['TO_STORE']}, {given: 'C2'}, ''],
  ['none for whoever pays by the month', {paymentMethods: ['STRIPE', 'MONTHLYPAY']}, {method: 'MONTHLYPAY'}, ''],
  ['none for what is free', {paymentMethods: ['STRIPE'], price: 0}, {given: 'C2'}, ''],
  ['none where no coupon can be seen', {paymentMethods: ['STRIPE'], isRescheduleBill: true}, {}, ''],
])('a bill begins with a coupon: %s', (_case, bill, choices, coupon) => {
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
])('the answer %j to a payment: %s', (payment, ending) => {
  expect(endingOf(payment)).toBe(ending)
})

const sent = {stage: 'sent', method: 'STRIPE', before: 'OPEN'} as const
const sentAgain = {...sent, before: 'DECLINED'} as const
const transfer = {...sent, method: 'BANK_TRANSFER'} as const
const agreed = {stage: 'agreed', method: 'STRIPE', before: 'OPEN'} as const
const asked = {stage: 'asked'} as const
const offered = {stage: 'offered', before: 'OPEN'} as const

// Another charge may leave after all endings but "paid" and "runs".
test.each<[knows: string, KnownPayment, says: string | undefined, soon: Ending, later: Ending, muchLater: Ending]>([
  ['no answer', sent, 'PAID', 'paid', 'paid', 'paid'],
  ['no answer', sent, 'DECLINED', 'refused', 'refused', 'refused'],
  ['no answer', sent, 'OPEN', 'runs', 'unmade', 'unmade'],
  ['no answer', sent, undefined, 'runs', 'unmade', 'unmade'],
  ['no answer', sent, 'PAYING', 'runs', 'runs', 'waits'],
  ['no answer, after a refusal', sentAgain, 'DECLINED', 'runs', 'unmade', 'unmade'],
  ['no answer, after a bank page that was closed', {...sent, before: 'PAYING'}, 'PAYING', 'runs', 'runs', 'waits'],
  ['no answer to a transfer', transfer, 'PAYING', 'waits', 'waits', 'waits'],
  ['no answer to a second transfer', {...transfer, before: 'PAYING'}, 'PAYING', 'runs', 'unmade', 'unmade'],
  ['that the bank has its answer', agreed, 'PAYING', 'runs', 'runs', 'runs'],
  ['that the bank has its answer', agreed, 'OPEN', 'runs', 'unmade', 'unmade'],
  ['that the bank has its answer', agreed, 'REJECTED', 'refused', 'refused', 'refused'],
  ['nothing but a link', asked, 'PAYING', 'runs', 'runs', 'runs'],
  ['that it was being paid already', {...asked, before: 'PAYING'}, 'PAYING', 'runs', 'waits', 'waits'],
  ['nothing but a link', asked, 'FAIL', 'refused', 'refused', 'refused'],
  ['nothing but a link', asked, 'DECLINED', 'runs', 'unmade', 'unmade'],
  ['an opened wallet', offered, 'PAYING', 'waits', 'waits', 'waits'],
  ['an opened wallet', offered, 'SUCCESS', 'paid', 'paid', 'paid'],
])(
  'the app knows %s %j, the bill says %s: %s, after two minutes %s, after an hour %s',
  (_knows, known, status, ...endings) => {
    expect([0, AT_WORK_MS, 60 * 60_000].map(ageMs => endingByBill(known, {status}, ageMs))).toEqual(endings)
  },
)
