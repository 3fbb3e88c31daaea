import {fakeHttp} from '@/platform/http/fake'
import {PROCESSING_MS} from '../bill/billRules'
import type {OpenPayment} from '../bill/openPayments'
import {followPayment} from './followPayment'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  fakeHttp.requests = []
})

const sent = {stage: 'sent', payType: 'checkout', method: 'STRIPE', before: 'OPEN'} as const
const link = {stage: 'external', payType: 'payme'} as const
const offer = {stage: 'offered', payType: 'payme', wallets: ['payme']} as const

type FollowedPayment = Omit<OpenPayment, 'billId' | 'since' | 'monotonicSince'>

/** The outcome that is reported within two minutes, and when. Without a `walletReply` the wallet is down. */
async function follow(payment: FollowedPayment, status: string, walletReply: object | null) {
  const start = Date.now()
  let reported: [outcome: string, afterMs: number] | undefined
  fakeHttp.reply = ({url}) => {
    const data = url.includes('/payment/status') ? walletReply : {billId: 'B1', price: 40_000, status}
    return data && {json: {success: true, data}}
  }
  const stop = followPayment(
    {billId: 'B1', since: start, monotonicSince: performance.now(), ...payment},
    report => (reported = [report.outcome, Date.now() - start]),
  )
  await jest.advanceTimersByTimeAsync(120_000)
  stop()
  return reported
}

test('after polling was stopped, a late reply is ignored and no further request is sent', async () => {
  let answer = () => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = () => resolve({json: {success: true, data: {billId: 'B1', status: 'PAID'}}})
    })
  const onOutcome = jest.fn()
  const stop = followPayment({...sent, billId: 'B1', since: Date.now(), monotonicSince: performance.now()}, onOutcome)
  await jest.advanceTimersByTimeAsync(5000)
  stop()
  answer()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(onOutcome).not.toHaveBeenCalled()
  expect(fakeHttp.requests).toHaveLength(1)
})

test('after its session has ended, a payment is still followed, unless it belongs to nobody', async () => {
  fakeHttp.reply = () => ({json: {success: false, errorCode: '00000'}})
  const onOutcome = jest.fn()
  const payment = {...sent, billId: 'B1', since: Date.now(), monotonicSince: performance.now()}
  const stop = followPayment({...payment, userId: 'U1'}, onOutcome)
  await jest.advanceTimersByTimeAsync(120_000)
  stop()
  expect(onOutcome).not.toHaveBeenCalled()
  followPayment(payment, onOutcome)
  await jest.advanceTimersByTimeAsync(5000)
  expect(onOutcome).toHaveBeenCalledWith(expect.objectContaining({outcome: 'unknown'}))
})

test.each<[string, FollowedPayment, string, object | null, [string, 'soon' | 'late'] | undefined]>([
  ['a charge is paid once the bill says so', sent, 'PAID', {}, ['paid', 'soon']],
  ['a charge is refused once the bill says so', sent, 'DECLINED', {}, ['refused', 'soon']],
  ['a charge that never shows in the bill counts as not made after a while', sent, 'OPEN', {}, ['notCharged', 'late']],
  ['a payment known only from a link has no outcome while the bill is being paid', link, 'PAYING', {}, undefined],
  ['a payment known only from a link counts as not made if the bill is open', link, 'OPEN', {}, ['notCharged', 'soon']],
  [
    'a payment known only from a link is paid once the bill says so, even if the wallet is down',
    link,
    'PAID',
    null,
    ['paid', 'soon'],
  ],
  [
    'a payment known only from a link has no outcome while the bill is open and the wallet down',
    link,
    'OPEN',
    null,
    undefined,
  ],
  ['an opened wallet is paid once it says so', offer, 'OPEN', {paid: true}, ['paid', 'soon']],
  ['an opened wallet has no outcome yet if the bill was refused', offer, 'FAIL', {}, undefined],
])('%s', async (_case, payment, status, walletReply, expected) => {
  const reported = await follow(payment, status, walletReply)
  expect(reported && [reported[0], reported[1] < PROCESSING_MS ? 'soon' : 'late']).toEqual(expected)
})
