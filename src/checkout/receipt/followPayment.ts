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

type Answer = Outcome | {ending: 'runs'; askAfterMs: number; delay?: OpenPayment['delay']}

/** Nobody waits for what may still be paid elsewhere: the longer ago it was opened, the more rarely it is looked at. */
async function askForOffer(open: OpenPayment): Promise<Answer> {
  const found = await lookAt(open).catch(() => undefined)
  if (found?.ending === 'paid') return {ending: 'paid', payment: found.payment}
  return {ending: 'runs', askAfterMs: Math.max(10_000, ageOf(open) / 10)}
}

/** `answers`: how many there were before. A line that is down decides nothing. */
async function askForEnd(open: OpenPayment, answers: number): Promise<Answer> {
  /** Only the wallet itself can know of it. */
  const isWallets = open.stage === 'asked' && isWallet(open.payType)
  const runs = (delay: OpenPayment['delay']): Answer =>
    ({ending: 'runs', delay, askAfterMs: ageOf(open) >= WATCHED_MS ? LATER_MS : BETWEEN_MS})
  try {
    const {ending, payment} = await lookAt(open, isWallets ? (answers + 1 < WALLET_ANSWERS ? 0 : AT_WORK_MS) : undefined)
    return ending === 'runs' ? runs(answers + 1 >= PATIENCE ? 'slow' : undefined) : {ending, payment}
  } catch (cause) {
    const error = cause as ErrorRecord
    // That the bill is not shown says nothing of the money.
    const isOver = !isUnanswered(error) && (isWallets || ageOf(open) >= AT_WORK_MS)
    return isOver ? {ending: 'unknown', error} : runs('offline')
  }
}

/**
 * Asks now and then what became of a payment, and tells once; `tellDelay` meanwhile says why it takes long. Returns the stop.
 */
export function followPayment(
  open: OpenPayment,
  tell: (outcome: Outcome) => void,
  tellDelay: (delay: OpenPayment['delay']) => void,
): () => void {
  let answers = 0
  let hasStopped = false
  let stopWaiting = () => {}
  const ask = async () => {
    if (isOffer(open) && isOld(open)) return
    const answer = await (isOffer(open) ? askForOffer(open) : askForEnd(open, answers))
    if (hasStopped) return
    if (answer.ending !== 'runs') return tell(answer)
    if (answer.delay !== 'offline') answers++
    if (!isOffer(open)) tellDelay(answer.delay)
    askAfter(answer.askAfterMs)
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
