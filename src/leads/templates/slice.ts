import {isUnanswered, SIGNOUT} from '@/core'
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

interface QuoteTemplateState {
  quoteTemplateList: QuoteTemplate[]
  fetchingQuoteTemplates: boolean
  /** Unset until the first load has ended. Only when "loaded" does an empty list mean that there are no templates. */
  quoteTemplatesStatus?: 'loaded' | 'failed'
  /** The template that is open. */
  quoteTemplateDetail: QuoteTemplate
  fetchingTemplateDetail: boolean
  templateDetailFailed: boolean
  updatingTemplateDetail: boolean
  /** Stays true until the next save starts, so components react when it turns true (`useOnTurnTrue`). */
  updatedTemplateDetail: boolean
  updateTemplateDetailError: ErrorRecord
  /** A new template that got no reply when it was sent: it may have been saved. */
  unansweredTemplate?: QuoteTemplate
  deletingTemplate: boolean
  /** The template that the latest delete request is about. */
  deletingTemplateId?: QuoteTemplate['id']
  /** Stays true until the next delete starts. */
  deletedTemplate: boolean
  /** A known misspelling. */
  deleteTemplatelError: ErrorRecord
  quoteTemplateCategories: TemplateCategoryTree
}

const noTemplates: QuoteTemplateState = {
  quoteTemplateList: [],
  fetchingQuoteTemplates: false,
  quoteTemplateDetail: {},
  fetchingTemplateDetail: false,
  templateDetailFailed: false,
  updatingTemplateDetail: false,
  updatedTemplateDetail: false,
  updateTemplateDetailError: {},
  deletingTemplate: false,
  deletedTemplate: false,
  deleteTemplatelError: {},
  quoteTemplateCategories: {},
}

/** Puts a saved template into the list, so that it shows even if reloading the list fails. */
function withSaved(list: QuoteTemplate[], saved?: QuoteTemplate): QuoteTemplate[] {
  if (saved?.id === undefined) return list
  return list.some(({id}) => id === saved.id)
    ? list.map(template => (template.id === saved.id ? saved : template))
    : [...list, saved]
}

const withoutDeleted = (state: QuoteTemplateState): QuoteTemplateState => ({
  ...state,
  deletingTemplate: false,
  deletedTemplate: true,
  quoteTemplateList: state.quoteTemplateList.filter(({id}) => id !== state.deletingTemplateId),
})

const dataOf = <Data>({result}: Action) => (result as ReplyEnvelope<Data> | undefined)?.data

export function quoteTemplateReducer(state = noTemplates, action: Action): QuoteTemplateState {
  switch (action.type) {
    case FETCH_QUOTE_TEMPLATES.REQUEST:
      return {...state, fetchingQuoteTemplates: true}
    case FETCH_QUOTE_TEMPLATES.SUCCESS:
      return {
        ...state,
        fetchingQuoteTemplates: false,
        quoteTemplatesStatus: 'loaded',
        quoteTemplateList: dataOf<QuoteTemplate[]>(action) ?? [],
      }
    case FETCH_QUOTE_TEMPLATES.FAILURE:
      return {...state, fetchingQuoteTemplates: false, quoteTemplatesStatus: state.quoteTemplatesStatus ?? 'failed'}

    case FETCH_QUOTE_TEMPLATE_DETAIL.REQUEST:
      return {...state, fetchingTemplateDetail: true, templateDetailFailed: false}
    case FETCH_QUOTE_TEMPLATE_DETAIL.SUCCESS:
      // The screen that requested the template has closed.
      if (!state.fetchingTemplateDetail) return state
      return {...state, fetchingTemplateDetail: false, quoteTemplateDetail: dataOf<QuoteTemplate>(action) ?? {}}
    case FETCH_QUOTE_TEMPLATE_DETAIL.FAILURE:
      return {...state, fetchingTemplateDetail: false, templateDetailFailed: state.fetchingTemplateDetail}

    case UPDATE_QUOTE_TEMPLATE_DETAIL.REQUEST:
      return {...state, updatingTemplateDetail: true, updatedTemplateDetail: false, updateTemplateDetailError: {}}
    case UPDATE_QUOTE_TEMPLATE_DETAIL.SUCCESS: {
      const saved = action.quoteTemplateDetail as QuoteTemplate | undefined
      // By now another template may be open, or none.
      const isOpen = saved !== undefined && saved.id === state.quoteTemplateDetail.id
      return {
        ...state,
        updatingTemplateDetail: false,
        updatedTemplateDetail: true,
        quoteTemplateDetail: isOpen ? saved : state.quoteTemplateDetail,
        quoteTemplateList: withSaved(state.quoteTemplateList, action.saved as QuoteTemplate | undefined),
        unansweredTemplate: undefined,
      }
    }
    case UPDATE_QUOTE_TEMPLATE_DETAIL.FAILURE: {
      const sent = action.data as QuoteTemplate | undefined
      const isLost = sent !== undefined && sent.id === undefined && isUnanswered(action.error)
      return {
        ...state,
        updatingTemplateDetail: false,
        updateTemplateDetailError: action.error ?? {},
        unansweredTemplate: isLost ? sent : state.unansweredTemplate,
      }
    }

    case DELETE_QUOTE_TEMPLATE.REQUEST:
      return {
        ...state,
        deletingTemplate: true,
        deletedTemplate: false,
        deleteTemplatelError: {},
        deletingTemplateId: (action.data as QuoteTemplate).id,
      }
    case DELETE_QUOTE_TEMPLATE.SUCCESS:
      return withoutDeleted(state)
    case DELETE_QUOTE_TEMPLATE.FAILURE:
      return {...state, deletingTemplate: false, deleteTemplatelError: action.error ?? {}}

    case FETCH_PROFILE_CATEGORY.SUCCESS:
      return {...state, quoteTemplateCategories: action.result?.quoteTemplateCategories as TemplateCategoryTree}
    case CLEAR_TEMPLATE_DETAIL:
      return {...state, fetchingTemplateDetail: false, templateDetailFailed: false, quoteTemplateDetail: {}}
    case CLEAR_TEMPLATES:
    case SIGNOUT.REQUEST:
      return noTemplates
    default:
      return state
  }
}
