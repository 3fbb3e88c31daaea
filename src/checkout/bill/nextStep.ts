import {APP_DISPLAY_NAME} from '@/buildSettings'
import type {ErrorRecord} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {device} from '@/platform/device'
import {createPaymeBill, fetchAlipayhkOrderString, fetchXPayPayLink} from '../requests'
import type {Bill, PayBillRequest, PaymentResult} from '../requests'
import {outcomeOf, isWallet, pendingActionOf} from './billRules'
import type {PendingAction} from './billRules'
import {noPayLink, refused} from './failures'
import {charge, noteOffer} from './charge'
import {findEarlierPayment} from './findEarlierPayment'
import type {Receipt} from './openPayments'
import type {CheckoutFormValues} from './useBillState'
import {withTimeout} from './withTimeout'

/** What the checkout shows: the form alone, or a sheet, dialog or page over it. */
export type Step =
  | {at: 'form'}
  | {at: 'captcha'}
  | {at: 'toStore'; charge: Charge}
  | {at: 'payme' | 'xpay'; link: string}
  | {at: 'alipayhk'; orderString: string}
  /** The bank transfer details, or the page of the card's bank. */
  | PendingAction
  /** A warning that a payment for another purchase has no known outcome yet. */
  | {at: 'otherPayment'; receipt: Receipt}

/** `bill` has the status from before the charge. */
interface Charge {
  at: 'charge'
  bill: Bill
  request: PayBillRequest
}

export type Next =
  | Exclude<Step, {at: 'form' | 'captcha'}>
  | Charge
  | {at: 'paid'; payment: Partial<PaymentResult>}
  /** The outcome is not known yet. */
  | {at: 'receipt'; receipt: Receipt}

/** Gives the native payment sheet time to close before the error shows. */
const SHEET_CLOSE_MS = 2000

async function payByNativeWallet({details, price, currency = 'HKD'}: Bill): Promise<string> {
  if (device.os === 'android')
    throw {errorMessage: 'We do not support Google Pay for payments at the moment.'} satisfies ErrorRecord
  const lines = (details ?? []).map(({itemName = '', amount}) => ({label: itemName, amount: String(amount / 100)}))
  const total = {label: APP_DISPLAY_NAME.split(' ')[0]!, amount: String(price / 100)}
  const paid = await cardService
    .payByWallet({lines: [...lines, total], currency})
    .catch((error: unknown) => ({error: error instanceof Error ? error.message : String(error)}))
  if ('error' in paid) throw {errorMessage: paid.error, deplay: SHEET_CLOSE_MS} satisfies ErrorRecord
  return paid.id
}

/** PayMe links by request and price, so that an existing one is reused. */
export type PaymeLinks = Map<string, string>

async function paymeLink(request: PayBillRequest, price: number, links: PaymeLinks): Promise<string> {
  const key = JSON.stringify([request, price])
  const link = links.get(key) ?? (await createPaymeBill(request)).data?.paymeAppLink
  if (!link) throw noPayLink
  links.set(key, link)
  return link
}

const cardRequestOf = ({billId}: Bill, {useSavedCard, coupon, comment}: CheckoutFormValues): PayBillRequest => ({
  billId,
  coupon,
  comment,
  paymentMethod: 'STRIPE',
  paymentCardId: useSavedCard ?? '',
})

/**
 * The step that the chosen payment method requires, once no other payment of the bill is in progress. Creates the
 * wallet's link, or opens the phone's own payment sheet.
 */
async function stepOf(bill: Bill, values: CheckoutFormValues, links: PaymeLinks): Promise<Next> {
  const {useSavedCard: choice = '', coupon, comment} = values
  const {billId, price} = bill
  const request = {billId, coupon, comment}
  const chargeBy = (method: Partial<PayBillRequest>): Charge => ({at: 'charge', bill, request: {...request, ...method}})
  if (price <= 0) return chargeBy({paymentMethod: 'FREE'})
  switch (choice) {
    case 'STRIPE_GOOGLEPAY':
    case 'STRIPE_APPLEPAY':
      return chargeBy({paymentMethod: choice, stripeToken: await payByNativeWallet(bill)})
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
      return {at: 'toStore', charge: chargeBy({paymentMethod: choice})}
    case 'MONTHLYPAY':
    case 'BANK_TRANSFER':
      return chargeBy({paymentMethod: choice})
    default:
      return {at: 'charge', bill, request: cardRequestOf(bill, values)}
  }
}

/**
 * Prepares the payment after the pro has pressed "pay", and returns the next step. Charges nothing yet: `sendCharge`
 * does that. `warnedBills`: other bills with an open payment of which the pro has been warned.
 */
export async function nextStep(
  bill: Bill,
  values: CheckoutFormValues,
  links: PaymeLinks,
  warnedBills: ReadonlySet<string>,
): Promise<Next> {
  const earlier = await withTimeout(findEarlierPayment(bill, warnedBills, cardRequestOf(bill, values)))
  if (earlier.at !== 'none') return earlier
  const currentBill = earlier.bill
  // Noted before the request, which may set the bill to "PAYING" even if its reply is lost.
  if (isWallet(values.useSavedCard?.toLowerCase() ?? '')) await noteOffer(currentBill)
  const step = await stepOf(currentBill, values, links)
  if (isWallet(step.at)) await noteOffer(currentBill, step.at)
  return step
}

/** Sends the charge and returns what follows. */
export async function sendCharge({bill, request}: Charge): Promise<Next> {
  const payment = await charge(bill, request)
  if (!payment) return {at: 'receipt', receipt: {billId: bill.billId, payType: 'checkout'}}
  if (outcomeOf(payment) === 'paid') return {at: 'paid', payment}
  const pendingAction = pendingActionOf(payment)
  if (pendingAction) return pendingAction
  throw payment.failReason ? ({errorMessage: payment.failReason} satisfies ErrorRecord) : refused
}
