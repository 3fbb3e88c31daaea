import {sessionOwner} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import {storage} from '@/platform/storage'
import {notCharged} from './failures'
import {fetchOutcome} from './fetchOutcome'
import {findEarlierPayment} from './findEarlierPayment'
import {openPayments} from './openPayments'
import {charge, markConfirmed, noteOffer, notePageClosed} from './charge'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test('a payment confirmed at the bank just before the app was killed is recognised as paid', async () => {
  const bill = {billId: 'B1', price: 100}
  const pendingAction = {at: 'bank', url: 'https://bank.example'}
  const offered = {
    ...bill,
    userId: 'A',
    payType: 'checkout',
    stage: 'offered',
    before: 'OPEN',
    pendingAction,
    since: Date.now(),
  }
  await storage.set('openPayments', JSON.stringify([offered]))
  sessionOwner.set('A')
  let status = 'PAYING'
  fakeHttp.reply = () => ({json: {success: true, data: {...bill, status}}})
  const earlier = findEarlierPayment(bill, new Set())
  await jest.advanceTimersByTimeAsync(3000)
  status = 'PAID'
  await jest.advanceTimersByTimeAsync(3000)
  expect(await earlier).toMatchObject({at: 'paid'})
})

test('a wallet that never replies blocks other ways of paying only for a while', async () => {
  const bill = {billId: 'B2', price: 100}
  sessionOwner.set('B')
  let status = 'PAYING'
  fakeHttp.reply = ({url}) =>
    url.includes('/payment/status')
      ? null
      : {json: {success: true, data: {...bill, status, stripeRedirectUrl: 'https://bank.example'}}}
  await noteOffer(bill, 'payme')
  await expect(findEarlierPayment(bill, new Set())).rejects.toBe(notCharged)
  jest.advanceTimersByTime(10 * 60_000)
  expect(await findEarlierPayment(bill, new Set())).toMatchObject({at: 'none'})
  // The same after a card has led to its bank's page. The silent wallet does not hide that payment's outcome either.
  await charge(bill, {billId: 'B2', paymentMethod: 'STRIPE', paymentCardId: 'card_1'})
  expect(await findEarlierPayment(bill, new Set())).toMatchObject({at: 'none'})
  await markConfirmed('B2', 'stripe-3ds')
  status = 'FAIL'
  expect(await fetchOutcome(openPayments.find('B2')!)).toMatchObject({outcome: 'refused'})
})

test('after a refusal the old bank page is not reused, and the next refusal is recognised at once', async () => {
  const request = {billId: 'B3', paymentMethod: 'STRIPE', paymentCardId: 'card_1'}
  let pages = 0
  let status = 'OPEN'
  sessionOwner.set('C')
  fakeHttp.reply = ({url}) => ({
    json: {
      success: true,
      data: url.includes('/payment/pay')
        ? {status: 'PAYING', stripeRedirectUrl: `https://bank.example/${++pages}`}
        : {billId: 'B3', price: 100, status},
    },
  })
  const bill = {billId: 'B3', price: 100, status}
  await charge(bill, request)
  notePageClosed('B3')
  status = 'FAIL'
  expect(await findEarlierPayment(bill, new Set(), request)).toMatchObject({at: 'none'})
  expect(await charge({...bill, status}, request)).toMatchObject({stripeRedirectUrl: 'https://bank.example/2'})
  await markConfirmed('B3', 'stripe-3ds')
  expect(await fetchOutcome(openPayments.find('B3')!)).toMatchObject({outcome: 'refused'})
})

test('a late confirmation from a wallet does not reopen a payment whose outcome is known', async () => {
  sessionOwner.set('D')
  await noteOffer({billId: 'B4', price: 100}, 'alipayhk')
  openPayments.endAll('B4')
  await markConfirmed('B4', 'alipayhk')
  expect(openPayments.find('B4')).toBeUndefined()
})
