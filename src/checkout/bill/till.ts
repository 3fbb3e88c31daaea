import {isOfFormerSession, isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {getBill, getWalletStatus, payBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult, Wallet} from '../requests'
import {isPaid, isWallet, markOf, paymentOf, turnOfPayer} from './billRules'
import {notCharged} from './failures'
import {openPayments} from './openPayments'

type Payment = Partial<PaymentResult>

/** Nothing is known yet but that it runs. */
const running: Payment = {status: 'PAYING'}

/** The card's bank has agreed, or has nothing to ask: the money is on its way, whoever started the payment. */
function isCharging(bill: Bill) {
  const {status, paymentMethod = '', stripeRedirectUrl, clientSecret} = paymentOf(bill)
  return status !== 'FAIL' && /^(STRIPE|CHECKOUT)/.test(paymentMethod) && !stripeRedirectUrl && !clientSecret
}

/** By bill: wallets that were opened for it and may have been paid with since. */
const openedWallets = new Map<string, Set<Wallet>>()

async function findInWallets({billId, payment}: Bill): Promise<Payment | undefined> {
  const wallets = new Set(openedWallets.get(billId))
  const current = payment?.paymentMethod?.toLowerCase() ?? ''
  if (isWallet(current)) wallets.add(current)
  for (const wallet of wallets) {
    const {data} = await getWalletStatus(wallet, billId).catch((error: ErrorRecord) => {
      if (isUnanswered(error)) throw error
      // It has never heard of the bill.
      return {data: undefined}
    })
    if (data?.paid) return {...data.billResult, ...data.paymentResult, status: 'PAID'}
  }
  return undefined
}

/** Takes the money of one bill, and never twice: whatever nobody knows the end of is looked for first. */
export function openTill() {
  let before = ''
  return {
    /**
     * What an earlier try came to. Ask before anything else is tried: a line that is down is found out while nothing has
     * been sent.
     */
    async findEarlier(billId: string): Promise<Payment | undefined> {
      await openPayments.restore()
      if (openPayments.isCharging(billId)) return running
      try {
        const {data: bill} = await getBill(billId)
        if (!bill) throw {} satisfies ErrorRecord
        before = markOf(bill)
        return isPaid(bill.status) || isCharging(bill) ? paymentOf(bill) : await findInWallets(bill)
      } catch (error) {
        throw isUnanswered(error as ErrorRecord) && !isOfFormerSession(error) ? notCharged : error
      }
    },

    /** What the back end answers; that the payment runs when it does not say how it ends. */
    async charge(request: PayBillRequest): Promise<Payment> {
      const {billId, paymentMethod} = request
      if (openPayments.isCharging(billId)) return running
      const open = await openPayments.add({billId, payType: 'checkout', method: paymentMethod, before, isOut: true})
      try {
        const payment: Payment = (await payBill(request)).data ?? {}
        if (isPaid(payment.status) || payment.status === 'FAIL' || payment.failReason || turnOfPayer(payment)) {
          openPayments.end(open)
          return payment
        }
      } catch (error) {
        if (!isUnanswered(error as ErrorRecord)) {
          openPayments.end(open)
          throw error
        }
      }
      openPayments.update(open, {isOut: false})
      return running
    },

    openWallet(billId: string, wallet: Wallet) {
      openedWallets.set(billId, new Set(openedWallets.get(billId)).add(wallet))
    },
  }
}
