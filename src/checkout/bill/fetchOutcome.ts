import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {getBill, getWalletStatus} from '../requests'
import type {Bill, PaymentResult} from '../requests'
import {BILL_SETTLES_MS, endingByBill, isPaid, isWallet, paymentOf} from './billRules'
import type {Ending} from './billRules'
import {ageOf} from './openPayments'
import type {OpenPayment} from './openPayments'

export type PaidBill = Partial<PaymentResult> & Partial<Bill>

/** Asks the wallets that were opened. Resolves with the payment if one of them has received it. */
export async function findInWallets(open: OpenPayment): Promise<PaidBill | undefined> {
  const {billId, payType, stage, wallets = []} = open
  // After a while the bill shows whether an offer was paid. Then a wallet that is down must not block other methods.
  const mustAnswer = stage !== 'offered' || ageOf(open) < BILL_SETTLES_MS
  for (const wallet of new Set([...wallets, ...(isWallet(payType) ? [payType] : [])])) {
    const {data} = await getWalletStatus(wallet, billId).catch((error: ErrorRecord) => {
      if ((isUnanswered(error) && mustAnswer) || stage === 'external') throw error
      // The wallet does not know the bill, or is down and no longer needed.
      return {data: undefined}
    })
    if (data?.paid) return {...data.billResult, ...data.paymentResult, status: 'PAID'}
  }
  return undefined
}

/** Asks the wallets and the bill how a payment has ended. */
export async function fetchOutcome(
  open: OpenPayment,
  ageMs = ageOf(open),
): Promise<{ending: Ending; payment: PaidBill}> {
  const payment = await findInWallets(open).catch(async (error: ErrorRecord) => {
    // The wallet gave no status, but the bill may already be marked as paid.
    const {data: bill} = await getBill(open.billId).catch(() => ({data: undefined}))
    if (bill && isPaid(bill.status)) return paymentOf(bill)
    throw error
  })
  if (payment) return {ending: 'paid', payment}
  const {data: bill} = await getBill(open.billId)
  return bill
    ? {ending: endingByBill(open, bill, ageMs), payment: paymentOf(bill)}
    : {ending: 'processing', payment: {}}
}
