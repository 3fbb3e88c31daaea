import type {PriceFields, PriceType, PriceUnit} from '../../requests'
import {amountOf, amountText} from './amount'

/** What the price fields of a form hold; amounts as they were typed. */
export interface PriceValues {
  priceType?: PriceType
  price?: string
  minPrice?: string
  maxPrice?: string
  priceUnit?: PriceUnit
  /** The pro's own words for the unit "OTHER". */
  priceInfo?: string
}

/** All fields, so that they take the place of those that a record has already. */
type All<Fields> = {[Name in keyof Required<Fields>]: Fields[Name]}

/** How a form starts that changes a known price. */
export function priceValuesOf(fields: PriceFields): All<PriceValues> {
  const {priceType, price, minPrice, maxPrice, priceUnit, priceInfo} = fields
  const isRange = priceType === 'RANGE'
  return {
    // By the hour is no longer offered: the form then starts with its first kind of price.
    priceType: priceType === 'HOURLY' ? undefined : priceType,
    price: priceType === 'NMI' ? undefined : amountText(price),
    minPrice: isRange ? amountText(minPrice) : undefined,
    maxPrice: isRange ? amountText(maxPrice) : undefined,
    priceUnit,
    priceInfo: (priceUnit === 'OTHER' && priceInfo) || undefined,
  }
}

/** The price that a form's values make; only the amounts of the chosen kind count. */
export function priceOf(values: PriceValues): All<PriceFields> {
  const {priceType, price, minPrice, maxPrice, priceUnit, priceInfo} = values
  const isRange = priceType === 'RANGE'
  return {
    priceType,
    price: priceType === 'FIXED' ? amountOf(price) : undefined,
    minPrice: isRange ? amountOf(minPrice) : undefined,
    maxPrice: isRange ? amountOf(maxPrice) : undefined,
    priceUnit,
    priceInfo,
  }
}
