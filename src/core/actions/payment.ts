import {createRequestTypes} from './requestTypes'
import type {ErrorRecord} from './requestTypes'

export const FETCH_ALL_PRICE_ITEMS = createRequestTypes('FETCH_ALL_PRICE_ITEMS')
export const BUY_CREDIT = createRequestTypes('BUY_CREDIT')
export const CHECK_LAST_IAP_TRANS = createRequestTypes('CHECK_LAST_IAP_TRANS')
export const CREATE_BUY_CREDIT_BILL = createRequestTypes('CREATE_BUY_CREDIT_BILL')
export const FETCH_PAYMENT_SETTINGS = createRequestTypes('FETCH_PAYMENT_SETTINGS')
export const FETCH_PAYMENT_HISTORY = createRequestTypes('FETCH_PAYMENT_HISTORY')
export const ADD_PAYMENT_CARD = createRequestTypes('ADD_PAYMENT_CARD')
export const DELETE_PAYMENT_CARD = createRequestTypes('DELETE_PAYMENT_CARD')
export const MAKE_PACKAGE_PAYMENT = createRequestTypes('MAKE_PACKAGE_PAYMENT')
export const RESTORE_IAP_PURCHASE = createRequestTypes('RESTORE_IAP_PURCHASE')
export const CLEAR_BUY_CREDIT_BILL = 'CLEAR_BUY_CREDIT_BILL'
export const CLEAR_PAYMENT_SUMMARY = 'CLEAR_PAYMENT_SUMMARY'
export const HANDLE_BUY_CREDIT_SUCCESS = 'HANDLE_BUY_CREDIT_SUCCESS'

type Fields = Record<string, unknown>
export interface StorePurchase {
  paymentMethod: string
  appleReceipt?: string
  [field: string]: unknown
}
export interface PaidPurchase {
  id: string | number
  userId: string
  paymentMethod: string
  amount: number
  credit: number
  currency: string
}

export const fetchAllPriceItems = (coupon = '') => ({type: FETCH_ALL_PRICE_ITEMS.REQUEST, params: {coupon}})
/** `storeError`: the phone's store failed but left a receipt. The error is shown only if nothing new was paid. */
export const buyCredit = (data: StorePurchase, storeError?: ErrorRecord) => ({
  type: BUY_CREDIT.REQUEST,
  data,
  storeError,
})
/** `isBackground`: a background check, during which the phone's store must not ask for a password. */
export const checkLastIAPTransaction = (isBackground = false) => ({type: CHECK_LAST_IAP_TRANS.REQUEST, isBackground})
export const createBuyCreditBill = (data: {itemId: string | number; coupon?: string}) => ({
  type: CREATE_BUY_CREDIT_BILL.REQUEST,
  data,
})
export const clearBuyCreditBill = () => ({type: CLEAR_BUY_CREDIT_BILL}) as const
export const clearPaymentSummary = () => ({type: CLEAR_PAYMENT_SUMMARY}) as const
export const fetchPaymentSettings = () => ({type: FETCH_PAYMENT_SETTINGS.REQUEST})
export const fetchPaymentHistory = (onlyOrdPay = true) => ({type: FETCH_PAYMENT_HISTORY.REQUEST, params: {onlyOrdPay}})
export const addNewPaymentCard = (stripeToken: string) => ({
  type: ADD_PAYMENT_CARD.REQUEST,
  data: {paymethod: 'STRIPE', stripeToken},
})
export const deletePaymentCard = (paymentCardId: string | number) => ({
  type: DELETE_PAYMENT_CARD.REQUEST,
  data: {paymentCardId},
})
/** `isElsewhere`: the pro has opened another screen meanwhile. It stays open, and a dialog reports the credits. */
export const handleBuyCreditSuccess = (data: PaidPurchase, isElsewhere = false) =>
  ({type: HANDLE_BUY_CREDIT_SUCCESS, data, isElsewhere}) as const
export const makePackagePayment = (data: Fields) => ({type: MAKE_PACKAGE_PAYMENT.REQUEST, data})
export const restorIAPurchase = (data: StorePurchase) => ({type: RESTORE_IAP_PURCHASE.REQUEST, data})
