import type {QuoteTemplate} from '../../requests'
import {priceOf, priceValuesOf} from '../../quote/price/priceValues'
import type {PriceValues} from '../../quote/price/priceValues'

/** The values of the template form. Fields that this app does not know are passed along. */
export interface TemplateValues extends PriceValues, Pick<QuoteTemplate, 'id' | 'name' | 'categories' | 'comment'> {
  attachmentUrls?: string[]
}

/** Initial form values for a template. */
export function valuesOf(template: QuoteTemplate & {attachment?: unknown}): TemplateValues {
  const {attachments, attachment: _old, ...rest} = template
  return {...rest, ...priceValuesOf(template), attachmentUrls: attachments ?? []}
}

/** The template to save. */
export const templateOf = ({attachmentUrls = [], ...values}: TemplateValues): QuoteTemplate => ({
  ...values,
  ...priceOf(values),
  name: values.name?.trim(),
  attachments: attachmentUrls,
})
