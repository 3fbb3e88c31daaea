import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {PROCESSING_MS, isWallet} from '../bill/billRules'
import type {Ending} from '../bill/billRules'
import {fetchOutcome} from '../bill/fetchOutcome'
import type {PaidBill} from '../bill/fetchOutcome'
import {ageOf, isOffer, isOld} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'

const POLL_MS = 3000
/** Used after `WATCHED_MS`, when hardly anybody is still waiting on the receipt screen. */
const SLOW_POLL_MS = 60_000
const WATCHED_MS = 10 * 60_000
const WALLET_ANSWERS = 5

export type Outcome = {ending: Exclude<Ending, 'runs'>; payment: PaidBill} | {ending: 'unknown'; error: ErrorRecord}
/** The outcome, or after how many ms to ask again. */
type Answer = Outcome | number

/** Nobody is waiting for an offer to be paid, so the older it is, the less often it is checked. */
async function askForOffer(open: OpenPayment): Promise<Answer> {
  const found = await fetchOutcome(open).catch(() => undefined)
  return found?.ending === 'paid' ? {ending: 'paid', payment: found.payment} : Math.max(10_000, ageOf(open) / 10)
}

/** For a payment in progress. A lost connection leaves the outcome open. */
function questionsFor(open: OpenPayment): () => Promise<Answer> {
  /**
   * The payment is known only from a link, which names its wallet. After `WALLET_ANSWERS` replies it counts as unpaid,
   * unless the bill is being paid.
   */
  const isWalletPayment = open.stage === 'asked' && isWallet(open.payType)
  let answers = 0
  return async () => {
    try {
      const {ending, payment} = await fetchOutcome(
        open,
        isWalletPayment ? (answers + 1 < WALLET_ANSWERS ? 0 : PROCESSING_MS) : undefined,
      )
      if (ending !== 'runs') return {ending, payment}
      answers++
    } catch (cause) {
      const error = cause as ErrorRecord
      // The back end refuses to show the bill, which does not mean that nothing was paid.
      if (!isUnanswered(error) && (isWalletPayment || ageOf(open) >= PROCESSING_MS)) return {ending: 'unknown', error}
    }
    return ageOf(open) >= WATCHED_MS ? SLOW_POLL_MS : POLL_MS
  }
}

/** Polls for the outcome of a payment and calls `tell` once. Returns a function that stops it. */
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
  askAfter(POLL_MS)
  return () => {
    hasStopped = true
    stopWaiting()
  }
}
