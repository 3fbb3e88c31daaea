import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {getBill, getWalletStatus} from '../requests'
import type {Bill, PaymentResult} from '../requests'
import {BILL_KNOWS_MS, endingByBill, isPaid, isWallet, paymentOf} from './billRules'
import type {Ending} from './billRules'
import {ageOf} from './openPayments'
import type {OpenPayment} from './openPayments'

export type PaidBill = Partial<PaymentResult> & Partial<Bill>

/** The payment that one of its wallets has. */
export async function findInWallets(open: OpenPayment): Promise<PaidBill | undefined> {
  const {billId, payType, stage, wallets = []} = open
  // Later it is enough to ask the bill: a wallet that is out of order must not keep anybody from paying in another way.
  const mustAnswer = stage !== 'offered' || ageOf(open) < BILL_KNOWS_MS
  for (const wallet of new Set([...wallets, ...(isWallet(payType) ? [payType] : [])])) {
    const {data} = await getWalletStatus(wallet, billId).catch((error: ErrorRecord) => {
      if ((isUnanswered(error) && mustAnswer) || stage === 'asked') throw error
      // Or it has never heard of the bill.
      return {data: undefined}
    })
    if (data?.paid) return {...data.billResult, ...data.paymentResult, status: 'PAID'}
  }
  return undefined
}

/** Asks those who can know how a payment has ended. */
export async function lookAt(open: OpenPayment, ageMs = ageOf(open)): Promise<{ending: Ending; payment: PaidBill}> {
  const payment = await findInWallets(open).catch(async (error: ErrorRecord) => {
    // A wallet that is out of order hides nothing that the bill knows already.
    const {data: bill} = await getBill(open.billId).catch(() => ({data: undefined}))
    if (bill && isPaid(bill.status)) return paymentOf(bill)
    throw error
  })
  if (payment) return {ending: 'paid', payment}
  const {data: bill} = await getBill(open.billId)
  return bill ? {ending: endingByBill(open, bill, ageMs), payment: paymentOf(bill)} : {ending: 'runs', payment: {}}
}
