import type {Bill, BillStatus, Coupon, PaymentMethod, PaymentResult, PriceChoice, Wallet} from '../requests'

/** One name for all kinds of home care. */
export const typeConverter = (type?: string): string => (type?.startsWith('DB') ? 'DB' : type ?? '')

/** Whoever pays so gets no discount. */
export const disableCouponPaymentType: readonly PaymentMethod[] = ['TO_STORE', 'MONTHLYPAY', 'BANK_TRANSFER']
export const excludesCoupons = (method: PaymentMethod | null | undefined) => disableCouponPaymentType.includes(method ?? '')

const UP_SELLING = 'dedivevEvumotion-TopSelling'
const isUpSelling = ({campaignType}: Bill) => campaignType === UP_SELLING

export const isSuccess = (status?: BillStatus) => ['SUCCESS', 'PA_SUCCESS', 'MP_SUCCESS'].includes(status ?? '')
/** A bill, as opposed to a payment, may also just be paid. */
export const isPaid = (status?: BillStatus) => isSuccess(status) || status === 'PAID'

/** To be paid at the store or by the month: no money has moved yet. */
export const isOnlyAgreed = (status?: BillStatus) => ['PA_SUCCESS', 'MP_SUCCESS'].includes(status ?? '')

const knownMethods = [
  'FREE', 'STRIPE', 'CHECKOUT', 'STRIPE_APPLEPAY', 'STRIPE_GOOGLEPAY', 'ALIPAYHK', 'XPAY', 'PAYME', 'ATOME', 'TO_STORE',
  'MONTHLYPAY', 'BANK_TRANSFER', 'FPS', 'new',
]
/** A chosen way of paying is a method's code or the id of a saved card. */
export const isCardId = (choice: string | null | undefined) => Boolean(choice) && !knownMethods.includes(String(choice))

/** On what the price of a filled form depends. All cards pay the same. */
export const priceChoice = ({coupon, useSavedCard}: {coupon?: string; useSavedCard?: string}): PriceChoice =>
  ({voucherId: coupon, paymentMethod: isCardId(useSavedCard) ? undefined : useSavedCard})

/** Others have no field for coupons, and so no discount either. */
export const takesCoupons = (bill: Bill) => !isUpSelling(bill) && !bill.isRescheduleBill

/** With which coupon the pro starts, who pays by `method` unless another one is chosen. */
export function firstCoupon(
  bill: Bill,
  coupons: readonly Coupon[],
  {given, method}: {given?: string; method?: string | null},
): string {
  const methods = bill.paymentMethods ?? []
  const isPossible = bill.price > 0 && takesCoupons(bill) && (methods.length > 1 || methods.some(offered => !excludesCoupons(offered)))
  return isPossible && !excludesCoupons(method) ? given || coupons[0]?.id || '' : ''
}

/** What is known of a payment from its bill: the payment's own fields count first. */
export const paymentOf = ({payment, ...bill}: Bill): Partial<PaymentResult> & Bill => ({...bill, ...payment} as Partial<PaymentResult> & Bill)

/** Tells one payment of a bill from the next. */
export const markOf = ({status = '', payment}: Bill) => String(payment?.id ?? status)

/** What a payment waits for that only the payer can do. */
export function turnOfPayer({status, paymentMethod, amount, stripeRedirectUrl}: Partial<PaymentResult>) {
  if (status !== 'PAYING') return undefined
  if (paymentMethod === 'BANK_TRANSFER') return {at: 'bankTransfer', amount} as const
  return stripeRedirectUrl ? {at: 'bank', url: stripeRedirectUrl} as const : undefined
}

const wallets: readonly string[] = ['payme', 'atome', 'alipayhk', 'xpay'] satisfies Wallet[]
export const isWallet = (payType: string): payType is Wallet => wallets.includes(payType)
