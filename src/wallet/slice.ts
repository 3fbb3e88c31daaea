import {FETCH_PAYMENT_SETTINGS, SIGNOUT} from '@/core'
import type {Action} from '@/core'

export interface PaymentSettings {
  /** The pro has bought credits before. */
  buyCreditBefore?: boolean
  [field: string]: unknown
}

export interface PaymentState {
  /** Empty until the first reply. */
  paymentSettings: PaymentSettings
  fetchingPaymentSettings: boolean
  checkLastIAPTransactionCount: number
}

const initialPayment: PaymentState = {
  paymentSettings: {},
  fetchingPaymentSettings: false,
  checkLastIAPTransactionCount: 0,
}

export function paymentReducer(state: PaymentState = initialPayment, action: Action): PaymentState {
  switch (action.type) {
    case FETCH_PAYMENT_SETTINGS.REQUEST:
      return {...state, fetchingPaymentSettings: true}
    case FETCH_PAYMENT_SETTINGS.SUCCESS:
      return {
        ...state,
        fetchingPaymentSettings: false,
        paymentSettings: (action.result?.data ?? {}) as PaymentSettings,
      }
    case FETCH_PAYMENT_SETTINGS.FAILURE:
      return {...state, fetchingPaymentSettings: false}
    case SIGNOUT.REQUEST:
      return initialPayment
    default:
      return state
  }
}

export const getCheckLastIAPCount = (state: {payment: PaymentState}) => state.payment.checkLastIAPTransactionCount
