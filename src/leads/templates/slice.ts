import {SIGNOUT} from '@/core'
import type {Action, ErrorRecord, ReplyEnvelope} from '@/core'
import type {QuoteTemplate} from '../requests'
import {
  CLEAR_TEMPLATE_DETAIL,
  CLEAR_TEMPLATES,
  DELETE_QUOTE_TEMPLATE,
  FETCH_PROFILE_CATEGORY,
  FETCH_QUOTE_TEMPLATE_DETAIL,
  FETCH_QUOTE_TEMPLATES,
  UPDATE_QUOTE_TEMPLATE_DETAIL,
} from './actions'
import type {TemplateCategoryTree} from './categoryTree'

declare module '@/core/state' {
  interface RootState {
    quoteTemplate: QuoteTemplateState
  }
}

export interface QuoteTemplateState {
  quoteTemplateList: QuoteTemplate[]
  fetchingQuoteTemplates: boolean
  /** The template that is open. */
  quoteTemplateDetail: QuoteTemplate
  fetchingTemplateDetail: boolean
  updatingTemplateDetail: boolean
  /** Stays true until the next save starts: act when it turns true. */
  updatedTemplateDetail: boolean
  updateTemplateDetailError: ErrorRecord
  deletingTemplate: boolean
  /** Stays true until the next delete starts. */
  deletedTemplate: boolean
  deleteTemplatelError: ErrorRecord
  quoteTemplateCategories: TemplateCategoryTree
}

const noTemplates: QuoteTemplateState = {
  quoteTemplateList: [],
  fetchingQuoteTemplates: false,
  quoteTemplateDetail: {},
  fetchingTemplateDetail: false,
  updatingTemplateDetail: false,
  updatedTemplateDetail: false,
  updateTemplateDetailError: {},
  deletingTemplate: false,
  deletedTemplate: false,
  deleteTemplatelError: {},
  quoteTemplateCategories: {},
}

const dataOf = <Data>(action: Action) => (action.result as ReplyEnvelope<Data>).data

export function quoteTemplateReducer(state = noTemplates, action: Action): QuoteTemplateState {
  switch (action.type) {
    case FETCH_QUOTE_TEMPLATES.REQUEST:
      return {...state, fetchingQuoteTemplates: true}
    case FETCH_QUOTE_TEMPLATES.SUCCESS:
      return {...state, fetchingQuoteTemplates: false, quoteTemplateList: dataOf<QuoteTemplate[]>(action) ?? []}
    case FETCH_QUOTE_TEMPLATES.FAILURE:
      return {...state, fetchingQuoteTemplates: false}

    case FETCH_QUOTE_TEMPLATE_DETAIL.REQUEST:
      return {...state, fetchingTemplateDetail: true}
    case FETCH_QUOTE_TEMPLATE_DETAIL.SUCCESS:
      return {...state, fetchingTemplateDetail: false, quoteTemplateDetail: dataOf<QuoteTemplate>(action) ?? {}}
    case FETCH_QUOTE_TEMPLATE_DETAIL.FAILURE:
      return {...state, fetchingTemplateDetail: false}

    case UPDATE_QUOTE_TEMPLATE_DETAIL.REQUEST:
      return {...state, updatingTemplateDetail: true, updatedTemplateDetail: false, updateTemplateDetailError: {}}
    case UPDATE_QUOTE_TEMPLATE_DETAIL.SUCCESS: {
      const saved = action.quoteTemplateDetail as QuoteTemplate | undefined
      return {
        ...state,
        updatingTemplateDetail: false,
        updatedTemplateDetail: true,
        quoteTemplateDetail: saved ?? state.quoteTemplateDetail,
      }
    }
    case UPDATE_QUOTE_TEMPLATE_DETAIL.FAILURE:
      return {...state, updatingTemplateDetail: false, updateTemplateDetailError: action.error ?? {}}

    case DELETE_QUOTE_TEMPLATE.REQUEST:
      return {...state, deletingTemplate: true, deletedTemplate: false, deleteTemplatelError: {}}
    case DELETE_QUOTE_TEMPLATE.SUCCESS:
      return {...state, deletingTemplate: false, deletedTemplate: true}
    case DELETE_QUOTE_TEMPLATE.FAILURE:
      return {...state, deletingTemplate: false, deleteTemplatelError: action.error ?? {}}

    case FETCH_PROFILE_CATEGORY.SUCCESS:
      return {...state, quoteTemplateCategories: action.result?.quoteTemplateCategories as TemplateCategoryTree}
    case CLEAR_TEMPLATE_DETAIL:
      return {...state, fetchingTemplateDetail: false, quoteTemplateDetail: {}}
    case CLEAR_TEMPLATES:
    case SIGNOUT.REQUEST:
      return noTemplates
    default:
      return state
  }
}
