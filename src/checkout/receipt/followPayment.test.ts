import {fakeHttp} from '@/platform/http/fake'
import {AT_WORK_MS} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import type {Bill} from '../requests'
import {followPayment} from './followPayment'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  fakeHttp.requests = []
})

const open = {billId: 'B1', price: 40_000, status: 'OPEN'}
const charge = {payType: 'checkout', method: 'STRIPE', before: 'OPEN'}
const transfer = {status: 'PAYING', payment: {id: 'P1', paymentMethod: 'BANK_TRANSFER', status: 'PAYING'}}
const refusal = {status: 'FAIL', payment: {id: 'P1', paymentMethod: 'STRIPE', status: 'FAIL', failReason: '信用卡被拒絕'}}

/** What is told within five minutes, and when. */
async function follow(payment: Partial<OpenPayment>, bill: Partial<Bill>, walletAnswer = {}) {
  const start = Date.now()
  let told: [kind: string, afterMs: number] | undefined
  fakeHttp.reply = ({url}) => ({json: {success: true, data: url.includes('/payment/status') ? walletAnswer : {...open, ...bill}}})
  const stop = followPayment(
    {billId: 'B1', payType: 'checkout', since: start, ...payment},
    outcome => (told = [outcome.kind, Date.now() - start]),
    () => {},
  )
  await jest.advanceTimersByTimeAsync(300_000)
  stop()
  return told
}

test.each<[string, Partial<OpenPayment>, Partial<Bill>, [string, 'soon' | 'late'] | undefined]>([
  ['a charge that is paid', charge, {status: 'PAID'}, ['paid', 'soon']],
  ['one that the card refused', charge, refusal, ['unpaid', 'soon']],
  ['one of which the bill says nothing', charge, {}, ['unpaid', 'late']],
  ['one with a status that nobody knows', charge, {status: 'PROCESSING'}, undefined],
  ['one that never arrived, on a bill with an earlier transfer', {...charge, before: 'P1'}, transfer, ['unpaid', 'late']],
  ['one that never arrived, on a bill with an earlier refusal', {...charge, before: 'P1'}, refusal, ['unpaid', 'late']],
  ['a transfer that has arrived', {...charge, method: 'BANK_TRANSFER'}, transfer, ['waits', 'soon']],
  ['a receipt of a bill that is being paid', {}, {status: 'PAYING'}, undefined],
  ['a receipt of a refused payment', {}, {status: 'FAIL'}, ['unpaid', 'soon']],
  ['a wallet that knows nothing, of a bill that is being paid', {payType: 'payme'}, {status: 'PAYING'}, undefined],
  ['a wallet that knows nothing, of an open bill', {payType: 'payme'}, {}, ['unpaid', 'soon']],
])('%s', async (_case, payment, bill, expected) => {
  const told = await follow(payment, bill)
  expect(told && [told[0], told[1] < AT_WORK_MS ? 'soon' : 'late']).toEqual(expected)
})
