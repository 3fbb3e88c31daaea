import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {isPaid, isWallet, markOf, paymentOf, turnOfPayer} from '../bill/billRules'
import {mayBeAtWork} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import {getBill, getWalletStatus} from '../requests'
import type {Bill, PaymentResult, Wallet} from '../requests'

const BETWEEN_MS = 3000
/** Nobody watches any more. */
const LATER_MS = 60_000
const WATCHED_MS = 10 * 60_000
const WALLET_ANSWERS = 5
/** After so many answers nobody should have to stay and watch. */
const PATIENCE = 5

export type PaidBill = Partial<PaymentResult> & Partial<Bill>
export type Outcome =
  | {kind: 'paid'; payment: PaidBill}
  /** Refused, or never made. */
  | {kind: 'unpaid'; isRefused: boolean; reason?: string}
  /** The bank wants to hear from its customer, or the money is still to be transferred. */
  | {kind: 'waits'}
  | {kind: 'failed'; error: ErrorRecord}

async function askWallet(wallet: Wallet, billId: string): Promise<Outcome | undefined> {
  const {data} = await getWalletStatus(wallet, billId)
  return data?.paid ? {kind: 'paid', payment: {...data.billResult, ...data.paymentResult}} : undefined
}

/** `canArrive`: the back end may still be at work on a payment of which the bill tells nothing yet. */
async function askBill({billId, method, before}: OpenPayment, canArrive: boolean): Promise<Outcome | undefined> {
  const {data: bill} = await getBill(billId)
  if (!bill) return undefined
  const {status, payment} = bill
  if (isPaid(status)) return {kind: 'paid', payment: paymentOf(bill)}
  const isNew = before === undefined ? Boolean(payment) || status === 'PAYING' || status === 'FAIL' : markOf(bill) !== before
  if (status === 'FAIL') return isNew || !canArrive ? {kind: 'unpaid', isRefused: isNew, reason: payment?.failReason} : undefined
  const hasArrived = isNew || (method !== undefined && payment?.paymentMethod === method)
  // An earlier payment by the same method waits for the payer too; the new one may still be on its way.
  if (hasArrived) return before !== undefined && (isNew || !canArrive) && turnOfPayer(paymentOf(bill)) ? {kind: 'waits'} : undefined
  return canArrive ? undefined : {kind: 'unpaid', isRefused: false}
}

/**
 * Asks every few seconds what became of a payment, and tells once. A line that is down decides nothing: the questions go
 * on, and the pro learns meanwhile why it takes long. Returns the stop.
 */
export function followPayment(
  open: OpenPayment,
  tell: (outcome: Outcome) => void,
  tellDelay: (delay: OpenPayment['delay']) => void,
): () => void {
  const {billId, payType, since} = open
  let hasStopped = false
  let answers = 0
  let stopWaiting = () => {}

  const find = async () => {
    if (!isWallet(payType)) return askBill(open, mayBeAtWork(open))
    // A link may name a wallet though the bill was paid in another way.
    return (await askWallet(payType, billId)) ?? (answers + 1 < WALLET_ANSWERS ? undefined : askBill(open, false))
  }
  const ask = async () => {
    try {
      const outcome = await find()
      if (hasStopped) return
      if (outcome) return tell(outcome)
      answers++
      tellDelay(answers >= PATIENCE ? 'slow' : undefined)
    } catch (cause) {
      const error = cause as ErrorRecord
      if (hasStopped) return
      // That the bill is not shown says nothing of the money.
      if (!isUnanswered(error) && (isWallet(payType) || !mayBeAtWork(open))) return tell({kind: 'failed', error})
      tellDelay('offline')
    }
    wait()
  }
  const wait = () => {
    stopWaiting = clock.after(clock.now() - since < WATCHED_MS ? BETWEEN_MS : LATER_MS, () => void ask())
  }
  wait()
  return () => {
    hasStopped = true
    stopWaiting()
  }
}
