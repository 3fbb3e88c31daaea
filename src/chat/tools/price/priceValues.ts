import {amountOf, amountText} from '@/leads'
import type {PriceType, PriceUnit} from '@/leads'
import type {Quote} from '../../requests'
import type {PriceUpdate} from '../requests'

/** The price fields of a form; amounts as they were typed. */
export interface PriceValues {
  priceType?: PriceType
  price?: string
  minPrice?: string
  maxPrice?: string
  priceUnit?: PriceUnit
  priceInfo?: string
}

/** What a form starts with that changes the quote's price. */
export function priceValuesOf({priceType, price, minPrice, maxPrice, priceUnit, priceInfo}: Quote): PriceValues {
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

/** Amounts that belong to another kind of price stay behind. */
export function priceUpdateOf({price, minPrice, maxPrice, ...values}: PriceValues, quoteId: string): PriceUpdate {
  const isRange = values.priceType === 'RANGE'
  return {
    ...values,
    quoteId,
    price: values.priceType === 'FIXED' ? amountOf(price) : undefined,
    minPrice: isRange ? amountOf(minPrice) : undefined,
    maxPrice: isRange ? amountOf(maxPrice) : undefined,
  }
}
