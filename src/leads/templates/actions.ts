import {createRequestTypes} from '@/core'
import type {QuoteTemplate} from '../requests'

export type TemplateId = NonNullable<QuoteTemplate['id']>

export const FETCH_QUOTE_TEMPLATES = createRequestTypes('FETCH_QUOTE_TEMPLATES')
export const fetchQuoteTemplates = () => ({type: FETCH_QUOTE_TEMPLATES.REQUEST})

export const FETCH_QUOTE_TEMPLATE_DETAIL = createRequestTypes('FETCH_QUOTE_TEMPLATE_DETAIL')
export const fetchQuoteTemplateDetail = (templateId: TemplateId) => ({
  type: FETCH_QUOTE_TEMPLATE_DETAIL.REQUEST,
  templateId,
})

export const UPDATE_QUOTE_TEMPLATE_DETAIL = createRequestTypes('UPDATE_QUOTE_TEMPLATE_DETAIL')
/** With an `id` the template is changed, without one it is created. */
export const updateQuoteTemplateDetail = (data: QuoteTemplate) => ({type: UPDATE_QUOTE_TEMPLATE_DETAIL.REQUEST, data})

export const DELETE_QUOTE_TEMPLATE = createRequestTypes('DELETE_QUOTE_TEMPLATE')
export const deleteQuoteTemplate = (id: TemplateId) => ({type: DELETE_QUOTE_TEMPLATE.REQUEST, data: {id}})

/** Fetches the categories that can be assigned to a template. */
export const FETCH_PROFILE_CATEGORY = createRequestTypes('FETCH_PROFILE_CATEGORY')
export const fetchProfileCategory = () => ({type: FETCH_PROFILE_CATEGORY.REQUEST})

export const CLEAR_TEMPLATE_DETAIL = 'CLEAR_TEMPLATE_DETAIL'
export const clearTemplateDetail = () => ({type: CLEAR_TEMPLATE_DETAIL})

export const CLEAR_TEMPLATES = 'CLEAR_TEMPLATES'
export const clearTemplates = () => ({type: CLEAR_TEMPLATES})
