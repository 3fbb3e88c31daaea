import {fakeDevice} from '@/platform/device/fake'
import {firstMethod, paymentOptions, valueOf} from './options'

const cards = [
  {id: 'card_1', brand: 'Visa', last4: '4242'},
  {id: 'card_2', brand: 'JCB', last4: '1111'},
]
const offered = (methods: string[] | null, saved = cards, hasNativePay = false) =>
  paymentOptions(methods, saved, hasNativePay).map(valueOf)

beforeEach(() => void (fakeDevice.os = 'ios'))

test('the payment options are wallets in the order of the bill, then cards, then store and bank transfer', () => {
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
] as const)('the payment options on %s (Apple Pay or Google Pay ready: %s) are %j', (os, hasNativePay, values) => {
  fakeDevice.os = os
  expect(offered(['STRIPE_APPLEPAY', 'STRIPE_GOOGLEPAY', 'MONTHLYPAY', 'CHECKOUT'], [], hasNativePay)).toEqual(values)
})

test.each([
  ['the first saved card if there was no earlier payment', ['ALIPAYHK', 'STRIPE'], null, 'card_1'],
  ['the card that was used last', ['STRIPE'], 'card_2', 'card_2'],
  ['the first saved card if the one used last is gone', ['STRIPE'], 'card_9', 'card_1'],
  ['the wallet that was used last', ['STRIPE', 'XPAY'], 'XPAY', 'XPAY'],
  ['nothing if the bill does not accept the wallet used last', ['STRIPE'], 'XPAY', ''],
  ['Apple Pay on an iPhone if there was no earlier payment', ['STRIPE', 'STRIPE_APPLEPAY'], null, 'STRIPE_APPLEPAY'],
])('the checkout preselects %s', (_case, methods, lastMethod, value) => {
  expect(firstMethod(paymentOptions(methods, cards, true), lastMethod, true)).toBe(value)
})
