import {fakeHttp} from '@/platform/http/fake'
import {AT_WORK_MS} from '../bill/billRules'
import type {OpenPayment} from '../bill/openPayments'
import {followPayment} from './followPayment'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  fakeHttp.requests = []
})

const sent = {stage: 'sent', payType: 'checkout', method: 'STRIPE', before: 'OPEN'} as const
const link = {stage: 'asked', payType: 'payme'} as const
const offer = {stage: 'offered', payType: 'payme', wallets: ['payme']} as const

type Known = Omit<OpenPayment, 'billId' | 'since' | 'steadySince'>

/** What is told within two minutes, and when. Without a `walletAnswer` the wallet is out of order. */
async function follow(payment: Known, status: string, walletAnswer: object | null) {
  const start = Date.now()
  let told: [ending: string, afterMs: number] | undefined
  fakeHttp.reply = ({url}) => {
    const data = url.includes('/payment/status') ? walletAnswer : {billId: 'B1', price: 40_000, status}
    return data && {json: {success: true, data}}
  }
  const stop = followPayment(
    {billId: 'B1', since: start, steadySince: performance.now(), ...payment},
    outcome => (told = [outcome.ending, Date.now() - start]),
  )
  await jest.advanceTimersByTimeAsync(120_000)
  stop()
  return told
}

test('an answer that comes after the stop is not told, and nothing more is asked', async () => {
  let answer = () => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = () => resolve({json: {success: true, data: {billId: 'B1', status: 'PAID'}}})
    })
  const tell = jest.fn()
  const stop = followPayment({...sent, billId: 'B1', since: Date.now(), steadySince: performance.now()}, tell)
  await jest.advanceTimersByTimeAsync(5000)
  stop()
  answer()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(tell).not.toHaveBeenCalled()
  expect(fakeHttp.requests).toHaveLength(1)
})

test.each<[string, Known, string, object | null, [string, 'soon' | 'late'] | undefined]>([
  ['a charge that is paid', sent, 'PAID', {}, ['paid', 'soon']],
  ['a charge that was refused', sent, 'DECLINED', {}, ['refused', 'soon']],
  ['one of which the bill says nothing', sent, 'OPEN', {}, ['unmade', 'late']],
  ['a wallet that a link names and that knows nothing, of a bill that is being paid', link, 'PAYING', {}, undefined],
  ['the same, of an open bill', link, 'OPEN', {}, ['unmade', 'soon']],
  ['a wallet that is out of order, of a paid bill', link, 'PAID', null, ['paid', 'soon']],
  ['the same, of an open bill', link, 'OPEN', null, undefined],
  ['an opened wallet that was paid with', offer, 'OPEN', {paid: true}, ['paid', 'soon']],
  ['an opened wallet on a bill that was refused', offer, 'FAIL', {}, undefined],
])('%s', async (_case, payment, status, walletAnswer, expected) => {
  const told = await follow(payment, status, walletAnswer)
  expect(told && [told[0], told[1] < AT_WORK_MS ? 'soon' : 'late']).toEqual(expected)
})
