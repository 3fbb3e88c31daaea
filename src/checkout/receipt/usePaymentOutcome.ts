import {useEffect, useEffectEvent, useState} from 'react'
import {isUnanswered, notePerson} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {isPaid, paymentOf} from '../bill/billRules'
import {getBill, getWalletStatus} from '../requests'
import type {Bill, PaymentResult, Wallet} from '../requests'

const BETWEEN_MS = 3000
const WALLET_ANSWERS = 5
/** After so many answers nobody should have to stay and watch. */
const PATIENCE = 5

const wallets: readonly string[] = ['payme', 'atome', 'alipayhk', 'xpay'] satisfies Wallet[]
const isWallet = (payType: string): payType is Wallet => wallets.includes(payType)

export type PaidBill = Partial<PaymentResult> & Partial<Bill>
export type Outcome =
  | {kind: 'paid'; payment: PaidBill}
  /** Refused or never made; of a wallet, that it does not know of the payment after all these questions. */
  | {kind: 'unpaid'}
  | {kind: 'failed'; error: ErrorRecord}

async function askWallet(wallet: Wallet, billId: string): Promise<Outcome | undefined> {
  const {data} = await getWalletStatus(wallet, billId)
  return data?.paid ? {kind: 'paid', payment: {...data.billResult, ...data.paymentResult}} : undefined
}

async function askBill(billId: string): Promise<Outcome | undefined> {
  const {data} = await getBill(billId)
  if (data?.status === 'PAYING') return undefined
  return data && isPaid(data.status) ? {kind: 'paid', payment: paymentOf(data)} : {kind: 'unpaid'}
}

/** A link may name a wallet though the bill was paid in another way. */
const askBillInstead = (billId: string): Promise<Outcome> =>
  askBill(billId).then(outcome => outcome ?? {kind: 'unpaid'}, () => ({kind: 'unpaid'}))

/**
 * Asks every few seconds what became of a payment, and tells once. A line that is down decides nothing: the questions go
 * on, and the pro learns meanwhile why it takes long.
 */
export function usePaymentOutcome(billId: string | undefined, payType: string, onOutcome: (outcome: Outcome) => void) {
  const [delay, setDelay] = useState<'offline' | 'slow'>()
  const tell = useEffectEvent(onOutcome)

  useEffect(() => {
    if (!billId) return
    let hasLeft = false
    const isOthers = notePerson()
    const isOver = () => hasLeft || isOthers()
    let answers = 0
    let stopWaiting = () => {}

    const ask = async () => {
      try {
        const outcome = await (isWallet(payType) ? askWallet(payType, billId) : askBill(billId))
        if (isOver()) return
        answers++
        if (outcome) return tell(outcome)
        if (isWallet(payType) && answers >= WALLET_ANSWERS) {
          const last = await askBillInstead(billId)
          return isOver() ? undefined : tell(last)
        }
        setDelay(answers >= PATIENCE ? 'slow' : undefined)
      } catch (cause) {
        const error = cause as ErrorRecord
        if (isOver()) return
        if (!isUnanswered(error)) return tell({kind: 'failed', error})
        setDelay('offline')
      }
      wait()
    }
    const wait = () => {
      stopWaiting = clock.after(BETWEEN_MS, () => void ask())
    }
    wait()
    return () => {
      hasLeft = true
      stopWaiting()
    }
  }, [billId, payType])

  return delay
}
