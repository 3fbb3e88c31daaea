import {BugReporter, readJson, sessionOwner} from '@/core'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import type {Bill, Wallet} from '../requests'
import {PROCESSING_MS, BILL_SETTLES_MS, purchaseOf} from './billRules'
import type {KnownPayment, PendingAction} from './billRules'

/** A payment whose outcome is not known yet. Stored on the device, where newer versions of the app have to read it. */
export interface OpenPayment extends KnownPayment {
  billId: string
  /** Undefined for a payer who is not signed in. */
  userId?: string
  /** What is being bought, from `purchaseOf`: finds the same purchase on another bill. */
  purchase?: string
  /** How it is being paid: by a wallet, such as "payme", or "checkout", "stripe-3ds" or another text from a link. */
  payType: string
  /** When it reached its stage, as Unix time in ms. */
  since: number
  /** The same by `clock.monotonicNow`, so that changing the phone's time does not lead to a second charge. */
  monotonicSince: number
  /** All wallets that were opened for it. */
  wallets?: readonly Wallet[]
  /** What the payer still has to do. */
  pendingAction?: PendingAction
  /** The charge that led to it, as JSON. If the pro makes the same charge again, the bank's page reopens. */
  request?: string
  /** The checkout is still working on it, so `PaymentMonitor` leaves it alone. */
  isHandledByCheckout?: boolean
  /** When the bank's page was closed, by `clock.monotonicNow`. A restart of the app closes it, too. */
  pageClosedAt?: number
}

/** Parameters of the receipt screen that waits for the outcome. */
export type Receipt = Pick<OpenPayment, 'billId' | 'payType'>

const KEY = 'openPayments'
/** Payments expire after a day: by then the payer's bank or wallet shows the outcome. */
const MAX_AGE_MS = 24 * 60 * 60_000

let payments: readonly OpenPayment[] = []
let reading: Promise<void> | undefined
const listeners = new Set<() => void>()

export function ageOf({since, monotonicSince}: OpenPayment): number {
  const ageMs = clock.monotonicNow() - monotonicSince
  // The monotonic clock may stop while the phone sleeps. Once no charge can be in progress, real time counts, too.
  return ageMs < PROCESSING_MS ? ageMs : Math.max(ageMs, clock.now() - since)
}
export const isExpired = (payment: OpenPayment) => ageOf(payment) >= MAX_AGE_MS
/** It may still be paid in a wallet, at the bank or by transfer, and does not block other ways of paying. */
export const isOffer = ({stage}: OpenPayment) => stage === 'offered'

/** For each bill and user there is at most one offer and one other payment. */
const isSame = (one: OpenPayment) => (other: OpenPayment) =>
  other.billId === one.billId && other.userId === one.userId && isOffer(other) === isOffer(one)

function setPayments(next: readonly OpenPayment[]) {
  payments = next
  listeners.forEach(listener => listener())
}

function savePayments(next: readonly OpenPayment[]) {
  setPayments(next)
  const stored = next.map(({isHandledByCheckout: _isHandled, ...payment}) => payment)
  return storage.set(KEY, JSON.stringify(stored)).catch(BugReporter.logError)
}

function restored(stored: OpenPayment): OpenPayment {
  // The phone's time may have been set back since.
  const since = Math.min(stored.since, clock.now())
  const monotonicNow = clock.monotonicNow()
  return {
    ...stored,
    since,
    monotonicSince: monotonicNow - (clock.now() - since),
    pageClosedAt: stored.pendingAction?.at === 'bank' ? monotonicNow : undefined,
  }
}

async function readStored() {
  const stored = readJson((await storage.get(KEY).catch(() => null)) ?? '')
  if (!Array.isArray(stored)) return
  const fresh = (stored as OpenPayment[])
    .map(restored)
    .filter(payment => !isExpired(payment) && !payments.some(isSame(payment)))
  if (fresh.length > 0) await savePayments([...payments, ...fresh])
}

/** Payments of the current user. */
const ownPayments = () => payments.filter(payment => payment.userId === sessionOwner.get() && !isExpired(payment))

/** Matches payments of this bill, and of other bills for the same purchase. */
const isForSamePurchase = (bill: Bill) => {
  const purchase = purchaseOf(bill)
  return (payment: OpenPayment) =>
    payment.billId === bill.billId || (purchase !== undefined && payment.purchase === purchase)
}

/** Whether it blocks other charges. A payment that this app did not make ("external") does so only for a short time. */
const isBlocking = (payment: OpenPayment) =>
  !isOffer(payment) && (payment.stage !== 'external' || ageOf(payment) < PROCESSING_MS)

/**
 * The payments without a known outcome. They are stored on the device, so that neither reopening the checkout nor
 * restarting the app leads to a second charge.
 */
export const openPayments = {
  onChange(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  all: () => payments,
  restore: () => (reading ??= readStored()),
  /** The bill's payment in progress, as opposed to an offer. */
  find: (billId: string | undefined) => ownPayments().find(payment => payment.billId === billId && !isOffer(payment)),
  offerOf: (billId: string) => ownPayments().find(payment => payment.billId === billId && isOffer(payment)),
  /** Wallets that were opened so recently that they may know of a payment before the bill does. */
  walletsOf(billId: string) {
    const offered = openPayments.offerOf(billId)
    return offered && ageOf(offered) < BILL_SETTLES_MS ? offered.wallets : undefined
  },
  /** Offers for the same purchase, which may have been paid since. */
  offersFor: (bill: Bill) => ownPayments().filter(isOffer).filter(isForSamePurchase(bill)),
  /** The payment that blocks any other charge for the same purchase. */
  findBlocking: (bill: Bill) => ownPayments().filter(isBlocking).find(isForSamePurchase(bill)),
  /** Payments in progress for other purchases. */
  forOtherPurchases: (bill: Bill) =>
    ownPayments()
      .filter(isBlocking)
      .filter(payment => !isForSamePurchase(bill)(payment)),
  /**
   * An offer replaces the bill's earlier offer, any other payment its earlier payment. Resolves once the payment is
   * stored on the device.
   */
  async add(payment: Omit<OpenPayment, 'userId' | 'since' | 'monotonicSince'>): Promise<OpenPayment> {
    const added = {...payment, userId: sessionOwner.get(), since: clock.now(), monotonicSince: clock.monotonicNow()}
    await savePayments([...payments.filter(other => !isSame(added)(other)), added])
    return added
  },
  /** Changes the payment in memory only, not on the device. */
  update(payment: OpenPayment, fields: Pick<OpenPayment, 'isHandledByCheckout' | 'pageClosedAt' | 'pendingAction'>) {
    setPayments(payments.map(other => (isSame(payment)(other) ? {...other, ...fields} : other)))
  },
  /** Removes the payment. Returns whether it was still open. */
  end(payment: OpenPayment): boolean {
    const isOpen = payments.some(isSame(payment))
    if (isOpen) void savePayments(payments.filter(other => !isSame(payment)(other)))
    return isOpen
  },
  /** Removes all payments and offers of a bill that was paid. */
  endAll(billId: string) {
    void savePayments(payments.filter(payment => payment.billId !== billId))
  },
}
