import {createContext, use} from 'react'
import type {BillState} from './bill/useBillState'
import type {Bill} from './requests'

/** Route parameters of the checkout. */
export interface PaymentParams {
  billId: string
  /** The coupon to preselect. */
  couponId?: string
  /** Result of an external payment, such as "payme-fail", or `RESUME_PAYMENT` to resume an unfinished one. */
  status?: string
  /** Whether the answers of a home-care booking can be edited. */
  editable?: boolean
  /** "P" for a product. */
  serviceType?: string
  /** How many uses a package has. */
  serviceTimes?: number
  /** Whether the details of the order are open at first. */
  showDetail?: boolean
  isPackageDeal?: boolean
  dealId?: string
  /** Only changes the title. Whether the bill reschedules a booking is in the bill itself. */
  isReschedule?: boolean
  /** Leaving a home-care bill leads to the previous screen, not to the one where packages are chosen. */
  isNavgoBack?: boolean
  /** Called by the back arrow on a deal, with the current booking, and by the button "leave" on home care. */
  onGoBack?: (booking?: {date?: string; time?: string; quantity?: number}) => void
}

/** Shared by all sections of the checkout. It holds no form values, so typing does not re-render the sections. */
export interface PaymentScreenValue extends BillState {
  billDetail: Bill
  /** The bill's type, with "DB" for all kinds of home care. */
  billType: string
  /**
   * Opens the receipt of a payment without a known outcome. While this is set, the bill can't be paid, and its booking
   * can't be changed.
   */
  showBlockingPayment?: () => void
  /** Whether Apple Pay or Google Pay is ready on this phone. */
  supportNativePayment: boolean
  params: PaymentParams
  /** Switches to the new bill that a changed booking gets. */
  changeBill: (billId: string) => void
  /** Whether the details of the order are open when their section is mounted. */
  showDetail: boolean
  setShowDetail: (isShown: boolean) => void
  /** Snackbars are placed above the footer. */
  footerHeight: {current: number}
}

export const PaymentScreenContext = createContext<PaymentScreenValue | undefined>(undefined)

export function usePaymentScreen(): PaymentScreenValue {
  const value = use(PaymentScreenContext)
  if (!value) throw new Error('usePaymentScreen must be used inside the checkout')
  return value
}
