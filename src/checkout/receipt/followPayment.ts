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
const WATCHED_MS = 10 * 60_000
const WALLET_ANSWERS = 5

export type Outcome = {ending: Exclude<Ending, 'runs'>; payment: PaidBill} | {ending: 'unknown'; error: ErrorRecord}
/** What a question came to: the outcome, or after how many ms to ask again. */
type Answer = Outcome | number

/** Nobody waits for what may still be paid elsewhere: the longer ago it was opened, the more rarely it is looked at. */
async function askForOffer(open: OpenPayment): Promise<Answer> {
  const found = await lookAt(open).catch(() => undefined)
  return found?.ending === 'paid' ? {ending: 'paid', payment: found.payment} : Math.max(10_000, ageOf(open) / 10)
}

/** A line that is down decides nothing. */
function questionsFor(open: OpenPayment): () => Promise<Answer> {
  /** Only the wallet itself can know of it. */
  const isWallets = open.stage === 'asked' && isWallet(open.payType)
  let answers = 0
  return async () => {
    try {
      const {ending, payment} = await lookAt(
        open,
        isWallets ? (answers + 1 < WALLET_ANSWERS ? 0 : AT_WORK_MS) : undefined,
      )
      if (ending !== 'runs') return {ending, payment}
      answers++
    } catch (cause) {
      const error = cause as ErrorRecord
      // That the bill is not shown says nothing of the money.
      if (!isUnanswered(error) && (isWallets || ageOf(open) >= AT_WORK_MS)) return {ending: 'unknown', error}
    }
    return ageOf(open) >= WATCHED_MS ? LATER_MS : BETWEEN_MS
  }
}

/** Asks now and then what became of a payment, and tells once. Returns the stop. */
export function followPayment(open: OpenPayment, tell: (outcome: Outcome) => void): () => void {
  const question = isOffer(open) ? () => askForOffer(open) : questionsFor(open)
  let hasStopped = false
  let stopWaiting = () => {}
  const ask = async () => {
    if (isOffer(open) && isOld(open)) return
    const answer = await question()
    if (hasStopped) return
    if (typeof answer === 'number') askAfter(answer)
    else tell(answer)
  }
  const askAfter = (ms: number) => {
    stopWaiting = clock.after(ms, () => void ask())
  }
  askAfter(BETWEEN_MS)
  return () => {
    hasStopped = true
    stopWaiting()
  }
}
