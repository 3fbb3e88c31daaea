import {
  ADD_PAYMENT_CARD,
  BUY_CREDIT,
  CHECK_LAST_IAP_TRANS,
  CLEAR_BUY_CREDIT_BILL,
  CLEAR_PAYMENT_SUMMARY,
  CREATE_BUY_CREDIT_BILL,
  DELETE_PAYMENT_CARD,
  FETCH_ALL_PRICE_ITEMS,
  FETCH_PAYMENT_HISTORY,
  FETCH_PAYMENT_SETTINGS,
  MAKE_PACKAGE_PAYMENT,
  RESTORE_IAP_PURCHASE,
  SIGNOUT,
} from '@/core'
import type {Action, ErrorRecord, RootState} from '@/core'
import type {CreditItem, PaymentResult, PaymentSettings, PurchaseRecord} from './requests'

declare module '@/core/state' {
  interface RootState {
    payment: PaymentState
  }
}

/** A purchase or check has no outcome yet. After a while, the next check starts automatically. */
export const CHECK_LAST_IAP_TRANS_RETRY = 'CHECK_LAST_IAP_TRANS_RETRY'
/** Carries `sale`, an `OpenSale`, and the `reason` of a refusal. */
export const SET_IAP_SALE = 'SET_IAP_SALE'
/** Who has paid the App Store for credits that have not arrived. "refused": the pro, but the receipt was refused. */
export type OpenSale = 'none' | 'own' | 'refused' | 'others'

interface PaymentState {
  creditItemList: CreditItem[]
  /** The promo code that the prices of `creditItemList` are for. */
  itemsCoupon: string
  fetchingItems: boolean
  error: ErrorRecord
  /** The promo code with which the last fetch of prices failed. */
  refusedCoupon: string
  buyCreditBillId: string
  isFetchingButCreditBill: boolean
  buyCreditBillError: ErrorRecord
  purchasingCredit: boolean
  purchaseCreditSuccess: boolean
  purchaseSummary: Partial<PaymentResult>
  /** How many attempts the running check has made to send the App Store's receipt. */
  checkLastIAPTransactionCount: number
  /** The check is running, or waits for its next attempt. */
  isCheckingLastIAPTrans: boolean
  /** An attempt of the check is in progress. */
  isSendingReceipt: boolean
  /** The last check or restore has brought new credits. */
  newAppleReceipt: boolean
  /** Absent until the first check with the App Store. */
  iapSale?: OpenSale
  /** Why the back end has refused its receipt. */
  iapSaleRefusal?: string
  restoringIAP: boolean
  restoreSuccess: boolean
  restoreFailed: boolean
  /** Empty until the first reply. */
  paymentSettings: PaymentSettings
  loadingPaymentSettings: boolean
  paymentSettingsSuccess: boolean
  settingsError: ErrorRecord
  paymentHistory: PurchaseRecord[]
  fetchingPaymentHistory: boolean
  deletingCard: boolean
  addingNewCard: boolean
  makingPayment: boolean
  packagePaymentComplete: boolean
}

const initialState: PaymentState = {
  creditItemList: [],
  itemsCoupon: '',
  fetchingItems: false,
  error: {},
  refusedCoupon: '',
  buyCreditBillId: '',
  isFetchingButCreditBill: false,
  buyCreditBillError: {},
  purchasingCredit: false,
  purchaseCreditSuccess: false,
  purchaseSummary: {},
  checkLastIAPTransactionCount: 0,
  isCheckingLastIAPTrans: false,
  isSendingReceipt: false,
  newAppleReceipt: false,
  restoringIAP: false,
  restoreSuccess: false,
  restoreFailed: false,
  paymentSettings: {},
  loadingPaymentSettings: false,
  paymentSettingsSuccess: false,
  settingsError: {},
  paymentHistory: [],
  fetchingPaymentHistory: false,
  deletingCard: false,
  addingNewCard: false,
  makingPayment: false,
  packagePaymentComplete: false,
}

const errorIn = (action: Action): ErrorRecord => action.error ?? {}
const resultIn = (action: Action) => (action.result?.data ?? {}) as Partial<PaymentResult>

/** Buying credits on iPhones and Android phones, saved cards and past payments. */
export function paymentReducer(state: PaymentState = initialState, action: Action): PaymentState {
  switch (action.type) {
    case FETCH_ALL_PRICE_ITEMS.REQUEST:
      return {...state, fetchingItems: true, error: {}, refusedCoupon: ''}
    case FETCH_ALL_PRICE_ITEMS.SUCCESS:
      return {
        ...state,
        fetchingItems: false,
        creditItemList: (action.result?.data ?? []) as CreditItem[],
        itemsCoupon: (action.coupon as string | undefined) ?? '',
      }
    case FETCH_ALL_PRICE_ITEMS.FAILURE:
      return {
        ...state,
        fetchingItems: false,
        error: errorIn(action),
        refusedCoupon: (action.coupon as string | undefined) ?? '',
      }

    case CREATE_BUY_CREDIT_BILL.REQUEST:
      return {...state, buyCreditBillId: '', isFetchingButCreditBill: true, buyCreditBillError: {}}
    case CREATE_BUY_CREDIT_BILL.SUCCESS: {
      const {billId} = (action.result?.data ?? {}) as {billId?: string}
      return {...state, buyCreditBillId: billId ?? '', isFetchingButCreditBill: false}
    }
    case CREATE_BUY_CREDIT_BILL.FAILURE:
      return {...state, isFetchingButCreditBill: false, buyCreditBillError: errorIn(action)}
    case CLEAR_BUY_CREDIT_BILL:
      return {...state, buyCreditBillId: '', isFetchingButCreditBill: false, buyCreditBillError: {}}

    case BUY_CREDIT.REQUEST:
      return {...state, purchasingCredit: true, purchaseSummary: {}, purchaseCreditSuccess: false}
    case BUY_CREDIT.SUCCESS:
      return {...state, purchasingCredit: false, purchaseCreditSuccess: true, purchaseSummary: resultIn(action)}
    case BUY_CREDIT.FAILURE:
      return {...state, purchasingCredit: false, error: errorIn(action)}
    case CLEAR_PAYMENT_SUMMARY:
      return {...state, purchaseSummary: {}, purchaseCreditSuccess: false}

    case CHECK_LAST_IAP_TRANS.REQUEST:
      return {
        ...state,
        checkLastIAPTransactionCount: state.checkLastIAPTransactionCount + 1,
        isCheckingLastIAPTrans: true,
        isSendingReceipt: true,
        newAppleReceipt: false,
      }
    case CHECK_LAST_IAP_TRANS.SUCCESS:
      return {
        ...state,
        checkLastIAPTransactionCount: 0,
        isCheckingLastIAPTrans: false,
        isSendingReceipt: false,
        newAppleReceipt: resultIn(action).newAppleReceipt === true,
      }
    case CHECK_LAST_IAP_TRANS.FAILURE:
      return {...state, checkLastIAPTransactionCount: 0, isCheckingLastIAPTrans: false, isSendingReceipt: false}
    case CHECK_LAST_IAP_TRANS_RETRY:
      return {...state, isSendingReceipt: false}

    case SET_IAP_SALE:
      // A refused sale stays refused while its receipt is sent once more.
      if (action.sale === 'own' && state.iapSale === 'refused') return state
      return {...state, iapSale: action.sale as OpenSale, iapSaleRefusal: action.reason as string | undefined}

    case RESTORE_IAP_PURCHASE.REQUEST:
      return {...state, restoringIAP: true, restoreSuccess: false, restoreFailed: false, newAppleReceipt: false}
    case RESTORE_IAP_PURCHASE.SUCCESS:
      return {
        ...state,
        restoringIAP: false,
        restoreSuccess: true,
        newAppleReceipt: resultIn(action).newAppleReceipt === true,
      }
    case RESTORE_IAP_PURCHASE.FAILURE:
      return {...state, restoringIAP: false, restoreFailed: true}

    case FETCH_PAYMENT_SETTINGS.REQUEST:
      return {...state, loadingPaymentSettings: true, paymentSettingsSuccess: false}
    case FETCH_PAYMENT_SETTINGS.SUCCESS:
      return {
        ...state,
        loadingPaymentSettings: false,
        paymentSettingsSuccess: true,
        paymentSettings: (action.result?.data ?? {}) as PaymentSettings,
      }
    case FETCH_PAYMENT_SETTINGS.FAILURE:
      return {...state, loadingPaymentSettings: false, paymentSettingsSuccess: false, settingsError: errorIn(action)}

    case FETCH_PAYMENT_HISTORY.REQUEST:
      return {...state, fetchingPaymentHistory: true}
    case FETCH_PAYMENT_HISTORY.SUCCESS:
      return {...state, fetchingPaymentHistory: false, paymentHistory: (action.result?.data ?? []) as PurchaseRecord[]}
    case FETCH_PAYMENT_HISTORY.FAILURE:
      return {...state, fetchingPaymentHistory: false, error: errorIn(action)}

    case DELETE_PAYMENT_CARD.REQUEST:
      return {...state, deletingCard: true}
    case DELETE_PAYMENT_CARD.SUCCESS:
    case DELETE_PAYMENT_CARD.FAILURE:
      return {...state, deletingCard: false}
    case ADD_PAYMENT_CARD.REQUEST:
      return {...state, addingNewCard: true}
    case ADD_PAYMENT_CARD.SUCCESS:
    case ADD_PAYMENT_CARD.FAILURE:
      return {...state, addingNewCard: false}
    case MAKE_PACKAGE_PAYMENT.REQUEST:
      return {...state, makingPayment: true, packagePaymentComplete: false}
    case MAKE_PACKAGE_PAYMENT.SUCCESS:
      return {...state, makingPayment: false, packagePaymentComplete: true}
    case MAKE_PACKAGE_PAYMENT.FAILURE:
      return {...state, makingPayment: false}

    case SIGNOUT.REQUEST:
      return initialState
    default:
      return state
  }
}

export const getIsPurchasing = (state: {payment: PaymentState}) => state.payment.purchasingCredit
export const getCheckLastIAPCount = (state: {payment: PaymentState}) => state.payment.checkLastIAPTransactionCount
export const selectPayment = (state: RootState) => state.payment
