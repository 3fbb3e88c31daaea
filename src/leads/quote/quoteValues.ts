import type {NewQuote, PriceType, PriceUnit, QuoteTemplate} from '../requests'
import {amountOf} from './price/amount'

/** What the quote form holds; amounts as they were typed. */
export interface QuoteValues {
  template?: QuoteTemplate['id']
  priceType?: PriceType
  price?: string
  minPrice?: string
  maxPrice?: string
  priceUnit?: PriceUnit
  priceInfo?: string
  comment?: string
  attachmentUrls?: string[]
  createNewTemplate?: boolean
  templateName?: string
}

export const QUOTE_FIELDS = [
  'template',
  'priceType',
  'price',
  'minPrice',
  'maxPrice',
  'priceUnit',
  'priceInfo',
  'comment',
  'attachmentUrls',
  'createNewTemplate',
  'templateName',
] as const satisfies readonly (keyof QuoteValues)[]

/** The quote that the form's values make; only the amounts of the chosen kind of price count. */
export function quoteOf({template: _template, ...values}: QuoteValues, reqId: string): NewQuote {
  const {priceType, price, minPrice, maxPrice, comment = ''} = values
  const isRange = priceType === 'RANGE'
  return {
    ...values,
    price: priceType === 'FIXED' ? amountOf(price) : undefined,
    minPrice: isRange ? amountOf(minPrice) : undefined,
    maxPrice: isRange ? amountOf(maxPrice) : undefined,
    comment,
    reqId,
  }
}
