import type {Bill, BillStatus, Coupon, PaymentMethod, PaymentResult} from '../requests'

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

const knownMethods = [
  'FREE', 'STRIPE', 'CHECKOUT', 'STRIPE_APPLEPAY', 'STRIPE_GOOGLEPAY', 'ALIPAYHK', 'XPAY', 'PAYME', 'ATOME', 'TO_STORE',
  'MONTHLYPAY', 'BANK_TRANSFER', 'FPS', 'new',
]
/** A chosen way of paying is a method's code or the id of a saved card. */
export const isCardId = (choice: string | null | undefined) => Boolean(choice) && !knownMethods.includes(String(choice))

/** Others have no field for coupons, and so no discount either. */
export const takesCoupons = (bill: Bill) => !isUpSelling(bill) && !bill.isRescheduleBill

/** With which coupon the pro starts. */
export function firstCoupon(
  bill: Bill,
  coupons: readonly Coupon[],
  {given, lastMethod}: {given?: string; lastMethod?: string | null},
): string {
  const methods = bill.paymentMethods ?? []
  const isPossible = takesCoupons(bill) && (methods.length > 1 || methods.some(method => !excludesCoupons(method)))
  return isPossible && !excludesCoupons(lastMethod) ? given || coupons[0]?.id || '' : ''
}

/** What is known of a payment from its bill: the payment's own fields count first. */
export const paymentOf = ({payment, ...bill}: Bill): Partial<PaymentResult> & Bill => ({...bill, ...payment} as Partial<PaymentResult> & Bill)
