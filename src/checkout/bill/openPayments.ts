import {BugReporter, readJson, sessionOwner} from '@/core'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import type {Bill, Wallet} from '../requests'
import {AT_WORK_MS, BILL_KNOWS_MS, purchaseOf} from './billRules'
import type {KnownPayment, PayersTurn} from './billRules'

/** A payment whose end nobody knows yet. */
export interface OpenPayment extends KnownPayment {
  billId: string
  /** Nobody's for whoever pays without an account. */
  userId?: string
  /** Tells the same thing on another bill. */
  purchase?: string
  /** Who is asked: a wallet such as "payme", or anything else for the bill itself. */
  payType: string
  /** Since when it is at its stage. Unix time in ms. */
  since: number
  /** The same by the steady clock: a phone whose time is set anew must not lead to a second charge. */
  steadySince: number
  /** All that were opened for it. */
  wallets?: readonly Wallet[]
  /** What it waits for, and which request led there. */
  turn?: PayersTurn
  request?: string
  /** Its answer may still come by itself. */
  isOut?: boolean
  /** When the bank's page was closed, by the payer or with the app. By the steady clock. */
  pageClosedAt?: number
}

const KEY = 'openPayments'
/** By then everybody has seen in their accounts what became of it. */
const KEPT_MS = 24 * 60 * 60_000

let payments: readonly OpenPayment[] = []
let reading: Promise<void> | undefined
const listeners = new Set<() => void>()

export function ageOf({since, steadySince}: OpenPayment): number {
  const ageMs = clock.steady() - steadySince
  // The steady clock may stand still while the phone sleeps; once nothing can be at work any more, the other one counts, too.
  return ageMs < AT_WORK_MS ? ageMs : Math.max(ageMs, clock.now() - since)
}
export const isOld = (payment: OpenPayment) => ageOf(payment) >= KEPT_MS
/** It may still be paid elsewhere, and keeps nobody from paying in another way. */
export const isOffer = ({stage}: OpenPayment) => stage === 'offered'

/** One bill may have an offer beside what is being charged. */
const isSame = (one: OpenPayment) => (other: OpenPayment) =>
  other.billId === one.billId && other.userId === one.userId && isOffer(other) === isOffer(one)

function show(next: readonly OpenPayment[]) {
  payments = next
  listeners.forEach(listener => listener())
}

function keep(next: readonly OpenPayment[]) {
  show(next)
  const kept = next.map(({isOut: _isOut, ...payment}) => payment)
  return storage.set(KEY, JSON.stringify(kept)).catch(BugReporter.logError)
}

function restored(kept: OpenPayment): OpenPayment {
  // The phone's time may have been put back since.
  const since = Math.min(kept.since, clock.now())
  const steady = clock.steady()
  return {
    ...kept,
    since,
    steadySince: steady - (clock.now() - since),
    pageClosedAt: kept.turn?.at === 'bank' ? steady : undefined,
  }
}

async function read() {
  const kept = readJson((await storage.get(KEY).catch(() => null)) ?? '')
  if (!Array.isArray(kept)) return
  const fresh = (kept as OpenPayment[])
    .map(restored)
    .filter(payment => !isOld(payment) && !payments.some(isSame(payment)))
  if (fresh.length > 0) await keep([...payments, ...fresh])
}

/** Of whoever is here now. */
const own = () => payments.filter(payment => payment.userId === sessionOwner.get() && !isOld(payment))

/** The bill's own, and those for the same thing on another bill. */
const isFor = (bill: Bill) => {
  const purchase = purchaseOf(bill)
  return (payment: OpenPayment) =>
    payment.billId === bill.billId || (purchase !== undefined && payment.purchase === purchase)
}

/** What somebody only asks about, by a link say, must not keep a bill from being paid for ever. */
const isInDoubt = (payment: OpenPayment) =>
  !isOffer(payment) && (payment.stage !== 'asked' || ageOf(payment) < AT_WORK_MS)

/**
 * They belong to a bill and to who pays it, not to a screen: a checkout that is closed and opened again, or an app that was
 * killed because nothing seemed to happen, must not lead to a second charge.
 */
export const openPayments = {
  onChange(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  all: () => payments,
  restore: () => (reading ??= read()),
  /** The one whose end somebody waits for. */
  find: (billId: string | undefined) => own().find(payment => payment.billId === billId && !isOffer(payment)),
  offerOf: (billId: string) => own().find(payment => payment.billId === billId && isOffer(payment)),
  /** Opened so lately that they may know of a payment before the bill does. */
  walletsOf(billId: string) {
    const offered = openPayments.offerOf(billId)
    return offered && ageOf(offered) < BILL_KNOWS_MS ? offered.wallets : undefined
  },
  /** May have been paid since. */
  offersFor: (bill: Bill) => own().filter(isOffer).filter(isFor(bill)),
  /** While there is one, nothing else is charged for this. */
  inDoubt: (bill: Bill) => own().filter(isInDoubt).find(isFor(bill)),
  /** In doubt as well, but for something else. */
  othersInDoubt: (bill: Bill) =>
    own()
      .filter(isInDoubt)
      .filter(payment => !isFor(bill)(payment)),
  /** Resolves once it would outlive the app. */
  async add(payment: Omit<OpenPayment, 'userId' | 'since' | 'steadySince'>): Promise<OpenPayment> {
    const added = {...payment, userId: sessionOwner.get(), since: clock.now(), steadySince: clock.steady()}
    await keep([...payments.filter(other => !isSame(added)(other)), added])
    return added
  },
  update(payment: OpenPayment, fields: Pick<OpenPayment, 'isOut' | 'pageClosedAt' | 'turn'>) {
    show(payments.map(other => (isSame(payment)(other) ? {...other, ...fields} : other)))
  },
  /** Tells whether it was still open. */
  end(payment: OpenPayment): boolean {
    const isOpen = payments.some(isSame(payment))
    if (isOpen) void keep(payments.filter(other => !isSame(payment)(other)))
    return isOpen
  },
  /** The bill is paid, in whatever way. */
  endAll(billId: string) {
    void keep(payments.filter(payment => payment.billId !== billId))
  },
}
