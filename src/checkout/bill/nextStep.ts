import {APP_DISPLAY_NAME} from '@/buildSettings'
import type {ErrorRecord} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {device} from '@/platform/device'
import {createPaymeBill, fetchAlipayhkOrderString, fetchXPayPayLink} from '../requests'
import type {Bill, PayBillRequest, PaymentResult} from '../requests'
import {endingOf, isWallet, turnOfPayer} from './billRules'
import type {PayersTurn} from './billRules'
import {noPayLink, refused} from './failures'
import {charge, findEarlier, inTime, offer} from './till'
import type {Receipt} from './till'
import type {CheckoutFormValues} from './useBillState'

/** What lies over the form until the payment is decided. */
export type Step =
  | {at: 'form'}
  | {at: 'captcha'}
  | {at: 'toStore'; charge: Charge}
  | {at: 'payme' | 'xpay'; link: string}
  | {at: 'alipayhk'; orderString: string}
  /** Where to send the money, or the page of the card's bank. */
  | PayersTurn
  /** A payment for something else is not decided yet. */
  | {at: 'other'; receipt: Receipt}

/** `bill`: as it was when nothing was under way for it. */
interface Charge {
  at: 'charge'
  bill: Bill
  request: PayBillRequest
}

export type Next =
  | Exclude<Step, {at: 'form' | 'captcha'}>
  | Charge
  | {at: 'paid'; payment: Partial<PaymentResult>}
  /** Its end is not known yet. */
  | {at: 'receipt'; receipt: Receipt}

/** The phone's own sheet leaves first. */
const WALLET_LEAVES_MS = 2000

async function payByPhone({details, price, currency = 'HKD'}: Bill): Promise<string> {
  if (device.os === 'android')
    throw {errorMessage: 'We do not support Google Pay for payments at the moment.'} satisfies ErrorRecord
  const lines = (details ?? []).map(({itemName = '', amount}) => ({label: itemName, amount: String(amount / 100)}))
  const total = {label: APP_DISPLAY_NAME.split(' ')[0]!, amount: String(price / 100)}
  const paid = await cardService
    .payByWallet({lines: [...lines, total], currency})
    .catch((error: unknown) => ({error: error instanceof Error ? error.message : String(error)}))
  if ('error' in paid) throw {errorMessage: paid.error, deplay: WALLET_LEAVES_MS} satisfies ErrorRecord
  return paid.id
}

/** PayMe's links, by what they are to pay: one that was made serves again. */
export type PaymeLinks = Map<string, string>

async function paymeLink(request: PayBillRequest, price: number, made: PaymeLinks): Promise<string> {
  const key = JSON.stringify([request, price])
  const link = made.get(key) ?? (await createPaymeBill(request)).data?.paymeAppLink
  if (!link) throw noPayLink
  made.set(key, link)
  return link
}

const byCard = ({billId}: Bill, {useSavedCard, coupon, comment}: CheckoutFormValues): PayBillRequest => ({
  billId,
  coupon,
  comment,
  paymentMethod: 'STRIPE',
  paymentCardId: useSavedCard ?? '',
})

/** Where the chosen way of paying leads, for a bill that is free to be paid. */
async function stepOf(bill: Bill, values: CheckoutFormValues, links: PaymeLinks): Promise<Next> {
  const {useSavedCard: choice = '', coupon, comment} = values
  const {billId, price} = bill
  const request = {billId, coupon, comment}
  const charge = (by: Partial<PayBillRequest>): Charge => ({at: 'charge', bill, request: {...request, ...by}})
  if (price <= 0) return charge({paymentMethod: 'FREE'})
  switch (choice) {
    case 'STRIPE_GOOGLEPAY':
    case 'STRIPE_APPLEPAY':
      return charge({paymentMethod: choice, stripeToken: await payByPhone(bill)})
    case 'ALIPAYHK': {
      const orderString = await fetchAlipayhkOrderString(billId, coupon)
      if (!orderString) throw noPayLink
      return {at: 'alipayhk', orderString}
    }
    case 'XPAY': {
      const link = await fetchXPayPayLink(billId, coupon)
      if (!link) throw noPayLink
      return {at: 'xpay', link}
    }
    case 'PAYME':
      return {at: 'payme', link: await paymeLink(request, price, links)}
    case 'TO_STORE':
      return {at: 'toStore', charge: charge({paymentMethod: choice})}
    case 'MONTHLYPAY':
    case 'BANK_TRANSFER':
      return charge({paymentMethod: choice})
    default:
      return {at: 'charge', bill, request: byCard(bill, values)}
  }
}

/** What follows a press on the button. `knownOpen`: bills of which the pro has read that their payment is not decided. */
export async function nextStep(
  bill: Bill,
  values: CheckoutFormValues,
  links: PaymeLinks,
  knownOpen: ReadonlySet<string>,
): Promise<Next> {
  const earlier = await inTime(findEarlier(bill, knownOpen, byCard(bill, values)))
  if (earlier.at !== 'none') return earlier
  const free = earlier.bill
  // From here on the back end may call the bill "being paid", whatever becomes of the answer.
  if (isWallet(values.useSavedCard?.toLowerCase() ?? '')) await offer(free)
  const step = await stepOf(free, values, links)
  if (isWallet(step.at)) await offer(free, step.at)
  return step
}

/** What follows a charge. */
export async function afterCharge({bill, request}: Charge): Promise<Next> {
  const payment = await charge(bill, request)
  if (!payment) return {at: 'receipt', receipt: {billId: bill.billId, payType: 'checkout'}}
  if (endingOf(payment) === 'paid') return {at: 'paid', payment}
  const turn = turnOfPayer(payment)
  if (turn) return turn
  throw payment.failReason ? ({errorMessage: payment.failReason} satisfies ErrorRecord) : refused
}
