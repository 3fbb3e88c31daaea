import type {QuoteTemplate} from '../../requests'
import {amountOf, amountText} from '../../quote/price/amount'
import type {QuoteValues} from '../../quote/quoteValues'

/** What the template form holds; fields that this app does not know go along with the rest. */
export interface TemplateValues
  extends Pick<QuoteValues, 'priceType' | 'price' | 'minPrice' | 'maxPrice' | 'priceUnit' | 'priceInfo' | 'attachmentUrls'> {
  id?: QuoteTemplate['id']
  name?: string
  categories?: string[]
  comment?: string
}

/** The form's start for a saved template. */
export function valuesOf(template: QuoteTemplate & {attachment?: unknown}): TemplateValues {
  const {priceType, price, minPrice, maxPrice, priceUnit, priceInfo, attachments, attachment: _old, ...rest} = template
  const isRange = priceType === 'RANGE'
  return {
    ...rest,
    // A kind of price that is no longer offered becomes the first one that is.
    priceType: priceType === 'HOURLY' ? undefined : priceType,
    price: priceType === 'NMI' ? undefined : amountText(price),
    minPrice: isRange ? amountText(minPrice) : undefined,
    maxPrice: isRange ? amountText(maxPrice) : undefined,
    priceUnit,
    priceInfo: (priceUnit === 'OTHER' && priceInfo) || undefined,
    attachmentUrls: attachments ?? [],
  }
}

/** The template to save. */
export function templateOf({attachmentUrls = [], price, minPrice, maxPrice, ...rest}: TemplateValues): QuoteTemplate {
  return {
    ...rest,
    price: amountOf(price),
    minPrice: amountOf(minPrice),
    maxPrice: amountOf(maxPrice),
    attachments: attachmentUrls,
  }
}
