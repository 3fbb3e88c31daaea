import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {payBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult, Wallet} from '../requests'
import {isWallet, outcomeOf, pendingActionOf, purchaseOf} from './billRules'
import {ageOf, openPayments} from './openPayments'

type Payment = Partial<PaymentResult>

/** The bank's pages expire, so older ones are not reopened. */
const PAGE_LASTS_MS = 10 * 60_000

/** The page of the card's bank that the same request has led to, if it can still be used. */
export function openPageOf(request: PayBillRequest): string | undefined {
  const offered = openPayments.offerOf(request.billId)
  if (
    offered?.pendingAction?.at !== 'bank' ||
    offered.request !== JSON.stringify(request) ||
    ageOf(offered) >= PAGE_LASTS_MS
  )
    return undefined
  return offered.pendingAction.url
}

/** Sends the charge. Resolves with undefined if the outcome is not known yet: the receipt screen waits for it then. */
export async function charge(bill: Bill, request: PayBillRequest): Promise<Payment | undefined> {
  if (openPayments.findBlocking(bill)) return undefined
  const {billId, price, status: before = ''} = bill
  const {paymentMethod: method} = request
  const page = openPageOf(request)
  if (page) return {status: 'PAYING', stripeRedirectUrl: page}
  const wallets = openPayments.walletsOf(billId)
  const common = {billId, purchase: purchaseOf(bill), payType: 'checkout', method, before}
  const pendingAction = method === 'BANK_TRANSFER' ? ({at: 'bankTransfer', amount: price} as const) : undefined
  const open = await openPayments.add({...common, pendingAction, stage: 'sent', isHandledByCheckout: true})
  try {
    const payment: Payment = {paymentMethod: method, ...(await payBill(request)).data}
    const outcome = outcomeOf(payment)
    if (outcome === 'unfinished' || payment.clientSecret) {
      // With a client secret, the checkout confirms the payment itself and reports the outcome.
      const isHandledByCheckout = Boolean(payment.clientSecret)
      await openPayments.add({
        ...common,
        wallets,
        pendingAction: pendingActionOf(payment),
        request: JSON.stringify(request),
        stage: 'offered',
        isHandledByCheckout,
      })
    }
    if (outcome !== 'processing') {
      openPayments.end(open)
      return payment
    }
    // An empty reply does not confirm the payment.
    if (payment.status) await openPayments.add({...common, stage: 'confirmed'})
  } catch (error) {
    if (!isUnanswered(error as ErrorRecord)) {
      openPayments.end(open)
      throw error
    }
  }
  openPayments.update(open, {isHandledByCheckout: false})
  return undefined
}

/** Notes that the bill may be paid in a wallet from now on. `wallet` is undefined until the wallet's link exists. */
export function noteOffer(bill: Bill, wallet?: Wallet) {
  const {billId, status: before} = bill
  const wallets = new Set(openPayments.walletsOf(billId))
  if (wallet) wallets.add(wallet)
  return openPayments.add({
    billId,
    purchase: purchaseOf(bill),
    before,
    payType: wallet ?? 'checkout',
    wallets: [...wallets],
    stage: 'offered',
  })
}

/** Notes when the pro closed the page of the card's bank. */
export function notePageClosed(billId: string) {
  const offered = openPayments.offerOf(billId)
  if (offered) openPayments.update(offered, {pageClosedAt: clock.monotonicNow()})
}

/** Notes that the checkout could not confirm the card. `PaymentMonitor` then reports it if the bill is paid anyway. */
export function noteFailedConfirmation(billId: string) {
  const offered = openPayments.offerOf(billId)
  if (offered) openPayments.update(offered, {isHandledByCheckout: false})
}

/** Marks the payment as confirmed, once a wallet reports it or the payer has completed the bank's page. */
export async function markConfirmed(billId: string, payType: string) {
  const offered = openPayments.offerOf(billId)
  // The outcome is known already.
  if (!offered) return
  // Other wallets that were opened for this bill did not make this payment, so they are not checked for it.
  const {pendingAction, request: _request, wallets: _wallets, ...payment} = offered
  // The bank's page can't be used again, but wallets that were opened for the bill can.
  if (pendingAction)
    await openPayments.add({...offered, wallets: openPayments.walletsOf(billId), pendingAction: undefined})
  // The bill was "PAYING" while the bank's page was open, so a "FAIL" from now on is not an earlier payment's.
  const before = pendingAction?.at === 'bank' && offered.before === 'FAIL' ? 'PAYING' : offered.before
  await openPayments.add({...payment, before, billId, payType, stage: 'confirmed'})
}

/** Records a payment that is known only from a link, so that `PaymentMonitor` finds out its outcome. */
export async function noteLinkedPayment(billId: string, payType: string) {
  await openPayments.restore()
  const open = openPayments.find(billId)
  // The link may name a wallet while a card is being charged.
  if (open && (open.stage !== 'external' || open.payType === payType)) return
  const isBankPage = openPayments.offerOf(billId)?.pendingAction?.at === 'bank' && !isWallet(payType)
  if (isBankPage) await markConfirmed(billId, payType)
  else await openPayments.add({billId, payType, stage: 'external'})
}
