import type {PaymentCard} from '@/wallet'
import {device} from '@/platform/device'
import type {PaymentOption} from '../cards'
import {isCardId} from '../bill/billRules'
import type {PaymentMethod} from '../requests'

/** Those that the app can carry out, in the bill's order; cards and the slow ways stand behind them. */
const isListed = (method: PaymentMethod, hasNativePay: boolean) => {
  if (['ALIPAYHK', 'PAYME', 'XPAY'].includes(method)) return true
  if (method === 'STRIPE_GOOGLEPAY') return hasNativePay && device.os === 'android'
  if (method === 'STRIPE_APPLEPAY') return hasNativePay && device.os === 'ios'
  return method === 'MONTHLYPAY' && hasNativePay
}

/** The ways in which a bill can be paid on this phone. `hasNativePay`: it has a wallet of its own. */
export function paymentOptions(
  methods: readonly PaymentMethod[] | null | undefined,
  cards: readonly PaymentCard[],
  hasNativePay: boolean,
): PaymentOption[] {
  const offered = methods ?? []
  const takesCards = offered.includes('STRIPE') || offered.includes('CHECKOUT')
  return [
    ...offered.filter(method => isListed(method, hasNativePay)).map(method => ({method})),
    ...(takesCards
      ? [...cards.map(({brand, ...card}) => ({method: 'CARD', cardInfo: {...card, type: brand}})), {method: 'new'}]
      : []),
    ...['TO_STORE', 'BANK_TRANSFER'].filter(method => offered.includes(method)).map(method => ({method})),
  ]
}

/** What the form keeps of an option: the id of a card, else the method. */
export const valueOf = ({method, cardInfo}: PaymentOption): string => (cardInfo ? String(cardInfo.id) : method)

/** What the pro finds chosen: the way of the last payment if it is still there. The empty text leaves the choice to the pro. */
export function firstMethod(
  options: readonly PaymentOption[],
  lastMethod: string | null,
  hasNativePay: boolean,
): string {
  const isThere = (value: string) => options.some(option => valueOf(option) === value)
  if (lastMethod && !isCardId(lastMethod)) return isThere(lastMethod) ? lastMethod : ''
  if (!lastMethod && device.os === 'ios' && hasNativePay && isThere('STRIPE_APPLEPAY')) return 'STRIPE_APPLEPAY'
  if (lastMethod && isThere(lastMethod)) return lastMethod
  const first = options.find(({method}) => method === 'CARD') ?? options.find(({method}) => method !== 'new')
  return first ? valueOf(first) : ''
}
