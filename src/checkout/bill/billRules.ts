import type {Bill, BillStatus, Coupon, PaymentMethod, PaymentResult, PriceChoice, Wallet} from '../requests'

/** One name for all kinds of home care. */
export const typeConverter = (type?: string): string => (type?.startsWith('DB') ? 'DB' : (type ?? ''))

/** Whoever pays so gets no discount. */
export const disableCouponPaymentType: readonly PaymentMethod[] = ['TO_STORE', 'MONTHLYPAY', 'BANK_TRANSFER']
export const excludesCoupons = (method: PaymentMethod | null | undefined) =>
  disableCouponPaymentType.includes(method ?? '')

const UP_SELLING = 'dedivevEvumotion-TopSelling'
const isUpSelling = ({campaignType}: Bill) => campaignType === UP_SELLING

export const isSuccess = (status?: BillStatus) => ['SUCCESS', 'PA_SUCCESS', 'MP_SUCCESS'].includes(status ?? '')
/** A bill, as opposed to a payment, may also just be paid. */
export const isPaid = (status?: BillStatus) => isSuccess(status) || status === 'PAID'

/** To be paid at the store or by the month: no money has moved yet. */
export const isOnlyAgreed = (status?: BillStatus) => ['PA_SUCCESS', 'MP_SUCCESS'].includes(status ?? '')

const knownMethods = [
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
/** A chosen way of paying is a method's code or the id of a saved card. */
export const isCardId = (choice: string | null | undefined) => Boolean(choice) && !knownMethods.includes(String(choice))

/** On what the price of a filled form depends. All cards pay the same. */
export const priceChoice = ({coupon, useSavedCard}: {coupon?: string; useSavedCard?: string}): PriceChoice => ({
  voucherId: coupon,
  paymentMethod: isCardId(useSavedCard) ? undefined : useSavedCard,
})

/** Others have no field for coupons, and so no discount either. */
export const takesCoupons = (bill: Bill) => !isUpSelling(bill) && !bill.isRescheduleBill

/** With which coupon the pro starts, who pays by `method` unless another one is chosen. */
export function firstCoupon(
  bill: Bill,
  coupons: readonly Coupon[],
  {given, method}: {given?: string; method?: string | null},
): string {
  const methods = bill.paymentMethods ?? []
  const isPossible =
    bill.price > 0 && takesCoupons(bill) && (methods.length > 1 || methods.some(offered => !excludesCoupons(offered)))
  return isPossible && !excludesCoupons(method) ? given || coupons[0]?.id || '' : ''
}

/** The payment's own fields count first. Only a paid bill is sure to have them. */
export const paymentOf = ({payment, ...bill}: Bill): Partial<PaymentResult> & Bill =>
  ({...bill, ...payment}) as Partial<PaymentResult> & Bill

/** Whoever chooses a package or changes a booking anew gets another bill for the same thing. */
export function purchaseOf({type, itemId, dealId, packageNumber}: Bill): string | undefined {
  const kind = typeConverter(type)
  const id = {BC: itemId, DP: dealId, DB: packageNumber}[kind]
  return id && `${kind} ${id}`
}

/** What a payment waits for that only the payer can do. */
export type PayersTurn = {at: 'bankTransfer'; amount?: number; projectId?: string} | {at: 'bank'; url: string}

export function turnOfPayer({
  status,
  paymentMethod,
  amount,
  projectId,
  stripeRedirectUrl,
}: Partial<PaymentResult>): PayersTurn | undefined {
  if (status !== 'PAYING') return undefined
  if (paymentMethod === 'BANK_TRANSFER') return {at: 'bankTransfer', amount, projectId}
  return stripeRedirectUrl ? {at: 'bank', url: stripeRedirectUrl} : undefined
}

/**
 * How a payment has ended. One that is "unmade" never arrived, one that "waits" needs its payer. While it "runs", nothing
 * else may be charged for the same thing.
 */
export type Ending = 'paid' | 'refused' | 'unmade' | 'waits' | 'runs'

/** By the answer to the payment itself. */
export function endingOf(payment: Partial<PaymentResult>): Ending {
  const {status, failReason} = payment
  if (isPaid(status)) return 'paid'
  if (status === 'PAYING') return turnOfPayer(payment) ? 'waits' : 'runs'
  // An answer that says nothing decides nothing.
  return status || failReason ? 'refused' : 'runs'
}

/** What we know of a payment ourselves: of an unpaid bill the back end tells no more than its status. */
export interface KnownPayment {
  /**
   * "offered": a wallet or the bank's page was opened, and it may still be paid there. "asked": somebody wants to know, and
   * we sent nothing. "sent": no answer has come. "agreed": the payer, a wallet or the back end says that the money is on its way.
   */
  stage: 'offered' | 'asked' | 'sent' | 'agreed'
  method?: PaymentMethod
  /** The bill's status before the payment: only another one tells that it has arrived. */
  before?: BillStatus
}

/** A request is given up after half a minute; one that arrived just then has another minute to be carried out. */
export const AT_WORK_MS = 90_000
/** By then the bill knows of all that was paid. */
export const BILL_KNOWS_MS = 10 * 60_000

/** By the bill, so long after the payment came to its stage. */
export function endingByBill(
  {stage, method, before}: KnownPayment,
  {status}: Pick<Bill, 'status'>,
  ageMs: number,
): Ending {
  if (isPaid(status)) return 'paid'
  if (stage === 'offered') return 'waits'
  const hasChanged = before === undefined ? status === 'FAIL' : status !== undefined && status !== before
  if (status === 'PAYING' && method !== 'BANK_TRANSFER') {
    // With the answer the address of the bank's page may have got lost: then nobody was asked, and nothing is paid.
    const hasNoPage = stage === 'sent' && ageMs >= BILL_KNOWS_MS
    // Whoever began to pay it before we asked may have left it, days ago.
    const isLeft = stage === 'asked' && before === 'PAYING' && ageMs >= AT_WORK_MS
    return hasNoPage || isLeft ? 'waits' : 'runs'
  }
  if (hasChanged) return status === 'PAYING' ? 'waits' : 'refused'
  return ageMs < AT_WORK_MS ? 'runs' : 'unmade'
}

const wallets: readonly string[] = ['payme', 'atome', 'alipayhk', 'xpay'] satisfies Wallet[]
export const isWallet = (payType: string): payType is Wallet => wallets.includes(payType)
