import {fakeDevice} from '@/platform/device/fake'
import {firstMethod, paymentOptions, valueOf} from './options'

const cards = [
  {id: 'card_1', brand: 'Visa', last4: '4242'},
  {id: 'card_2', brand: 'JCB', last4: '1111'},
]
const offered = (methods: string[] | null, saved = cards, hasNativePay = false) =>
  paymentOptions(methods, saved, hasNativePay).map(valueOf)

beforeEach(() => void (fakeDevice.os = 'ios'))

test('ways of paying stand in the order of the bill, with cards behind them and the slow ways at the end', () => {
  expect(offered(['BANK_TRANSFER', 'STRIPE', 'TO_STORE', 'PAYME'])).toEqual([
    'PAYME',
    'card_1',
    'card_2',
    'new',
    'TO_STORE',
    'BANK_TRANSFER',
  ])
  expect(offered(['ATOME', 'FPS', 'NEWPAY'], [], true)).toEqual([])
  expect(offered(null)).toEqual([])
})

test.each([
  ['android', true, ['STRIPE_GOOGLEPAY', 'MONTHLYPAY', 'new']],
  ['ios', true, ['STRIPE_APPLEPAY', 'MONTHLYPAY', 'new']],
  ['ios', false, ['new']],
] as const)('an %s phone with a wallet of its own: %s', (os, hasNativePay, values) => {
  fakeDevice.os = os
  expect(offered(['STRIPE_APPLEPAY', 'STRIPE_GOOGLEPAY', 'MONTHLYPAY', 'CHECKOUT'], [], hasNativePay)).toEqual(values)
})

test.each([
  ['nothing known', ['ALIPAYHK', 'STRIPE'], null, 'card_1'],
  ['the card of the last time', ['STRIPE'], 'card_2', 'card_2'],
  ['a card that is gone', ['STRIPE'], 'card_9', 'card_1'],
  ['the wallet of the last time', ['STRIPE', 'XPAY'], 'XPAY', 'XPAY'],
  ['a wallet that this bill does not take', ['STRIPE'], 'XPAY', ''],
  ['an iPhone with Apple Pay', ['STRIPE', 'STRIPE_APPLEPAY'], null, 'STRIPE_APPLEPAY'],
])('the first choice: %s', (_case, methods, lastMethod, value) => {
  expect(firstMethod(paymentOptions(methods, cards, true), lastMethod, true)).toBe(value)
})
