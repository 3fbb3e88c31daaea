import type {QuoteTemplate} from '../../requests'
import {amountText} from '../price/amount'

/** What a saved quote changes in the form; a value of `undefined` empties its field. */
export function valuesOfTemplate(template: QuoteTemplate): Record<string, unknown> {
  const {priceType, price, minPrice, maxPrice, priceUnit, priceInfo, comment, attachments} = template
  return {
    // Old quotes have a kind of price that is no longer offered; the form keeps its own then.
    ...(priceType && priceType !== 'HOURLY' ? {priceType} : {}),
    ...(priceType === 'RANGE' ? {minPrice: amountText(minPrice), maxPrice: amountText(maxPrice)} : {}),
    price: priceType === 'NMI' ? undefined : amountText(price),
    ...(priceUnit ? {priceUnit} : {}),
    priceInfo: (priceUnit === 'OTHER' && priceInfo) || undefined,
    comment,
    attachmentUrls: attachments,
  }
}
