import {sessionOwner} from '@/core'
import {storage} from '@/platform/storage'
import {AT_WORK_MS, BILL_KNOWS_MS} from './billRules'
import {ageOf, openPayments} from './openPayments'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

/** What the device holds, and whether it keeps the bill from being charged: at the start, and two minutes later. */
const kept = [
  ['a charge', {payType: 'checkout', stage: 'sent', method: 'STRIPE', before: 'OPEN'}, MINUTE, true, true],
  [
    'a charge from before the phone was put back',
    {payType: 'checkout', stage: 'sent', method: 'STRIPE', before: 'OPEN'},
    -DAY,
    true,
    true,
  ],
  [
    'a charge of two days ago',
    {payType: 'checkout', stage: 'agreed', method: 'STRIPE', before: 'OPEN'},
    2 * DAY,
    false,
    false,
  ],
  ['an opened wallet', {payType: 'payme', stage: 'offered', wallets: ['payme']}, MINUTE, false, false],
  ['a receipt that a link opened', {payType: 'payme', stage: 'asked'}, 0, true, false],
] as const

test('what was open when the app ended keeps a bill from being charged as long as it must', async () => {
  const entries = kept.map(([billId, payment, ageMs]) => ({billId, userId: 'A', since: Date.now() - ageMs, ...payment}))
  await storage.set('openPayments', JSON.stringify(entries))
  sessionOwner.set('A')
  await openPayments.restore()
  const inDoubt = () => kept.map(([billId]) => [billId, openPayments.inDoubt({billId, price: 100}) !== undefined])
  expect(inDoubt()).toEqual(kept.map(([billId, , , atStart]) => [billId, atStart]))
  jest.advanceTimersByTime(AT_WORK_MS + MINUTE)
  expect(inDoubt()).toEqual(kept.map(([billId, , , , later]) => [billId, later]))
  // Nobody looks after them here: a phone that runs on forgets them all the same.
  jest.advanceTimersByTime(DAY)
  expect(inDoubt().some(([, isInDoubt]) => isInDoubt)).toBe(false)
})

test('a phone that sleeps makes nobody wait much longer, and one whose time is put ahead charges nothing too soon', async () => {
  const payment = await openPayments.add({billId: 'B1', payType: 'checkout', stage: 'sent'})
  jest.setSystemTime(Date.now() + BILL_KNOWS_MS)
  expect(ageOf(payment)).toBeLessThan(AT_WORK_MS)
  jest.advanceTimersByTime(AT_WORK_MS)
  expect(ageOf(payment)).toBeGreaterThan(BILL_KNOWS_MS)
})
