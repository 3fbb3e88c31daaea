import {FETCH_PAYMENT_SETTINGS, SIGNOUT} from '@/core'
import type {Action} from '@/core'

declare module '@/core/state' {
  interface RootState {
    payment: PaymentState
  }
}

export interface PaymentSettings {
  /** The pro has bought credits before. */
  buyCreditBefore?: boolean
  [field: string]: unknown
}

export interface PaymentState {
  /** Empty until the first reply. */
  paymentSettings: PaymentSettings
  loadingPaymentSettings: boolean
  checkLastIAPTransactionCount: number
}

const initialPayment: PaymentState = {
  paymentSettings: {},
  loadingPaymentSettings: false,
  checkLastIAPTransactionCount: 0,
}

export function paymentReducer(state: PaymentState = initialPayment, action: Action): PaymentState {
  switch (action.type) {
    case FETCH_PAYMENT_SETTINGS.REQUEST:
      return {...state, loadingPaymentSettings: true}
    case FETCH_PAYMENT_SETTINGS.SUCCESS:
      return {
        ...state,
        loadingPaymentSettings: false,
        paymentSettings: (action.result?.data ?? {}) as PaymentSettings,
      }
    case FETCH_PAYMENT_SETTINGS.FAILURE:
      return {...state, loadingPaymentSettings: false}
    case SIGNOUT.REQUEST:
      return initialPayment
    default:
      return state
  }
}

export const getCheckLastIAPCount = (state: {payment: PaymentState}) => state.payment.checkLastIAPTransactionCount
