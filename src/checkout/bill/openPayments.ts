import {BugReporter, readJson, sessionOwner} from '@/core'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import type {PaymentMethod} from '../requests'
import {isWallet} from './billRules'

/** A payment whose end nobody knows yet. */
export interface OpenPayment {
  billId: string
  /** Nobody's for whoever pays without an account. */
  userId?: string
  /** A wallet such as "payme", or anything else for the bill itself. */
  payType: string
  /** Unix time in ms. */
  since: number
  /** With which method we sent it, and what the bill showed before: only something else tells that it has arrived. */
  method?: PaymentMethod
  before?: string
  /** Its answer may still come by itself. */
  isOut?: boolean
  /** Why it takes long. */
  delay?: 'offline' | 'slow'
}

/** A request is given up after half a minute; one that arrived just then has another minute to be carried out. */
export const AT_WORK_MS = 90_000
export const mayBeAtWork = ({since}: OpenPayment) => clock.now() - since < AT_WORK_MS

const KEY = 'openPayments'
/** By then everybody has seen in their accounts what became of it. */
const KEPT_MS = 24 * 60 * 60_000

let payments: readonly OpenPayment[] = []
let restored: Promise<void> | undefined
const listeners = new Set<() => void>()

const isSame = (one: OpenPayment) => ({billId, userId}: OpenPayment) => billId === one.billId && userId === one.userId

function show(next: readonly OpenPayment[]) {
  payments = next
  listeners.forEach(listener => listener())
}

function keep(next: readonly OpenPayment[]) {
  show(next)
  const kept = next.map(({isOut: _isOut, delay: _delay, ...payment}) => payment)
  return storage.set(KEY, JSON.stringify(kept)).catch(BugReporter.logError)
}

async function read() {
  const kept = readJson(await storage.get(KEY).catch(() => null) ?? '')
  if (!Array.isArray(kept)) return
  const fresh = (kept as OpenPayment[]).filter(payment => clock.now() - payment.since < KEPT_MS && !payments.some(isSame(payment)))
  if (fresh.length > 0) await keep([...payments, ...fresh])
}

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
  restore: () => (restored ??= read()),
  /** Of whoever is here now. */
  find: (billId: string | undefined) => payments.find(payment => payment.billId === billId && payment.userId === sessionOwner.get()),
  /**
   * Nothing else may be charged meanwhile. What a wallet was asked for may still be paid in another way, and a receipt that
   * a link opened, or a bank that never answers, must not keep a bill from being paid for ever.
   */
  isCharging(billId: string) {
    const open = openPayments.find(billId)
    return open !== undefined && (open.before !== undefined || (!isWallet(open.payType) && mayBeAtWork(open)))
  },
  /** Resolves once it would outlive the app. */
  async add(payment: Omit<OpenPayment, 'userId' | 'since'>): Promise<OpenPayment> {
    const added = {...payment, userId: sessionOwner.get(), since: clock.now()}
    await keep([...payments.filter(other => !isSame(added)(other)), added])
    return added
  },
  update(payment: OpenPayment, fields: Pick<OpenPayment, 'isOut' | 'delay'>) {
    show(payments.map(other => (isSame(payment)(other) ? {...other, ...fields} : other)))
  },
  end(payment: OpenPayment) {
    void keep(payments.filter(other => !isSame(payment)(other)))
  },
}
