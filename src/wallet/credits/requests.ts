import type {PaidPurchase} from '@/core'

/** A package of credits. Amounts are cents. */
export interface CreditItem {
  id: string | number
  /** Shown instead of the number of credits. */
  itemName?: string
  credit: number | string
  price?: number
  /** Only where a promotion applies. */
  discountPrice?: number | null
  currency?: string
  currencyDisplay?: string
  /** Tags, joined by commas. */
  comment?: string
  iconUrl?: string
  /** Shown where there is no price. */
  priceString?: string
}

/** A card that the pro saved for the marketplace's bills. */
export interface PaymentCard {
  id: string
  /** "Visa" */
  brand?: string
  last4?: string
  expMonth?: number
  expYear?: number
  default?: boolean
}

export interface PaymentSettings {
  paymentCards?: PaymentCard[] | null
  /** Absent until the settings are loaded. */
  buyCreditBefore?: boolean
}

export interface PaymentResult extends PaidPurchase {
  /** "SUCCESS" or "FAIL"; any other status means that the outcome is not known yet. */
  status?: string
  failReason?: string
  /** Whether this request was the first to credit the App Store receipt. */
  newAppleReceipt?: boolean
}

export interface PurchaseRecord {
  /** Begins with the day: "20260131…" */
  id: string
  /** "SUCCESS", "FAIL", or still under way. */
  status?: string
  itemName?: string
  paymentMethod?: string
  currencyDisplay?: string
  /** Cents. */
  amount?: number
}
