import type {PriceFields, PriceType, PriceUnit} from '../../requests'
import {amountOf, amountText} from './amount'

/** The values of a form's price fields, with amounts as they were typed. */
export interface PriceValues {
  priceType?: PriceType
  price?: string
  minPrice?: string
  maxPrice?: string
  priceUnit?: PriceUnit
  /** The pro's own words for the unit "OTHER". */
  priceInfo?: string
}

/** All fields are present, if only as `undefined`, so that spreading them over a record replaces its whole price. */
type All<Fields> = {[Name in keyof Required<Fields>]: Fields[Name]}

/** Initial form values for changing an existing price. */
export function priceValuesOf(fields: PriceFields): All<PriceValues> {
  const {priceType, price, minPrice, maxPrice, priceUnit, priceInfo} = fields
  const isRange = priceType === 'RANGE'
  return {
    // "HOURLY" is no longer offered: the form then starts with its first price type.
    priceType: priceType === 'HOURLY' ? undefined : priceType,
    price: priceType === 'NMI' ? undefined : amountText(price),
    minPrice: isRange ? amountText(minPrice) : undefined,
    maxPrice: isRange ? amountText(maxPrice) : undefined,
    priceUnit,
    priceInfo: (priceUnit === 'OTHER' && priceInfo) || undefined,
  }
}

/** Turns the form's values into a price. Only the amounts that belong to the chosen type count. */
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
