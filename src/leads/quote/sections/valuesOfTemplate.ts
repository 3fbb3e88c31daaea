import type {QuoteTemplate} from '../../requests'
import {amountText} from '../price/amount'

/** The form values that a template sets. A value of `undefined` empties its field. */
export function valuesOfTemplate(template: QuoteTemplate): Record<string, unknown> {
  const {priceType, price, minPrice, maxPrice, priceUnit, priceInfo, comment, attachments} = template
  return {
    // "HOURLY" is no longer offered: the form then keeps its price type.
    ...(priceType && priceType !== 'HOURLY' ? {priceType} : {}),
    ...(priceType === 'RANGE' ? {minPrice: amountText(minPrice), maxPrice: amountText(maxPrice)} : {}),
    price: priceType === 'NMI' ? undefined : amountText(price),
    ...(priceUnit ? {priceUnit} : {}),
    priceInfo: (priceUnit === 'OTHER' && priceInfo) || undefined,
    comment,
    attachmentUrls: attachments,
  }
}
