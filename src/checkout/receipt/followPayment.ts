import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {AT_WORK_MS, isWallet} from '../bill/billRules'
import type {Ending} from '../bill/billRules'
import {lookAt} from '../bill/lookAt'
import type {PaidBill} from '../bill/lookAt'
import {ageOf, isOffer, isOld} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'

const BETWEEN_MS = 3000
/** Nobody watches any more. */
const LATER_MS = 60_000
export const WATCHED_MS = 10 * 60_000
const WALLET_ANSWERS = 5
/** After so many answers nobody should have to stay and watch. */
const PATIENCE = 5

export type Outcome =
  | {ending: Exclude<Ending, 'runs'>; payment: PaidBill}
  | {ending: 'unknown'; error: ErrorRecord}
type Tell = (outcome: Outcome) => void

/** Asks, and again so long after each answer as that says; one that says nothing ends it. Returns the stop. */
function askOften(ask: (hasStopped: () => boolean) => Promise<number | void>): () => void {
  let hasStopped = false
  let stopWaiting = () => {}
  const wait = (ms: number) => {
    stopWaiting = clock.after(ms, () => void ask(() => hasStopped).then(next => { if (typeof next === 'number' && !hasStopped) wait(next) }))
  }
  wait(BETWEEN_MS)
  return () => {
    hasStopped = true
    stopWaiting()
  }
}

/** Nobody waits for what may still be paid elsewhere: the longer ago it was opened, the more rarely it is looked at. */
const followOffer = (open: OpenPayment, tell: Tell) => askOften(async hasStopped => {
  if (isOld(open)) return
  const found = await lookAt(open).catch(() => undefined)
  if (hasStopped()) return
  if (found?.ending === 'paid') return tell({ending: 'paid', payment: found.payment})
  return Math.max(10_000, ageOf(open) / 10)
})

/**
 * Asks every few seconds what became of a payment, and tells once. A line that is down decides nothing: the questions go
 * on, and the pro learns meanwhile why it takes long. Returns the stop.
 */
export function followPayment(open: OpenPayment, tell: Tell, tellDelay: (delay: OpenPayment['delay']) => void): () => void {
  if (isOffer(open)) return followOffer(open, tell)
  /** Only the wallet itself can know of it. */
  const isWallets = open.stage === 'asked' && isWallet(open.payType)
  let answers = 0
  return askOften(async hasStopped => {
    try {
      const {ending, payment} = await lookAt(open, isWallets ? (answers + 1 < WALLET_ANSWERS ? 0 : AT_WORK_MS) : undefined)
      if (hasStopped()) return
      if (ending !== 'runs') return tell({ending, payment})
      answers++
      tellDelay(answers >= PATIENCE ? 'slow' : undefined)
    } catch (cause) {
      const error = cause as ErrorRecord
      if (hasStopped()) return
      // That the bill is not shown says nothing of the money.
      if (!isUnanswered(error) && (isWallets || ageOf(open) >= AT_WORK_MS)) return tell({ending: 'unknown', error})
      tellDelay('offline')
    }
    return ageOf(open) >= WATCHED_MS ? LATER_MS : BETWEEN_MS
  })
}
