import {isSessionOver, isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {PROCESSING_MS, isWallet} from '../bill/billRules'
import type {Outcome} from '../bill/billRules'
import {fetchOutcome} from '../bill/fetchOutcome'
import type {BillPayment} from '../bill/fetchOutcome'
import {ageOf, isOffer, isExpired} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'

const POLL_MS = 3000
/** Used after `WATCHED_MS`, when hardly anybody is still waiting on the receipt screen. */
const SLOW_POLL_MS = 60_000
const WATCHED_MS = 10 * 60_000
const MAX_WALLET_REPLIES = 5

export type OutcomeReport =
  {outcome: Exclude<Outcome, 'processing'>; payment: BillPayment} | {outcome: 'unknown'; error: ErrorRecord}
/** The outcome, or the delay in ms until the next check. */
type CheckResult = OutcomeReport | number

/** Nobody is waiting for an offer to be paid, so the older it is, the less often it is checked. */
async function checkOffer(open: OpenPayment): Promise<CheckResult> {
  const found = await fetchOutcome(open).catch(() => undefined)
  return found?.outcome === 'paid' ? {outcome: 'paid', payment: found.payment} : Math.max(10_000, ageOf(open) / 10)
}

/** Returns the check for a payment in progress. A lost connection leaves the outcome open. */
function createCheck(open: OpenPayment): () => Promise<CheckResult> {
  /**
   * The payment is known only from a link, which names its wallet. After `MAX_WALLET_REPLIES` it counts as not charged,
   * unless the bill is being paid.
   */
  const isWalletPayment = open.stage === 'external' && isWallet(open.payType)
  let replies = 0
  return async () => {
    // `fetchOutcome` counts a payment as not charged only from the age of `PROCESSING_MS`. Here the replies decide.
    const walletAgeMs = replies + 1 < MAX_WALLET_REPLIES ? 0 : PROCESSING_MS
    try {
      const {outcome, payment} = await fetchOutcome(open, isWalletPayment ? walletAgeMs : ageOf(open))
      if (outcome !== 'processing') return {outcome, payment}
      replies++
    } catch (cause) {
      const error = cause as ErrorRecord
      // The back end refuses to show the bill or the wallet's status, which does not mean that nothing was paid.
      // If the session has expired, the payer can sign in again. A payment without a user would be checked in vain.
      const isRefused = !isUnanswered(error) && !(isSessionOver(error) && open.userId)
      if (isRefused && (isWalletPayment || ageOf(open) >= PROCESSING_MS)) return {outcome: 'unknown', error}
    }
    return ageOf(open) >= WATCHED_MS ? SLOW_POLL_MS : POLL_MS
  }
}

/** Polls for the outcome of a payment and calls `onOutcome` once. Returns a function that stops it. */
export function followPayment(open: OpenPayment, onOutcome: (report: OutcomeReport) => void): () => void {
  const check = isOffer(open) ? () => checkOffer(open) : createCheck(open)
  let hasStopped = false
  let stopWaiting = () => {}
  const poll = async () => {
    if (isOffer(open) && isExpired(open)) return
    const result = await check()
    if (hasStopped) return
    if (typeof result === 'number') pollAfter(result)
    else onOutcome(result)
  }
  const pollAfter = (ms: number) => {
    stopWaiting = clock.after(ms, () => void poll())
  }
  pollAfter(POLL_MS)
  return () => {
    hasStopped = true
    stopWaiting()
  }
}
