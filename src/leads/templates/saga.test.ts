import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {SIGNOUT} from '@/core'
import type {Action} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {
  deleteQuoteTemplate,
  fetchProfileCategory,
  fetchQuoteTemplateDetail,
  fetchQuoteTemplates,
  updateQuoteTemplateDetail,
} from './actions'
import {templateOf, valuesOf} from './form/templateValues'
import {quoteTemplateSaga} from './saga'
import {quoteTemplateReducer} from './slice'

/** Runs the reducer and its saga against a back end that answers each path from `replies`. */
function startTemplates(replies: Record<string, object | null>) {
  const seen: string[] = []
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    quoteTemplate: quoteTemplateReducer,
    seen: (state: null = null, action: Action) => {
      seen.push(action.type)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(quoteTemplateSaga)
  fakeHttp.requests = []
  fakeHttp.reply = ({method, url}): ScriptedReply | null => {
    const reply = replies[`${method} ${new URL(url).pathname}`]
    return reply === null ? null : {json: {success: true, ...reply}}
  }
  const send = async (action: Action) => {
    store.dispatch(action)
    await new Promise(resolve => setTimeout(resolve, 10))
    return store.getState().quoteTemplate
  }
  return {send, seen}
}
const refusal = {success: false, errorCode: '00023', errorMessage: 'No'}

test('saving the open template shows the saved version; saving a new one leaves the open one as it is', async () => {
  const {send} = startTemplates({
    'GET /api/quotetemplate/a%2Fb': {data: {id: 'a/b', name: 'old'}},
    'POST /api/quotetemplate': {data: {id: 'a/b', name: 'saved'}},
  })
  await send(fetchQuoteTemplateDetail('a/b'))
  expect(await send(updateQuoteTemplateDetail({name: 'new'}))).toMatchObject({
    quoteTemplateDetail: {name: 'old'},
    updatedTemplateDetail: true,
  })
  expect(await send(updateQuoteTemplateDetail({id: 'a/b', name: 'typed'}))).toMatchObject({
    quoteTemplateDetail: {name: 'saved'},
    updatedTemplateDetail: true,
    updatingTemplateDetail: false,
  })
})

test('if the reply for a new template is lost, the retry updates it instead of adding another one', async () => {
  const lost: Record<string, object | null> = {'POST /api/quotetemplate': null}
  const {send} = startTemplates(lost)
  await send(updateQuoteTemplateDetail({name: 'moves', comment: 'two rooms', price: 1200}))
  const sentBodies = () =>
    fakeHttp.requests.filter(({method}) => method === 'POST').map(({body}) => JSON.parse(String(body)) as object)

  // As long as it is unknown whether the template was saved, nothing is sent.
  lost['GET /api/quotetemplate'] = null
  expect(await send(updateQuoteTemplateDetail({name: 'moves', comment: 'two rooms', price: 1500}))).toMatchObject({
    updatedTemplateDetail: false,
  })
  expect(sentBodies()).toHaveLength(1)

  lost['GET /api/quotetemplate'] = {data: [{id: 'T7', name: 'moves', comment: 'two rooms', price: 1200}]}
  lost['POST /api/quotetemplate'] = {}
  expect(await send(updateQuoteTemplateDetail({name: 'moves', comment: 'two rooms', price: 1500}))).toMatchObject({
    updatedTemplateDetail: true,
  })
  expect(sentBodies().at(-1)).toEqual({id: 'T7', name: 'moves', comment: 'two rooms', price: 1500})
})

test('a late reply does not open its template, and deleting one that is already gone succeeds', async () => {
  const {send} = startTemplates({
    'POST /api/quotetemplate': {data: {id: 'T1', name: 'late'}},
    'POST /api/quotetemplate/delete': refusal,
    'GET /api/quotetemplate': {data: [{id: 'T2'}]},
  })
  expect(await send(updateQuoteTemplateDetail({id: 'T1', name: 'typed'}))).toMatchObject({quoteTemplateDetail: {}})
  expect(await send(deleteQuoteTemplate('T1'))).toMatchObject({deletedTemplate: true, deleteTemplatelError: {}})
})

test('a failed save or delete opens no error dialog, but a failed list does', async () => {
  const {send, seen} = startTemplates({
    'POST /api/quotetemplate': refusal,
    'POST /api/quotetemplate/delete': refusal,
    'GET /api/quotetemplate': refusal,
  })
  expect(await send(updateQuoteTemplateDetail({name: 'new'}))).toMatchObject({
    updatedTemplateDetail: false,
    updateTemplateDetailError: {errorMessage: 'No'},
  })
  expect(await send(deleteQuoteTemplate('a'))).toMatchObject({
    deletedTemplate: false,
    deleteTemplatelError: {errorMessage: 'No'},
  })
  expect(seen).not.toContain('TRIGGER_MODAL_ERROR')
  await send(fetchQuoteTemplates())
  expect(seen).toContain('TRIGGER_MODAL_ERROR')
})

test('categories are offered only if both requests succeed, and are cleared on sign-out', async () => {
  const taxonomy = {
    data: [{subVertical: 'A', label: 'A', occupations: [{occupation: 'O', label: 'O', categories: {C: 'c'}}]}],
  }
  const own = {data: [{categoryId: 'C', categoryLabel: 'mine'}]}
  const replies: Record<string, object | null> = {
    'GET /api/category/subverticals': taxonomy,
    'GET /api/profile/category': null,
  }
  const {send} = startTemplates(replies)
  expect((await send(fetchProfileCategory())).quoteTemplateCategories).toEqual({})
  replies['GET /api/profile/category'] = own
  expect(Object.keys((await send(fetchProfileCategory())).quoteTemplateCategories)).toEqual(['A'])
  expect((await send({type: SIGNOUT.REQUEST})).quoteTemplateCategories).toEqual({})
})

test('a template passes through the form unchanged, except for values that are no longer offered', () => {
  const kept = {id: 1, name: '搬屋', categories: ['HMRE'], comment: '你好', owner: 'pro', attachments: ['a']}
  const clean = (record: object) => JSON.parse(JSON.stringify(record)) as object
  // The form selects its first price type if the template has none.
  const throughForm = (template: object) => clean(templateOf({priceType: 'FIXED', ...clean(valuesOf(template))}))
  const range = {...kept, priceType: 'RANGE', minPrice: 10.5, maxPrice: 20, priceUnit: 'OTHER', priceInfo: '每部'}
  expect(throughForm(range)).toEqual(range)
  expect(
    throughForm({...kept, priceType: 'HOURLY', price: 450, priceUnit: 'DAY', priceInfo: 'x', attachment: 'y'}),
  ).toEqual({
    ...kept,
    priceType: 'FIXED',
    price: 450,
    priceUnit: 'DAY',
  })
  expect(throughForm({name: 'x'})).toEqual({name: 'x', priceType: 'FIXED', attachments: []})
})

test('a failed first load counts as failed, not empty; saves and deletes show even if a reload fails', async () => {
  const replies: Record<string, object | null> = {'GET /api/quotetemplate': refusal}
  const {send} = startTemplates(replies)
  expect(await send(fetchQuoteTemplates())).toMatchObject({quoteTemplatesStatus: 'failed', quoteTemplateList: []})
  replies['GET /api/quotetemplate'] = {
    data: [
      {id: 'A', name: '搬屋'},
      {id: 'B', name: '補習'},
    ],
  }
  await send(fetchQuoteTemplates())
  replies['GET /api/quotetemplate'] = refusal
  replies['POST /api/quotetemplate'] = {}
  replies['POST /api/quotetemplate/delete'] = {}
  await send(updateQuoteTemplateDetail({id: 'A', name: '搬屋套餐'}))
  await send(deleteQuoteTemplate('B'))
  expect(await send(fetchQuoteTemplates())).toMatchObject({
    quoteTemplatesStatus: 'loaded',
    quoteTemplateList: [{id: 'A', name: '搬屋套餐'}],
  })
})
