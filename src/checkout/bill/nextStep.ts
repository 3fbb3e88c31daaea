import {APP_DISPLAY_NAME} from '@/buildSettings'
import type {ErrorRecord} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {device} from '@/platform/device'
import {createPaymeBill, fetchAlipayhkOrderString, fetchXPayPayLink} from '../requests'
import type {Bill, PayBillRequest} from '../requests'
import type {PayersTurn} from './billRules'
import {noPayLink} from './failures'
import type {Receipt} from './till'
import type {CheckoutFormValues} from './useBillState'

/** What lies over the form until the payment is decided. */
export type Step =
  | {at: 'form'}
  | {at: 'captcha'}
  | {at: 'toStore'; request: PayBillRequest}
  | {at: 'payme' | 'xpay'; link: string}
  | {at: 'alipayhk'; orderString: string}
  /** Where to send the money, or the page of the card's bank. */
  | PayersTurn
  /** Another payment is not decided yet. */
  | {at: 'other'; receipt: Receipt}

/** Nothing else is to be asked. */
interface Charge {
  at: 'charge'
  request: PayBillRequest
}

/** The phone's own sheet leaves first. */
const WALLET_LEAVES_MS = 2000

async function payByPhone({details, price, currency = 'HKD'}: Bill): Promise<string> {
  if (device.os === 'android') throw {errorMessage: 'We do not support Google Pay for payments at the moment.'} satisfies ErrorRecord
  const lines = (details ?? []).map(({itemName = '', amount}) => ({label: itemName, amount: String(amount / 100)}))
  const total = {label: APP_DISPLAY_NAME.split(' ')[0]!, amount: String(price / 100)}
  const paid = await cardService.payByWallet({lines: [...lines, total], currency})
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

/** Where the chosen way of paying leads. */
export async function nextStep(bill: Bill, {useSavedCard: choice = '', coupon, comment}: CheckoutFormValues, links: PaymeLinks): Promise<Step | Charge> {
  const {billId, price} = bill
  const request = {billId, coupon, comment}
  if (price <= 0) return {at: 'charge', request: {...request, paymentMethod: 'FREE'}}
  switch (choice) {
    case 'STRIPE_GOOGLEPAY':
    case 'STRIPE_APPLEPAY':
      return {at: 'charge', request: {...request, paymentMethod: choice, stripeToken: await payByPhone(bill)}}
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
      return {at: 'toStore', request: {...request, paymentMethod: choice}}
    case 'MONTHLYPAY':
    case 'BANK_TRANSFER':
      return {at: 'charge', request: {...request, paymentMethod: choice}}
    default:
      return {at: 'charge', request: {...request, paymentMethod: 'STRIPE', paymentCardId: choice}}
  }
}
