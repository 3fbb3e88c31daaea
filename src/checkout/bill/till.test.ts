import {sessionOwner} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import {storage} from '@/platform/storage'
import {notCharged} from './failures'
import {lookAt} from './lookAt'
import {openPayments} from './openPayments'
import {agree, charge, closePage, findEarlier, offer} from './till'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test('whoever agreed at the bank just before the phone ended the app is not charged again', async () => {
  const bill = {billId: 'B1', price: 100}
  const turn = {at: 'bank', url: 'https://bank.example'}
  const offered = {...bill, userId: 'A', payType: 'checkout', stage: 'offered', before: 'OPEN', turn, since: Date.now()}
  await storage.set('openPayments', JSON.stringify([offered]))
  sessionOwner.set('A')
  let status = 'PAYING'
  fakeHttp.reply = () => ({json: {success: true, data: {...bill, status}}})
  const earlier = findEarlier(bill, new Set())
  await jest.advanceTimersByTimeAsync(3000)
  status = 'PAID'
  await jest.advanceTimersByTimeAsync(3000)
  expect(await earlier).toMatchObject({at: 'paid'})
})

test('a wallet that never answers does not keep a bill from being paid in another way for good', async () => {
  const bill = {billId: 'B2', price: 100}
  sessionOwner.set('B')
  let status = 'PAYING'
  fakeHttp.reply = ({url}) =>
    url.includes('/payment/status')
      ? null
      : {json: {success: true, data: {...bill, status, stripeRedirectUrl: 'https://bank.example'}}}
  await offer(bill, 'payme')
  await expect(findEarlier(bill, new Set())).rejects.toBe(notCharged)
  jest.advanceTimersByTime(10 * 60_000)
  expect(await findEarlier(bill, new Set())).toMatchObject({at: 'none'})
  // Nor once a card's bank has asked, nor does it hide what became of that.
  await charge(bill, {billId: 'B2', paymentMethod: 'STRIPE', paymentCardId: 'card_1'})
  expect(await findEarlier(bill, new Set())).toMatchObject({at: 'none'})
  await agree('B2', 'stripe-3ds')
  status = 'FAIL'
  expect(await lookAt(openPayments.find('B2')!)).toMatchObject({ending: 'refused'})
})

test('what a bank refuses is over: its page is not shown again, and the next refusal is told at once, too', async () => {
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
  closePage('B3')
  status = 'FAIL'
  expect(await findEarlier(bill, new Set(), request)).toMatchObject({at: 'none'})
  expect(await charge({...bill, status}, request)).toMatchObject({stripeRedirectUrl: 'https://bank.example/2'})
  await agree('B3', 'stripe-3ds')
  expect(await lookAt(openPayments.find('B3')!)).toMatchObject({ending: 'refused'})
})

test('a wallet that has its money is not asked for an end that was told meanwhile', async () => {
  sessionOwner.set('D')
  await offer({billId: 'B4', price: 100}, 'alipayhk')
  openPayments.endAll('B4')
  await agree('B4', 'alipayhk')
  expect(openPayments.find('B4')).toBeUndefined()
})
