import type {Bill} from '../requests'
import {firstCoupon} from './billRules'

const coupons = [{id: 'C1', discountAmount: 2000}, {id: 'C2', discountAmount: 1000}]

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
