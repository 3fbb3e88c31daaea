import type {NewQuote, QuoteTemplate} from '../requests'
import {priceOf} from './price/priceValues'
import type {PriceValues} from './price/priceValues'

export interface QuoteValues extends PriceValues {
  template?: QuoteTemplate['id']
  comment?: string
  attachmentUrls?: string[]
  createNewTemplate?: boolean
  templateName?: string
}

/**
 * All fields of the form. They stay registered while the pro reads the request on the other tab. A new field also
 * belongs in `QuoteValues` and `NewQuote`; drafts and `quoteOf` then include it.
 */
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

/** Turns the form's values into a quote. The chosen template is not part of it. */
export const quoteOf = ({template: _template, comment = '', ...values}: QuoteValues, reqId: string): NewQuote => ({
  ...values,
  ...priceOf(values),
  comment,
  reqId,
})
