import {isFromPreviousSession, isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {getBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult} from '../requests'
import {isPaid, paymentOf} from './billRules'
import {openPageOf} from './charge'
import {notCharged} from './failures'
import {fetchOutcome, findInWallets} from './fetchOutcome'
import {openPayments} from './openPayments'
import type {OpenPayment, Receipt} from './openPayments'

type EarlierPayment =
  /** No payment is in progress. `bill` has its current status. */
  | {at: 'none'; bill: Bill}
  | {at: 'paid'; payment: Partial<PaymentResult>}
  /** A payment for the same purchase has no known outcome yet. */
  | {at: 'receipt'; receipt: Receipt}
  /** A payment for another purchase has no known outcome yet. The pro may continue after a warning. */
  | {at: 'otherPayment'; receipt: Receipt}

/** After the bank's page was closed, it can take this long until the bill shows that the payer has confirmed. */
const BANK_DELAY_MS = 8000
const RECHECK_MS = 2000

const mayHaveConfirmed = ({pageClosedAt}: OpenPayment) =>
  pageClosedAt !== undefined && clock.monotonicNow() - pageClosedAt < BANK_DELAY_MS

/**
 * Looks for earlier payments. Runs before the charge, while a failed request is harmless.
 *
 * `warnedBills`: other bills with an open payment of which the pro has been warned. `cardRequest`: the charge that
 * would follow if the pro pays by card; it shows whether the page of the card's bank is about to reopen.
 */
export async function findEarlierPayment(
  bill: Bill,
  warnedBills: ReadonlySet<string>,
  cardRequest?: PayBillRequest,
): Promise<EarlierPayment> {
  await openPayments.restore()
  const open = openPayments.findBlocking(bill)
  if (open) return {at: 'receipt', receipt: open}
  const other = openPayments.forOtherPurchases(bill).find(({billId}) => !warnedBills.has(billId))
  if (other) return {at: 'otherPayment', receipt: other}
  try {
    return await lookForPaid(bill, cardRequest)
  } catch (error) {
    throw isUnanswered(error as ErrorRecord) && !isFromPreviousSession(error) ? notCharged : error
  }
}

async function lookForPaid(bill: Bill, cardRequest?: PayBillRequest): Promise<EarlierPayment> {
  const {billId} = bill
  const {data: current} = await getBill(billId)
  if (!current) throw {} satisfies ErrorRecord
  if (isPaid(current.status)) return {at: 'paid', payment: paymentOf(current)}
  const ownOffer = openPayments.offerOf(billId)
  const payment = ownOffer && (await findInWallets(ownOffer))
  if (payment) return {at: 'paid', payment}
  const elsewhere = await findPaid(openPayments.offersFor(bill).filter(offered => offered !== ownOffer))
  if (elsewhere) return {at: 'receipt', receipt: await openPayments.add({...elsewhere, stage: 'confirmed'})}
  // Somebody may be paying it on another phone, or have given up there: the receipt finds out which.
  if (current.status === 'PAYING' && !ownOffer && !openPayments.find(billId)) {
    return {
      at: 'receipt',
      receipt: await openPayments.add({billId, payType: 'checkout', stage: 'external', before: current.status}),
    }
  }
  // The payment has failed, so the bank's page can't be used again.
  if (ownOffer?.pendingAction?.at === 'bank' && current.status === 'FAIL')
    openPayments.update(ownOffer, {pendingAction: undefined, pageClosedAt: undefined})
  // The pro may have confirmed just before closing the bank's page: look again, unless that page is about to reopen.
  const isPageReopening = Boolean(cardRequest && openPageOf(cardRequest))
  if (!isPageReopening && openPayments.offersFor(bill).some(mayHaveConfirmed)) {
    await new Promise<void>(resolve => void clock.after(RECHECK_MS, resolve))
    return lookForPaid(bill, cardRequest)
  }
  return {at: 'none', bill: {...bill, status: current.status}}
}

async function findPaid(offers: readonly OpenPayment[]): Promise<OpenPayment | undefined> {
  const outcomes = await Promise.all(
    offers.map(offered =>
      fetchOutcome(offered).then(
        ({outcome}) => outcome,
        (error: ErrorRecord) => {
          if (isUnanswered(error)) throw error
          // Another bill that can't be read any more does not block this one.
          return 'notCharged'
        },
      ),
    ),
  )
  return offers.find((_offer, index) => outcomes[index] === 'paid')
}
