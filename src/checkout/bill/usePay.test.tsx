import {act, renderHook} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {clearUser, HANDLE_BUY_CREDIT_SUCCESS, SIGNIN} from '@/core'
import {createTestStore} from '@/core/testStore'
import {fakeCards} from '@/platform/cards/fake'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {PaymentMonitor} from '../receipt/PaymentMonitor'
import type {Bill} from '../requests'
import {cardNotVerified, earlierUnknown, notCharged} from './failures'
import {usePay} from './usePay'

const bill: Bill = {billId: 'B1', type: 'BC', price: 38_000, status: 'OPEN'}
const signIn = (userId: string) => ({type: SIGNIN.SUCCESS, result: {data: {userId, nftoken: `token of ${userId}`}}})

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  fakeHttp.requests = []
})

function openForm(store: ReturnType<typeof createTestStore>, billDetail: Bill) {
  const wrapper = ({children}: {children: ReactNode}) => (
    <Provider store={store}>
      <PaymentMonitor />
      {children}
    </Provider>
  )
  const failPayment = jest.fn()
  const form = {billDetail, confirmPrice: () => Promise.resolve(billDetail), failPayment}
  return {...renderHook(() => usePay(form, () => true), {wrapper}), failPayment}
}

const charges = () => fakeHttp.requests.filter(({url}) => url.includes('/api/payment/pay'))

test.each([
  ['is reported if the same user has signed in again', 'A', 1],
  ['is not reported if another user has signed in', 'B', 0],
])('a payment that outlasts its session %s', async (_who, next, reports) => {
  const store = createTestStore()
  store.dispatch(signIn('A'))
  let answer = (_reply: ScriptedReply) => {}
  let status = 'OPEN'
  fakeHttp.reply = ({url}) =>
    url.includes('/api/payment/pay')
      ? new Promise(resolve => {
          answer = resolve
        })
      : {json: {success: true, data: {...bill, status}}}
  const {result} = openForm(store, bill)

  act(() => result.current.submit({useSavedCard: 'card_1'}))
  await act(() => jest.advanceTimersByTimeAsync(2000))
  act(() => {
    store.dispatch(clearUser())
    store.dispatch(signIn(next))
  })
  status = 'PAID'
  answer({json: {success: true, data: {...bill, status: 'SUCCESS'}}})
  await act(() => jest.advanceTimersByTimeAsync(5000))
  expect(store.actions.filter(({type}) => type === HANDLE_BUY_CREDIT_SUCCESS)).toHaveLength(reports)
  expect(charges()).toHaveLength(1)
})

test('a request before the charge times out, and its late reply leads to no charge', async () => {
  const store = createTestStore()
  store.dispatch(signIn('C'))
  let answer = (_reply: ScriptedReply) => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = resolve
    })
  const {result, failPayment} = openForm(store, {...bill, billId: 'B2'})

  act(() => result.current.submit({useSavedCard: 'card_1'}))
  expect(result.current.isOverlayShown).toBe(true)
  await act(() => jest.advanceTimersByTimeAsync(15_000))
  expect(result.current.isOverlayShown).toBe(false)
  expect(failPayment).toHaveBeenCalledWith(notCharged)
  await act(async () => answer({json: {success: true, data: {...bill, billId: 'B2'}}}))
  expect(charges()).toEqual([])
})

test('a cancelled card verification counts as failed, but the payment is reported if it succeeds later', async () => {
  const store = createTestStore()
  let status = 'OPEN'
  fakeHttp.reply = ({url}) => {
    const payment = url.includes('/api/payment/pay') ? {status: 'SUCCESS', clientSecret: 'secret'} : {status}
    return {json: {success: true, data: {...bill, ...payment}}}
  }
  fakeCards.refusal = ''
  const {result, failPayment} = openForm(store, bill)
  act(() => result.current.submit({useSavedCard: 'card_1'}))
  const successes = () => store.actions.filter(({type}) => type === HANDLE_BUY_CREDIT_SUCCESS)
  await act(() => jest.advanceTimersByTimeAsync(5000))
  fakeCards.refusal = undefined
  expect(failPayment).toHaveBeenCalledWith(cardNotVerified)
  expect(successes()).toEqual([])

  status = 'PAID'
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  expect(successes()).toHaveLength(1)
})

const SOON = 20_000
const LATER = 120_000
const YEAR = 365 * 24 * 60 * 60_000
const page = {status: 'PAYING', paymentMethod: 'STRIPE', stripeRedirectUrl: 'https://bank.example'}

type Form = ReturnType<typeof openForm>['result']['current']
const payByCard = (form: Form, useSavedCard = 'card_1') => act(() => form.submit({useSavedCard}))
const go = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/**
 * Charges a card: the reply is `reply` (null: none), and the bill has `status` from then on. After `afterMs` charges
 * again, with the changes in `next` to the bill. `charges`: how many charges are sent in all.
 */
test.each<[string, reply: object | null, status: string, afterMs: number, next: Partial<Bill>, charges: number]>([
  ['a refused charge can be repeated', {status: 'DECLINED'}, 'DECLINED', 0, {}, 2],
  ['a charge without a reply blocks another one', null, 'OPEN', SOON, {}, 1],
  ['a charge that never arrived can be repeated after a while', null, 'OPEN', LATER, {}, 2],
  ['a charge without a reply blocks another one for longer if the bill is being paid', null, 'PAYING', LATER, {}, 1],
  ['a refused charge can be repeated even if its reply was lost', null, 'DECLINED', SOON, {}, 2],
  ['a charge without a reply blocks the same purchase on a new bill', null, 'OPEN', SOON, {billId: 'new'}, 1],
  [
    'a charge without a reply delays a different purchase until the pro has been warned',
    null,
    'OPEN',
    SOON,
    {billId: 'else', itemId: 'I300'},
    1,
  ],
  ['a completed bank page blocks another charge while the bill is being paid', page, 'PAYING', LATER, {}, 1],
])('%s', async (name, reply, status, afterMs, next, expected) => {
  const store = createTestStore()
  store.dispatch(signIn(name))
  const shown = {...bill, itemId: 'I100', billId: name}
  let billStatus = 'OPEN'
  fakeHttp.reply = ({url}) => {
    if (!url.includes('/api/payment/pay')) return {json: {success: true, data: {...shown, status: billStatus}}}
    billStatus = status
    return reply && {json: {success: true, data: reply}}
  }
  const {result} = openForm(store, shown)
  payByCard(result.current)
  await go(2000)
  if (reply === page) act(() => result.current.confirm('stripe-3ds'))
  await go(afterMs)
  payByCard(openForm(store, {...shown, ...next}).result.current)
  await go(2000)
  expect(charges()).toHaveLength(expected)
})

test('a closed bank page reopens for the same card, and does not block another card', async () => {
  const store = createTestStore()
  store.dispatch(signIn('D'))
  const status = () => (charges().length > 0 ? 'PAYING' : 'OPEN')
  fakeHttp.reply = ({url}) => ({
    json: {success: true, data: url.includes('/api/payment/pay') ? page : {...bill, status: status()}},
  })
  const {result, failPayment} = openForm(store, {...bill, billId: 'B4'})
  for (const [card, sent, ms] of [
    ['card_1', 1, 1000],
    ['card_1', 1, 1000],
    ['card_2', 2, 10_000],
  ] as const) {
    payByCard(result.current, card)
    await go(ms)
    expect(result.current.step.at).toBe('bank')
    expect(charges()).toHaveLength(sent)
    act(() => result.current.close())
  }
  // Without a connection it is unknown whether that page was completed after all.
  fakeHttp.reply = () => null
  payByCard(result.current)
  await go(10_000)
  expect(failPayment.mock.calls).toEqual([[earlierUnknown]])
})

test('no second card is charged if the pro confirmed at the bank just before closing its page', async () => {
  const store = createTestStore()
  store.dispatch(signIn('E'))
  let status = 'OPEN'
  fakeHttp.reply = ({url}) => {
    if (!url.includes('/api/payment/pay')) return {json: {success: true, data: {...bill, billId: 'B5', status}}}
    status = 'PAYING'
    return {json: {success: true, data: page}}
  }
  const {result} = openForm(store, {...bill, billId: 'B5'})
  payByCard(result.current)
  await go(2000)
  act(() => result.current.close())
  payByCard(result.current, 'card_2')
  await go(5000)
  status = 'PAID'
  await go(5000)
  expect(charges()).toHaveLength(1)
  expect(store.actions.filter(({type}) => type === HANDLE_BUY_CREDIT_SUCCESS)).toHaveLength(1)
})

test.each([
  ['back', -YEAR],
  ['ahead', YEAR],
])('with the phone’s clock set %s, a charge without a reply still blocks others only for a while', async (way, ms) => {
  const store = createTestStore()
  store.dispatch(signIn(way))
  const shown = {...bill, billId: way}
  fakeHttp.reply = ({url}) => (url.includes('/api/payment/pay') ? null : {json: {success: true, data: shown}})
  payByCard(openForm(store, shown).result.current)
  await go(2000)
  jest.setSystemTime(Date.now() + ms)
  for (const [waits, sent] of [
    [SOON, 1],
    [LATER, 2],
  ] as const) {
    await go(waits)
    payByCard(openForm(store, shown).result.current)
    await go(2000)
    expect(charges()).toHaveLength(sent)
  }
})
