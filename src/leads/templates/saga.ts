import type {SagaIterator} from 'redux-saga'
import {all, call, put, select, takeLatest} from 'redux-saga/effects'
import {guard, isUnanswered, sagaFetch, UniversalTracker} from '@/core'
import type {Outcome} from '@/core'
import type {Subvertical} from '@/intl'
import {
  DELETE_QUOTE_TEMPLATE,
  FETCH_PROFILE_CATEGORY,
  FETCH_QUOTE_TEMPLATE_DETAIL,
  FETCH_QUOTE_TEMPLATES,
  UPDATE_QUOTE_TEMPLATE_DETAIL,
} from './actions'
import type {deleteQuoteTemplate, fetchQuoteTemplateDetail, updateQuoteTemplateDetail} from './actions'
import type {QuoteTemplate} from '../requests'
import {categoryTreeOf} from './categoryTree'
import type {ProfileCategory} from './categoryTree'
import {selectTemplates, selectUnansweredTemplate} from './selectors'

const PATH = '/api/quotetemplate'

export function* watchQuoteTemplates(): SagaIterator<void> {
  yield call(sagaFetch, 'get', PATH, {}, FETCH_QUOTE_TEMPLATES)
}

export function* watchQuoteTemplateDetail({
  templateId,
}: ReturnType<typeof fetchQuoteTemplateDetail>): SagaIterator<void> {
  yield call(sagaFetch, 'get', `${PATH}/${encodeURIComponent(templateId)}`, {}, FETCH_QUOTE_TEMPLATE_DETAIL, true)
}

/** Opens no error dialog, since the form shows its errors itself. */
export function* watchUpdateQuoteTemplateDetail({
  data,
}: ReturnType<typeof updateQuoteTemplateDetail>): SagaIterator<void> {
  const isNew = data.id === undefined
  const earlier: Outcome<QuoteTemplate> = isNew ? yield call(findUnanswered) : {}
  if (earlier.error) {
    yield put({type: UPDATE_QUOTE_TEMPLATE_DETAIL.FAILURE, error: earlier.error})
    return
  }
  const id = data.id ?? earlier.response?.data?.id
  const {response, error}: Outcome<QuoteTemplate> = yield call(sagaFetch, 'post', PATH, {data: {...data, id}})
  if (error) {
    yield put({type: UPDATE_QUOTE_TEMPLATE_DETAIL.FAILURE, error, data})
    return
  }
  if (isNew) UniversalTracker.incrementFieldMixpanel({quote_templates_created: 1})
  UniversalTracker.mpEventTrack(isNew ? 'Quote Template Created' : 'Quote Template Edited')
  const saved = {...data, id, ...response?.data}
  yield put({type: UPDATE_QUOTE_TEMPLATE_DETAIL.SUCCESS, saved, quoteTemplateDetail: isNew ? undefined : saved})
}

/** Finds a new template that was saved although its reply got lost: a retry then updates it, and adds no second one. */
function* findUnanswered(): SagaIterator<Outcome<QuoteTemplate>> {
  const sent: QuoteTemplate | undefined = yield select(selectUnansweredTemplate)
  if (!sent) return {}
  const existing: QuoteTemplate[] = yield select(selectTemplates)
  const {response, error}: Outcome<QuoteTemplate[]> = yield call(sagaFetch, 'get', PATH)
  if (error) return {error}
  const isSameTemplate = ({id, name, comment}: QuoteTemplate) =>
    name === sent.name && comment === sent.comment && existing.every(template => template.id !== id)
  return {response: {data: response?.data?.find(isSameTemplate)}}
}

export function* watchDeleteQuoteTemplate({data}: ReturnType<typeof deleteQuoteTemplate>): SagaIterator<void> {
  const {error}: Outcome = yield call(sagaFetch, 'post', `${PATH}/delete`, {data})
  // A refusal may mean that the template was already deleted, by an earlier attempt or from another phone.
  const isRefused = error && !isUnanswered(error)
  const remaining: Outcome<QuoteTemplate[]> = isRefused ? yield call(sagaFetch, 'get', PATH) : {}
  const isGone = remaining.response && (remaining.response.data ?? []).every(({id}) => id !== data.id)
  yield put(error && !isGone ? {type: DELETE_QUOTE_TEMPLATE.FAILURE, error} : {type: DELETE_QUOTE_TEMPLATE.SUCCESS})
}

export function* watchGetProfileCategory(): SagaIterator<void> {
  const [taxonomy, profileCategories]: [Outcome, Outcome] = yield all([
    call(sagaFetch, 'get', '/api/category/subverticals', {params: {businessLabel: 'PPL'}}),
    call(sagaFetch, 'get', '/api/profile/category'),
  ])
  const error = taxonomy.error ?? profileCategories.error
  if (error) {
    yield put({type: FETCH_PROFILE_CATEGORY.FAILURE, error})
    return
  }
  const quoteTemplateCategories = categoryTreeOf(
    (taxonomy.response?.data as Subvertical[] | undefined) ?? [],
    (profileCategories.response?.data as ProfileCategory[] | undefined) ?? [],
  )
  yield put({type: FETCH_PROFILE_CATEGORY.SUCCESS, result: {quoteTemplateCategories}})
}

export function* quoteTemplateSaga(): SagaIterator<void> {
  yield all([
    takeLatest(FETCH_QUOTE_TEMPLATES.REQUEST, guard(watchQuoteTemplates)),
    takeLatest(FETCH_QUOTE_TEMPLATE_DETAIL.REQUEST, guard(watchQuoteTemplateDetail)),
    takeLatest(UPDATE_QUOTE_TEMPLATE_DETAIL.REQUEST, guard(watchUpdateQuoteTemplateDetail)),
    takeLatest(DELETE_QUOTE_TEMPLATE.REQUEST, guard(watchDeleteQuoteTemplate)),
    takeLatest(FETCH_PROFILE_CATEGORY.REQUEST, guard(watchGetProfileCategory)),
  ])
}
