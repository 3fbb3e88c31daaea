import type {StoreProduct} from '@/platform/store-purchase/types'

/** A product of the phone's own store, told like a package of ours. */
export const toPriceItem = ({identifier, title, price, currencySymbol}: StoreProduct) => ({
  credit: title,
  // Cents: 78.9 * 100 is 7890.000000000001.
  price: Math.round(price * 100),
  currencyDisplay: currencySymbol,
  productIdentifier: identifier,
  iconUrl: '',
})

export type StorePriceItem = ReturnType<typeof toPriceItem>
