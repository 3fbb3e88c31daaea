import {getApi, postApi} from '@/core'
import type {PaidPurchase} from '@/core'
import type {PaymentSettings} from '@/wallet'
import type {BookDetail, BookingQuestion, DealInfoItem} from './order/types'

/** "PA_SUCCESS" and "MP_SUCCESS": ordered, but still to be paid at the store or monthly. */
export type BillStatus = 'PAYING' | 'SUCCESS' | 'PA_SUCCESS' | 'MP_SUCCESS' | 'PAID' | 'FAIL' | (string & {})

/** A code, such as "STRIPE" or "PAYME". */
export type PaymentMethod = string

/** Amounts are cents. */
export interface PriceLine {
  /** The first line is the name, further lines are notes. */
  itemName?: string
  amount: number
  /** The heading under which the line is listed. */
  parentItemName?: string
}

export interface BillContact {
  name?: string
  /** "+852 91234567", or the number alone. */
  phone?: string
  email?: string
}

/** Amounts are cents. */
export interface Bill {
  billId: string
  /** "BC" for credits, "DP" for a deal or a store's booking, "DB…" for home care. */
  type?: string
  status?: BillStatus
  /** To pay now. The bill is free if this is 0 or less. */
  price: number
  /** With `deposit`: the full amount, of which `price` is paid now. */
  totalPrice?: number
  deposit?: boolean
  currency?: string
  itemId?: string
  itemName?: string
  subTitle?: string
  quantity?: number
  details?: PriceLine[] | null
  paymentMethods?: PaymentMethod[] | null
  campaignType?: string
  isRescheduleBill?: boolean
  /** The order's number. */
  requestId?: string
  servicePeriod?: {startDate?: string; endDate?: string} | null
  /** The coupon behind the promo code, if the bill was priced with one. */
  voucherId?: string
  /** How it was paid, or is being paid. */
  payment?: Partial<PaymentResult> | null

  dealId?: string
  bookDetail?: BookDetail | null
  contact?: BillContact | null
  storeName?: string
  createDate?: string
  dealTransExpiredDay?: string
  brandName?: string
  occupationLabel?: string

  packageNumber?: string
  categoryId?: string
  categoryLabel?: string
  questions?: BookingQuestion[] | null
  oldServiceStartTime?: string
  oldServiceEndTime?: string
  newServiceStartTime?: string
  newServiceEndTime?: string
}

/** Result of a payment, with a copy of some of its bill's fields. */
export interface PaymentResult
  extends
    PaidPurchase,
    Pick<
      Bill,
      | 'type'
      | 'billId'
      | 'itemId'
      | 'itemName'
      | 'quantity'
      | 'dealId'
      | 'bookDetail'
      | 'packageNumber'
      | 'categoryId'
      | 'occupationLabel'
      | 'brandName'
    > {
  status?: BillStatus
  failReason?: string
  /** The page of the card's bank on which the payer has to confirm the payment. */
  stripeRedirectUrl?: string
  /** Set if the payment still has to be confirmed through the card service on the phone. */
  clientSecret?: string
  /** Session token for a payer who was not signed in. */
  nftoken?: string
  projectId?: string
}

export interface Coupon {
  id: string
  name?: string
  /** Cents; absent where it depends on the bill. */
  discountAmount?: number
  type?: string
  typeLabel?: string
}

export interface PayBillRequest {
  billId: string
  coupon?: string
  comment?: string
  paymentMethod?: PaymentMethod
  /** With "STRIPE": the saved card. */
  paymentCardId?: string
  /** With "STRIPE_APPLEPAY". */
  stripeToken?: string
}

/** What a price depends on: a coupon or promo code, and sometimes the payment method. */
export interface PriceChoice {
  voucherId?: string
  paymentMethod?: PaymentMethod
}

const billPath = (billId: string) => `/api/bill/${encodeURIComponent(billId)}`

const withoutEmpty = (choice: PriceChoice) => Object.fromEntries(Object.entries(choice).filter(([, value]) => value))

export const getBill = (billId: string, choice: PriceChoice = {}) =>
  getApi<Bill>(billPath(billId), {params: withoutEmpty(choice)})
export const getPaymentSettings = () => getApi<PaymentSettings>('/api/payment/setting')
export const getCoupons = (billId: string) => getApi<Coupon[]>('/api/consumer/coupon', {params: {billId}})
export const saveContact = (billId: string, data: object) => postApi<Bill>(`${billPath(billId)}/checkoutinfo`, {data})
export const getDeal = (dealId: string) => getApi<{details?: DealInfoItem[]}>(`/api/deal/${encodeURIComponent(dealId)}`)

export const payBill = (request: PayBillRequest) =>
  postApi<PaymentResult>('/api/payment/pay', {data: {...request, version: 2}})

const withoutMethod = ({paymentMethod: _method, ...request}: PayBillRequest) => request
export const createPaymeBill = (request: PayBillRequest) =>
  postApi<{paymeAppLink?: string}>('/api/payme/payment/create', {data: withoutMethod(request)})

/** The order string with which the AlipayHK app opens this bill. */
export const fetchAlipayhkOrderString = async (billId: string, voucherId?: string) =>
  (
    await postApi<string>('/api/alipayhk/payment/parameters', {
      data: {billId, mode: 'mobileSecurityPay', version: 2, voucherId: voucherId || undefined},
    })
  ).data ?? ''

/** The link that opens X Wallet with this bill, if the back end created one. */
export const fetchXPayPayLink = async (billId: string, coupon?: string) =>
  (
    await postApi<{payLinkUrl?: string}>('/api/xpay/payment/create', {
      data: {billId, mode: 'PayLink', coupon: coupon || undefined},
    })
  ).data?.payLinkUrl

export type Wallet = 'payme' | 'atome' | 'alipayhk' | 'xpay'

/** Status of a bill as reported by the wallet's provider. */
export interface ProviderPaymentStatus {
  paid?: boolean
  billResult?: Bill
  paymentResult?: PaymentResult
  /** Why it is not paid. */
  statusTitle?: string
  statusMessage?: string
}

export const getWalletStatus = (wallet: Wallet, billId: string) =>
  postApi<ProviderPaymentStatus>(`/api/${wallet}/payment/status`, {data: {billId}})
