export interface StoreProduct {
  identifier: string
  /** The number of credits. */
  title: string
  /** In units of the currency: 78.9 */
  price: number
  currencySymbol: string
}

export interface StorePurchase {
  /** What the back end credits. The phone may write it later than it sells. */
  transactionReceipt?: string
  [field: string]: unknown
}

/** What a refused purchase rejects with. */
export interface StoreError {
  /** `CANCELLED` when the person closed the store's sheet. */
  code: string
  message: string
  [field: string]: unknown
}

export const CANCELLED = 'ESKERRORDOMAIN2'

/** Credits sold by the phone's own store. Only iPhones sell them so. */
export interface StorePurchases {
  /** False where the phone's owner has turned purchases off. */
  canPay(): Promise<boolean>
  products(identifiers: readonly string[]): Promise<StoreProduct[]>
  purchase(identifier: string): Promise<StorePurchase>
  /**
   * The receipt kept on the phone; the empty text for none, and for one that does not tell yet of all that was paid.
   * `mayAsk`: somebody is there whom the store may ask for their password, to write it anew.
   */
  receipt(mayAsk?: boolean): Promise<string>
  /** Whether money was taken for something that nobody has finished yet. */
  hasOpenSale(): Promise<boolean>
  /** The back end has credited this receipt: the store may forget its sales. Until then the phone keeps it. */
  finish(receipt: string): Promise<void>
}
