import {isOfFormerSession, isUnanswered} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {getBill, payBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult, Wallet} from '../requests'
import {endingOf, isPaid, isWallet, paymentOf, purchaseOf, turnOfPayer} from './billRules'
import {notCharged} from './failures'
import {findInWallets, lookAt} from './lookAt'
import {ageOf, openPayments} from './openPayments'
import type {OpenPayment} from './openPayments'

type Payment = Partial<PaymentResult>
/** Which receipt tells how a payment ends. */
export type Receipt = Pick<OpenPayment, 'billId' | 'payType'>

type Earlier =
  /** Nothing is under way. `bill` as it is now. */
  | {at: 'none'; bill: Bill}
  | {at: 'paid'; payment: Payment}
  /** Its end is not known yet. */
  | {at: 'receipt'; receipt: Receipt}
  /** A payment for something else is not decided yet: whoever has read of it may pay. */
  | {at: 'other'; receipt: Receipt}

/** Of a line that is only slow, an answer has come by then. */
const LOOK_MS = 12_000

/** For questions that come before a payment: should nobody answer, nothing has been sent, and the form is there again. */
export async function inTime<Answer>(look: Promise<Answer>): Promise<Answer> {
  let stopWaiting = () => {}
  const tooLate = new Promise<never>((_, reject) => {
    stopWaiting = clock.after(LOOK_MS, () => reject(notCharged))
  })
  return Promise.race([look, tooLate]).finally(() => stopWaiting())
}

/** So long after the bank's page was closed the bill may not know yet that its customer has agreed. */
const BANK_TELLS_MS = 8000
const BETWEEN_LOOKS_MS = 2000

/** The pro closed the page of the card's bank. */
export function closePage(billId: string) {
  const offered = openPayments.offerOf(billId)
  if (offered) openPayments.update(offered, {pageClosedAt: clock.steady()})
}

const mayHaveAgreed = ({pageClosedAt}: OpenPayment) =>
  pageClosedAt !== undefined && clock.steady() - pageClosedAt < BANK_TELLS_MS

/** What an earlier try came to. Ask before anything is sent: then a line that is down has cost nothing. */
export async function findEarlier(
  bill: Bill,
  knownOpen: ReadonlySet<string>,
  byCard?: PayBillRequest,
): Promise<Earlier> {
  await openPayments.restore()
  const open = openPayments.inDoubt(bill)
  if (open) return {at: 'receipt', receipt: open}
  const other = openPayments.othersInDoubt(bill).find(({billId}) => !knownOpen.has(billId))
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
  const own = openPayments.offerOf(billId)
  const payment = own && (await findInWallets(own))
  if (payment) return {at: 'paid', payment}
  const elsewhere = await findPaid(openPayments.offersFor(bill).filter(offered => offered !== own))
  if (elsewhere) return {at: 'receipt', receipt: await openPayments.add({...elsewhere, stage: 'agreed'})}
  // Paid from another phone, perhaps: that takes a moment, or its payer has left it.
  if (now.status === 'PAYING' && !own && !openPayments.find(billId)) {
    return {
      at: 'receipt',
      receipt: await openPayments.add({billId, payType: 'checkout', stage: 'asked', before: now.status}),
    }
  }
  // The bank's page leads nowhere any more.
  if (own?.turn?.at === 'bank' && now.status === 'FAIL')
    openPayments.update(own, {turn: undefined, pageClosedAt: undefined})
  // Where the same page shows again, nothing else is charged.
  if (!(byCard && openPageOf(byCard)) && openPayments.offersFor(bill).some(mayHaveAgreed)) {
    await new Promise<void>(resolve => void clock.after(BETWEEN_LOOKS_MS, resolve))
    return lookForPaid(bill, byCard)
  }
  return {at: 'none', bill: {...bill, status: now.status}}
}

async function findPaid(offers: readonly OpenPayment[]): Promise<OpenPayment | undefined> {
  const endings = await Promise.all(
    offers.map(offered =>
      lookAt(offered).then(
        ({ending}) => ending,
        (error: ErrorRecord) => {
          if (isUnanswered(error)) throw error
          // A bill that is not shown any more keeps nobody from paying this one.
          return 'unmade'
        },
      ),
    ),
  )
  return offers[endings.indexOf('paid')]
}

/** Banks close their pages soon. */
const PAGE_LASTS_MS = 10 * 60_000

/** The bank's page to which the same request has led, if it was closed before its time. */
function openPageOf(request: PayBillRequest): string | undefined {
  const offered = openPayments.offerOf(request.billId)
  if (offered?.turn?.at !== 'bank' || offered.request !== JSON.stringify(request) || ageOf(offered) >= PAGE_LASTS_MS)
    return undefined
  return offered.turn.url
}

/** What the back end answers. Nothing while the payment runs: then its receipt tells. */
export async function charge(bill: Bill, request: PayBillRequest): Promise<Payment | undefined> {
  if (openPayments.inDoubt(bill)) return undefined
  const {billId, price, status: before = ''} = bill
  const {paymentMethod: method} = request
  const page = openPageOf(request)
  if (page) return {status: 'PAYING', stripeRedirectUrl: page}
  const wallets = openPayments.walletsOf(billId)
  const known = {billId, purchase: purchaseOf(bill), payType: 'checkout', method, before}
  const turn = method === 'BANK_TRANSFER' ? ({at: 'bankTransfer', amount: price} as const) : undefined
  const open = await openPayments.add({...known, turn, stage: 'sent', isOut: true})
  try {
    const payment: Payment = {paymentMethod: method, ...(await payBill(request)).data}
    const ending = endingOf(payment)
    if (ending === 'waits' || payment.clientSecret) {
      // Until the phone has confirmed it, we tell by ourselves.
      const isOut = Boolean(payment.clientSecret)
      await openPayments.add({
        ...known,
        wallets,
        turn: turnOfPayer(payment),
        request: JSON.stringify(request),
        stage: 'offered',
        isOut,
      })
    }
    if (ending !== 'runs') {
      openPayments.end(open)
      return payment
    }
    if (payment.status) await openPayments.add({...known, stage: 'agreed'})
  } catch (error) {
    if (!isUnanswered(error as ErrorRecord)) {
      openPayments.end(open)
      throw error
    }
  }
  openPayments.update(open, {isOut: false})
  return undefined
}

/** It may be paid in another app now, by way of `wallet` once that can open. */
export function offer(bill: Bill, wallet?: Wallet) {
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

/** A wallet says that it has the money, or the card's bank has heard from its customer. */
export async function agree(billId: string, payType: string) {
  const offered = openPayments.offerOf(billId)
  // Its end has been told already.
  if (!offered) return
  // Wallets that were opened, too, know nothing of it.
  const {turn, request: _request, wallets: _wallets, ...known} = offered
  // Nobody can use the bank's page again.
  if (turn) await openPayments.add({...offered, wallets: openPayments.walletsOf(billId), turn: undefined})
  // While the bank asked, the bill was being paid: a failure that it tells now is none of an earlier payment's.
  const before = turn?.at === 'bank' && offered.before === 'FAIL' ? 'PAYING' : offered.before
  await openPayments.add({...known, before, billId, payType, stage: 'agreed'})
}

/** A link has opened a receipt. */
export async function ask(billId: string, payType: string) {
  await openPayments.restore()
  const open = openPayments.find(billId)
  // A link may name a wallet though a card is being charged.
  if (open && (open.stage !== 'asked' || open.payType === payType)) return
  const isBanks = openPayments.offerOf(billId)?.turn?.at === 'bank' && !isWallet(payType)
  if (isBanks) await agree(billId, payType)
  else await openPayments.add({billId, payType, stage: 'asked'})
}
