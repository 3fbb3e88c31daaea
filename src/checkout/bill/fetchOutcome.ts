import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {getBill, getWalletStatus} from '../requests'
import type {Bill, PaymentResult} from '../requests'
import {BILL_SETTLES_MS, outcomeByBill, isPaid, isWallet, paymentOf} from './billRules'
import type {Outcome} from './billRules'
import {ageOf} from './openPayments'
import type {OpenPayment} from './openPayments'

/** A payment, merged with its bill. */
export type BillPayment = Partial<PaymentResult> & Partial<Bill>

/** Checks the wallets that were opened. Resolves with the payment if one of them has received it. */
export async function findInWallets(open: OpenPayment): Promise<BillPayment | undefined> {
  const {billId, payType, stage, wallets = []} = open
  // After a while the bill shows whether an offer was paid. Then a wallet that is down must not block other methods.
  const mustAnswer = stage !== 'offered' || ageOf(open) < BILL_SETTLES_MS
  for (const wallet of new Set([...wallets, ...(isWallet(payType) ? [payType] : [])])) {
    const {data} = await getWalletStatus(wallet, billId).catch((error: ErrorRecord) => {
      if (isUnanswered(error) && mustAnswer) throw error
      // The payment is known only from a link to this wallet, so the pro has to see why the wallet gives no status.
      if (stage === 'external') throw error
      // The wallet does not know the bill, or is down and no longer needed.
      return {data: undefined}
    })
    if (data?.paid) return {...data.billResult, ...data.paymentResult, status: 'PAID'}
  }
  return undefined
}

/** Fetches the outcome of a payment from its wallets and its bill. */
export async function fetchOutcome(
  open: OpenPayment,
  ageMs = ageOf(open),
): Promise<{outcome: Outcome; payment: BillPayment}> {
  const payment = await findInWallets(open).catch(async (error: ErrorRecord) => {
    // The wallet gave no status, but the bill may already be marked as paid.
    const {data: bill} = await getBill(open.billId).catch(() => ({data: undefined}))
    if (bill && isPaid(bill.status)) return paymentOf(bill)
    throw error
  })
  if (payment) return {outcome: 'paid', payment}
  const {data: bill} = await getBill(open.billId)
  return bill
    ? {outcome: outcomeByBill(open, bill, ageMs), payment: paymentOf(bill)}
    : {outcome: 'processing', payment: {}}
}
