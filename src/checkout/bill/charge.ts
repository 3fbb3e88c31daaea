import {isOfFormerSession, isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {getBill, payBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult, Wallet} from '../requests'
import {endingOf, isPaid, isWallet, paymentOf, purchaseOf, pendingActionOf} from './billRules'
import {notCharged} from './failures'
import {findInWallets, fetchOutcome} from './fetchOutcome'
import {ageOf, openPayments} from './openPayments'
import type {OpenPayment} from './openPayments'

type Payment = Partial<PaymentResult>
/** Parameters of the receipt screen that waits for the outcome. */
export type Receipt = Pick<OpenPayment, 'billId' | 'payType'>

type Earlier =
  /** No payment is in progress. `bill` has its current status. */
  | {at: 'none'; bill: Bill}
  | {at: 'paid'; payment: Payment}
  /** A payment for the same purchase has no known outcome yet. */
  | {at: 'receipt'; receipt: Receipt}
  /** A payment for another purchase has no known outcome yet. The pro may continue after a warning. */
  | {at: 'other'; receipt: Receipt}

/** Long enough for a reply over a slow connection. */
const CHECK_TIMEOUT_MS = 12_000

/** Adds a timeout to requests that precede the charge. If it fires, nothing was charged and the pro can try again. */
export async function withTimeout<Answer>(request: Promise<Answer>): Promise<Answer> {
  let stopWaiting = () => {}
  const tooLate = new Promise<never>((_, reject) => {
    stopWaiting = clock.after(CHECK_TIMEOUT_MS, () => reject(notCharged))
  })
  return Promise.race([request, tooLate]).finally(() => stopWaiting())
}

/** After the bank's page was closed, it can take this long until the bill shows that the payer has confirmed. */
const BANK_DELAY_MS = 8000
const RECHECK_MS = 2000

/** Notes when the pro closed the page of the card's bank. */
export function closePage(billId: string) {
  const offered = openPayments.offerOf(billId)
  if (offered) openPayments.update(offered, {pageClosedAt: clock.monotonicNow()})
}

/** Notes that the checkout has failed to confirm a card. `PaymentMonitor` then reports it if the bill is paid anyway. */
export function stopConfirming(billId: string) {
  const offered = openPayments.offerOf(billId)
  if (offered) openPayments.update(offered, {isHandledByCheckout: false})
}

const mayHaveConfirmed = ({pageClosedAt}: OpenPayment) =>
  pageClosedAt !== undefined && clock.monotonicNow() - pageClosedAt < BANK_DELAY_MS

/**
 * Looks for earlier payments. Runs before the charge, while a failed request is harmless.
 *
 * `warnedBills`: other bills with an open payment of which the pro has been warned. `byCard`: the charge that would
 * follow if the pro pays by card; it tells whether an open page of the bank is about to reopen.
 */
export async function findEarlier(
  bill: Bill,
  warnedBills: ReadonlySet<string>,
  byCard?: PayBillRequest,
): Promise<Earlier> {
  await openPayments.restore()
  const open = openPayments.findBlocking(bill)
  if (open) return {at: 'receipt', receipt: open}
  const other = openPayments.othersInDoubt(bill).find(({billId}) => !warnedBills.has(billId))
  if (other) return {at: 'other', receipt: other}
  try {
    return await lookForPaid(bill, byCard)
  } catch (error) {
    throw isUnanswered(error as ErrorRecord) && !isOfFormerSession(error) ? notCharged : error
  }
}

async function lookForPaid(bill: Bill, byCard?: PayBillRequest): Promise<Earlier> {
  const {billId} = bill
  const {data: now} = await getBill(billId)
  if (!now) throw {} satisfies ErrorRecord
  if (isPaid(now.status)) return {at: 'paid', payment: paymentOf(now)}
  const ownOffer = openPayments.offerOf(billId)
  const payment = ownOffer && (await findInWallets(ownOffer))
  if (payment) return {at: 'paid', payment}
  const elsewhere = await findPaid(openPayments.offersFor(bill).filter(offered => offered !== ownOffer))
  if (elsewhere) return {at: 'receipt', receipt: await openPayments.add({...elsewhere, stage: 'confirmed'})}
  // Somebody may be paying it on another phone, or have given up there: the receipt finds out which.
  if (now.status === 'PAYING' && !ownOffer && !openPayments.find(billId)) {
    return {
      at: 'receipt',
      receipt: await openPayments.add({billId, payType: 'checkout', stage: 'external', before: now.status}),
    }
  }
  // The payment has failed, so the bank's page can't be used again.
  if (ownOffer?.pendingAction?.at === 'bank' && now.status === 'FAIL')
    openPayments.update(ownOffer, {pendingAction: undefined, pageClosedAt: undefined})
  // The pro may have confirmed just before closing the bank's page: look again, unless that page is about to reopen.
  if (!(byCard && openPageOf(byCard)) && openPayments.offersFor(bill).some(mayHaveConfirmed)) {
    await new Promise<void>(resolve => void clock.after(RECHECK_MS, resolve))
    return lookForPaid(bill, byCard)
  }
  return {at: 'none', bill: {...bill, status: now.status}}
}

async function findPaid(offers: readonly OpenPayment[]): Promise<OpenPayment | undefined> {
  const endings = await Promise.all(
    offers.map(offered =>
      fetchOutcome(offered).then(
        ({ending}) => ending,
        (error: ErrorRecord) => {
          if (isUnanswered(error)) throw error
          // Another bill that can't be read any more does not block this one.
          return 'notCharged'
        },
      ),
    ),
  )
  return offers[endings.indexOf('paid')]
}

/** The bank's pages expire, so older ones are not reopened. */
const PAGE_LASTS_MS = 10 * 60_000

/** The page of the card's bank that the same request has led to, if it can still be used. */
function openPageOf(request: PayBillRequest): string | undefined {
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
  const known = {billId, purchase: purchaseOf(bill), payType: 'checkout', method, before}
  const pendingAction = method === 'BANK_TRANSFER' ? ({at: 'bankTransfer', amount: price} as const) : undefined
  const open = await openPayments.add({...known, pendingAction, stage: 'sent', isHandledByCheckout: true})
  try {
    const payment: Payment = {paymentMethod: method, ...(await payBill(request)).data}
    const ending = endingOf(payment)
    if (ending === 'unfinished' || payment.clientSecret) {
      // With a client secret, the checkout confirms the payment itself and reports the outcome.
      const isHandledByCheckout = Boolean(payment.clientSecret)
      await openPayments.add({
        ...known,
        wallets,
        pendingAction: pendingActionOf(payment),
        request: JSON.stringify(request),
        stage: 'offered',
        isHandledByCheckout,
      })
    }
    if (ending !== 'processing') {
      openPayments.end(open)
      return payment
    }
    if (payment.status) await openPayments.add({...known, stage: 'confirmed'})
  } catch (error) {
    if (!isUnanswered(error as ErrorRecord)) {
      openPayments.end(open)
      throw error
    }
  }
  openPayments.update(open, {isHandledByCheckout: false})
  return undefined
}

/** Notes that the bill may be paid in another app from now on. `wallet` is given once its link exists. */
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

/** Marks the payment as confirmed, once a wallet reports it or the payer has completed the bank's page. */
export async function markConfirmed(billId: string, payType: string) {
  const offered = openPayments.offerOf(billId)
  // The outcome is known already.
  if (!offered) return
  // Other wallets that were opened for this bill did not make this payment, so they are not asked about it.
  const {pendingAction, request: _request, wallets: _wallets, ...known} = offered
  // The bank's page can't be used again, but wallets that were opened for the bill can.
  if (pendingAction)
    await openPayments.add({...offered, wallets: openPayments.walletsOf(billId), pendingAction: undefined})
  // The bill was "PAYING" while the bank's page was open, so a "FAIL" from now on is not an earlier payment's.
  const before = pendingAction?.at === 'bank' && offered.before === 'FAIL' ? 'PAYING' : offered.before
  await openPayments.add({...known, before, billId, payType, stage: 'confirmed'})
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
