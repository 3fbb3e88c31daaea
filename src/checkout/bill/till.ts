import {isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {getBill, payBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult} from '../requests'
import {isPaid, paymentOf} from './billRules'
import {notCharged, unknownOutcome} from './failures'

/** A payment that lost its answer may still be at work; a look that comes too early would find the bill unpaid. */
const SETTLING_MS = 2000

type Payment = Partial<PaymentResult>

/** The card's bank has agreed, or has nothing to ask: the money is on its way, whoever started the payment. */
const isCharging = ({status, payment}: Bill) =>
  status === 'PAYING' && /^(STRIPE|CHECKOUT)/.test(payment?.paymentMethod ?? '') &&
  !payment?.stripeRedirectUrl && !payment?.clientSecret

/** Takes the money of one bill, and never twice: whatever nobody knows the end of is looked for first. */
export function openTill() {
  /** The last answer was "lost", or the pro "left" for a page or app that takes the payment. */
  let doubt: 'lost' | 'left' | undefined

  const look = async (billId: string): Promise<Payment | undefined> => {
    const {data} = await getBill(billId)
    const hasArrived = data && (isPaid(data.status) || isCharging(data) || (doubt === 'lost' && data.status === 'PAYING'))
    return hasArrived ? paymentOf(data) : undefined
  }
  return {
    /** What an earlier try came to. Ask before anything else is tried. */
    async findEarlier(bill: Bill): Promise<Payment | undefined> {
      if (isPaid(bill.status)) return paymentOf(bill)
      if (!doubt && bill.status !== 'PAYING') return undefined
      return look(bill.billId).catch((error: ErrorRecord) => {
        throw doubt === 'lost' ? unknownOutcome : error
      })
    },

    async charge(request: PayBillRequest): Promise<Payment> {
      try {
        const {data} = await payBill(request)
        // An agreement that tells nothing of the payment leaves its end open.
        if (data?.status) {
          doubt = undefined
          return data
        }
      } catch (cause) {
        const error = cause as ErrorRecord
        if (!isUnanswered(error)) throw error
      }
      doubt = 'lost'
      await new Promise<void>(resolve => void clock.after(SETTLING_MS, resolve))
      const arrived = await look(request.billId).catch(() => {
        throw unknownOutcome
      })
      if (!arrived) throw notCharged
      return arrived
    },

    /** Another page or app has the payment now. */
    handOver: () => void (doubt = 'left'),
  }
}
