import {sessionOwner} from '@/core'
import {storage} from '@/platform/storage'
import {PROCESSING_MS, BILL_SETTLES_MS} from './billRules'
import {ageOf, openPayments} from './openPayments'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

/** Stored payments, their age, and whether they block a charge: at the start, and once `PROCESSING_MS` has passed. */
const stored = [
  ['a charge', {payType: 'checkout', stage: 'sent', method: 'STRIPE', before: 'OPEN'}, MINUTE, true, true],
  [
    'a charge from before the clock was set back',
    {payType: 'checkout', stage: 'sent', method: 'STRIPE', before: 'OPEN'},
    -DAY,
    true,
    true,
  ],
  [
    'a charge from two days ago',
    {payType: 'checkout', stage: 'confirmed', method: 'STRIPE', before: 'OPEN'},
    2 * DAY,
    false,
    false,
  ],
  ['an opened wallet', {payType: 'payme', stage: 'offered', wallets: ['payme']}, MINUTE, false, false],
  ['a receipt that a link opened', {payType: 'payme', stage: 'external'}, 0, true, false],
] as const

test('payments without an outcome still block other charges after a restart, for a day at most', async () => {
  const entries = stored.map(([billId, payment, ageMs]) => ({
    billId,
    userId: 'A',
    since: Date.now() - ageMs,
    ...payment,
  }))
  await storage.set('openPayments', JSON.stringify(entries))
  sessionOwner.set('A')
  await openPayments.restore()
  const blocking = () =>
    stored.map(([billId]) => [billId, openPayments.findBlocking({billId, price: 100}) !== undefined])
  expect(blocking()).toEqual(stored.map(([billId, , , atStart]) => [billId, atStart]))
  jest.advanceTimersByTime(PROCESSING_MS + MINUTE)
  expect(blocking()).toEqual(stored.map(([billId, , , , later]) => [billId, later]))
  // They expire after a day, even if the app keeps running and nothing removes them.
  jest.advanceTimersByTime(DAY)
  expect(blocking().some(([, isBlocking]) => isBlocking)).toBe(false)
})

test('at first the age of a payment ignores changes of the system time, later it includes them', async () => {
  const payment = await openPayments.add({billId: 'B1', payType: 'checkout', stage: 'sent'})
  jest.setSystemTime(Date.now() + BILL_SETTLES_MS)
  expect(ageOf(payment)).toBeLessThan(PROCESSING_MS)
  jest.advanceTimersByTime(PROCESSING_MS)
  expect(ageOf(payment)).toBeGreaterThan(BILL_SETTLES_MS)
})
