import type {StoreProduct} from '@/platform/store-purchase/types'

/** Converts an App Store product to the fields of our own packages. */
export const toPriceItem = ({identifier, title, price, currencySymbol}: StoreProduct) => ({
  credit: title,
  // Cents: 78.9 * 100 is 7890.000000000001.
  price: Math.round(price * 100),
  currencyDisplay: currencySymbol,
  productIdentifier: identifier,
  iconUrl: '',
})

export type IapPriceItem = ReturnType<typeof toPriceItem>
