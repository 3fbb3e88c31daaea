import type {PaidPurchase} from '@/core'

/** Credits that are sold together. Amounts are cents. */
export interface CreditItem {
  id: string | number
  /** In place of the number of credits. */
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
  /** Absent until the settings have come. */
  buyCreditBefore?: boolean
}

/** What became of a payment. */
export interface PaymentResult extends PaidPurchase {
  /** "SUCCESS", "FAIL", or not known yet. */
  status?: string
  failReason?: string
  /** The phone store's receipt brought credits now, for the first time. */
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
