import type {PaymentCard} from '@/wallet'
import {device} from '@/platform/device'
import type {PaymentOption} from '../cards'
import {isCardId} from '../bill/billRules'
import type {PaymentMethod} from '../requests'

/** Whether a method works on this phone and is listed before cards, payment at the store and bank transfer. */
const isListed = (method: PaymentMethod, hasNativePay: boolean) => {
  if (['ALIPAYHK', 'PAYME', 'XPAY'].includes(method)) return true
  if (method === 'STRIPE_GOOGLEPAY') return hasNativePay && device.os === 'android'
  if (method === 'STRIPE_APPLEPAY') return hasNativePay && device.os === 'ios'
  // Not a mistake: monthly payment is offered only if Apple Pay or Google Pay is ready.
  return method === 'MONTHLYPAY' && hasNativePay
}

/** The methods by which a bill can be paid on this phone. `hasNativePay`: Apple Pay or Google Pay is ready. */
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

/** The option's value in the form: the id of a card, or the method's code. */
export const valueOf = ({method, cardInfo}: PaymentOption): string => (cardInfo ? String(cardInfo.id) : method)

/** The preselected method, if possible that of the last payment. An empty string leaves the choice to the pro. */
export function firstMethod(
  options: readonly PaymentOption[],
  lastMethod: string | null,
  hasNativePay: boolean,
): string {
  const isOffered = (value: string) => options.some(option => valueOf(option) === value)
  if (lastMethod && !isCardId(lastMethod)) return isOffered(lastMethod) ? lastMethod : ''
  if (!lastMethod && device.os === 'ios' && hasNativePay && isOffered('STRIPE_APPLEPAY')) return 'STRIPE_APPLEPAY'
  if (lastMethod && isOffered(lastMethod)) return lastMethod
  const first = options.find(({method}) => method === 'CARD') ?? options.find(({method}) => method !== 'new')
  return first ? valueOf(first) : ''
}
