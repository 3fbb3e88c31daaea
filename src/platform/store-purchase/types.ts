export interface StoreProduct {
  identifier: string
  /** The product's name in the App Store, which has to be the number of credits. */
  title: string
  /** In units of the currency: 78.9 */
  price: number
  currencySymbol: string
}

export interface StorePurchase {
  /** Sent to the back end, which then adds the credits. Empty if the phone has not written it yet. */
  transactionReceipt?: string
  [field: string]: unknown
}

/** What a refused purchase rejects with. */
export interface StoreError {
  /** `CANCELLED` if the pro closed the store's sheet. */
  code: string
  message: string
  [field: string]: unknown
}

export const CANCELLED = 'ESKERRORDOMAIN2'

/** Buys credits in the App Store; used only on iPhones. */
export interface StorePurchases {
  /** False if purchases are turned off in the phone's settings. */
  canPay(): Promise<boolean>
  products(identifiers: readonly string[]): Promise<StoreProduct[]>
  purchase(identifier: string): Promise<StorePurchase>
  /**
   * The phone's receipt; empty if there is none, or if it does not contain every paid sale yet. With `mayAsk` the store
   * may update it, for which it may ask the pro for a password.
   */
  receipt(mayAsk?: boolean): Promise<string>
  /** Whether a sale was paid but not finished yet. */
  hasOpenSale(): Promise<boolean>
  /** Call it once the back end has credited the receipt. Until then the store keeps the receipt's sales open. */
  finish(receipt: string): Promise<void>
}
