import {createContext, use} from 'react'
import type {BillState} from './bill/useBillState'
import type {Bill} from './requests'

/** How the checkout was opened. */
export interface PaymentParams {
  billId: string
  /** A coupon to begin with. */
  couponId?: string
  /** What became of a payment elsewhere, such as "payme-fail". */
  status?: string
  editable?: boolean
  /** "P" for a product. */
  serviceType?: string
  /** How many uses a package has. */
  serviceTimes?: number
  showDetail?: boolean
  isPackageDeal?: boolean
  dealId?: string
  isReschedule?: boolean
  isNavgoBack?: boolean
  /** Called when the pro goes back, with the booking as it stands. */
  onGoBack?: (booking?: {date?: string; time?: string; quantity?: number}) => void
}

/** What every section of the checkout may read. It changes with the bill, never while somebody types. */
export interface PaymentScreenValue extends BillState {
  billDetail: Bill
  /** "BC", "DP", "DB" or another. */
  billType: string
  /** Leads to the payment of this, while nobody knows how it ends: until then nothing can be paid or changed. */
  showPayment?: () => void
  /** The phone has a wallet of its own. */
  supportNativePayment: boolean
  params: PaymentParams
  /** A changed booking comes with a bill of its own. */
  changeBill: (billId: string) => void
  showDetail: boolean
  setShowDetail: (isShown: boolean) => void
  /** The bar over which messages stand. */
  footerHeight: {current: number}
}

export const PaymentScreenContext = createContext<PaymentScreenValue | undefined>(undefined)

export function usePaymentScreen(): PaymentScreenValue {
  const value = use(PaymentScreenContext)
  if (!value) throw new Error('This section stands outside of a checkout')
  return value
}
