import {priceOf, priceValuesOf} from '@/leads'
import type {PriceValues} from '@/leads'
import type {Quote} from '../../requests'
import type {PriceUpdate} from '../requests'

export {priceValuesOf}
export type {PriceValues} from '@/leads'

export const priceUpdateOf = (values: PriceValues, quoteId: string): PriceUpdate => ({...priceOf(values), quoteId})

/** Whether the quote stands at this price, and says the same about it. */
export function hasPrice(quote: Quote, {quoteId, comment, ...price}: PriceUpdate): boolean {
  if (comment !== undefined && quote.comment !== comment) return false
  const present: object = priceOf(priceValuesOf(quote))
  return (Object.keys({...present, ...price}) as (keyof typeof price)[])
    .every(field => (present as typeof price)[field] === price[field])
}
