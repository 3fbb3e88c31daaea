import type {Bill, BillStatus, Coupon, PaymentMethod, PaymentResult, PriceChoice, Wallet} from '../requests'

/** Maps all kinds of home care to "DB". */
export const typeConverter = (type?: string): string => (type?.startsWith('DB') ? 'DB' : (type ?? ''))

/** Payment methods with which no coupon can be used. */
export const disableCouponPaymentType: readonly PaymentMethod[] = ['TO_STORE', 'MONTHLYPAY', 'BANK_TRANSFER']
export const excludesCoupons = (method: PaymentMethod | null | undefined) =>
  disableCouponPaymentType.includes(method ?? '')

const UP_SELLING = 'dedivevEvumotion-TopSelling'
const isUpSelling = ({campaignType}: Bill) => campaignType === UP_SELLING

/** The back end uses "PAID" only for bills, the other statuses also for payments. */
export const isPaid = (status?: BillStatus) => ['SUCCESS', 'PA_SUCCESS', 'MP_SUCCESS', 'PAID'].includes(status ?? '')

/** To be paid at the store or by the month: no money has moved yet. */
export const isOnlyAgreed = (status?: BillStatus) => ['PA_SUCCESS', 'MP_SUCCESS'].includes(status ?? '')

const methodCodes = [
  'FREE',
  'STRIPE',
  'CHECKOUT',
  'STRIPE_APPLEPAY',
  'STRIPE_GOOGLEPAY',
  'ALIPAYHK',
  'XPAY',
  'PAYME',
  'ATOME',
  'TO_STORE',
  'MONTHLYPAY',
  'BANK_TRANSFER',
  'FPS',
  'new',
]
/** The form holds either a method's code or the id of a saved card. */
export const isCardId = (choice: string | null | undefined) => Boolean(choice) && !methodCodes.includes(String(choice))

/** The form values on which the price depends. It makes no difference which card is used. */
export const priceChoice = ({coupon, useSavedCard}: {coupon?: string; useSavedCard?: string}): PriceChoice => ({
  voucherId: coupon,
  paymentMethod: isCardId(useSavedCard) ? undefined : useSavedCard,
})

/** Whether the checkout has a coupon field for this bill. Without the field, no coupon is used. */
export const takesCoupons = (bill: Bill) => !isUpSelling(bill) && !bill.isRescheduleBill

/** The coupon to preselect. `routeCouponId`: from the route's parameters; `method`: the preselected payment method. */
export function firstCoupon(
  bill: Bill,
  coupons: readonly Coupon[],
  {routeCouponId, method}: {routeCouponId?: string; method?: string | null},
): string {
  const methods = bill.paymentMethods ?? []
  const allowsCoupons = methods.length > 1 || methods.some(offered => !excludesCoupons(offered))
  if (bill.price <= 0 || !takesCoupons(bill) || !allowsCoupons || excludesCoupons(method)) return ''
  return routeCouponId || coupons[0]?.id || ''
}

/** Merges a bill with its payment, whose fields take precedence. Only a paid bill is sure to have a payment. */
export const paymentOf = ({payment, ...bill}: Bill): Partial<PaymentResult> & Bill =>
  ({...bill, ...payment}) as Partial<PaymentResult> & Bill

/**
 * Identifies what is bought. One purchase may have several bills: choosing the same package again or changing a booking
 * creates another one.
 */
export function purchaseOf({type, itemId, dealId, packageNumber}: Bill): string | undefined {
  const kind = typeConverter(type)
  const id = {BC: itemId, DP: dealId, DB: packageNumber}[kind]
  return id && `${kind} ${id}`
}

/** What the payer still has to do: transfer the money, or confirm on the page of the card's bank. */
export type PendingAction = {at: 'bankTransfer'; amount?: number; projectId?: string} | {at: 'bank'; url: string}

export function pendingActionOf({
  status,
  paymentMethod,
  amount,
  projectId,
  stripeRedirectUrl,
}: Partial<PaymentResult>): PendingAction | undefined {
  if (status !== 'PAYING') return undefined
  if (paymentMethod === 'BANK_TRANSFER') return {at: 'bankTransfer', amount, projectId}
  return stripeRedirectUrl ? {at: 'bank', url: stripeRedirectUrl} : undefined
}

/**
 * Outcome of a payment. "notCharged": the charge never arrived. "unfinished": the payer has not completed the payment.
 * "processing": not known yet, so nothing else may be charged for the same purchase.
 */
export type Outcome = 'paid' | 'refused' | 'notCharged' | 'unfinished' | 'processing'

/** The outcome according to the reply to the charge. */
export function outcomeOf(payment: Partial<PaymentResult>): Outcome {
  const {status, failReason} = payment
  if (isPaid(status)) return 'paid'
  if (status === 'PAYING') return pendingActionOf(payment) ? 'unfinished' : 'processing'
  // An empty reply leaves the outcome open.
  return status || failReason ? 'refused' : 'processing'
}

/** What the app itself knows of a payment: for an unpaid bill the back end reports only a status. */
export interface KnownPayment {
  /**
   * - "offered": the pro may still pay in a wallet, at the bank or by transfer.
   * - "external": not made by this app, but known from a link or from the bill's status.
   * - "sent": there is no reply yet.
   * - "confirmed": by the payer, a wallet or the back end; the outcome is not known yet.
   */
  stage: 'offered' | 'external' | 'sent' | 'confirmed'
  method?: PaymentMethod
  /** The bill's status before the payment. Only a change from it proves that the payment has arrived. */
  before?: BillStatus
}

/** A request times out after half a minute; one that arrived just before gets another minute to be processed. */
export const PROCESSING_MS = 90_000
/** After this time the bill's status reflects every payment. */
export const BILL_SETTLES_MS = 10 * 60_000

/** The outcome according to the bill, `ageMs` after the payment reached its stage. */
export function outcomeByBill(
  {stage, method, before}: KnownPayment,
  {status}: Pick<Bill, 'status'>,
  ageMs: number,
): Outcome {
  if (isPaid(status)) return 'paid'
  if (stage === 'offered') return 'unfinished'
  if (status === 'PAYING' && method !== 'BANK_TRANSFER') {
    // The lost reply may have held the address of the bank's page. Then the payer never saw it, and nothing was paid.
    const hasNoPage = stage === 'sent' && ageMs >= BILL_SETTLES_MS
    // The bill was already "PAYING" when this app first checked it: that payer may have given up days ago.
    const isAbandoned = stage === 'external' && before === 'PAYING' && ageMs >= PROCESSING_MS
    return hasNoPage || isAbandoned ? 'unfinished' : 'processing'
  }
  // If the status from before is unknown, only "FAIL" proves that the payment has arrived.
  const hasArrived = before === undefined ? status === 'FAIL' : status !== undefined && status !== before
  // Here "PAYING" means that the pro still has to transfer the money.
  if (hasArrived) return status === 'PAYING' ? 'unfinished' : 'refused'
  return ageMs < PROCESSING_MS ? 'processing' : 'notCharged'
}

const wallets: readonly string[] = ['payme', 'atome', 'alipayhk', 'xpay'] satisfies Wallet[]
export const isWallet = (payType: string): payType is Wallet => wallets.includes(payType)
