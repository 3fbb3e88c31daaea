import {combineReducers, legacy_createStore as createStore, applyMiddleware} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {acceptPendingActions, getUserPendingActions, SIGNOUT} from '@/core'
import type {Action} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {
  FETCH_QUOTE_INVITATION,
  getQuoteInvitation,
  getRequestDetail,
  refetchQuoteInvitation,
  skipRequest,
} from './actions'
import {quoteInvitationSaga, requestSaga, userActionSaga} from './saga'
import {quoteInvitationReducer, requestDetailReducer, userActionReducer} from './slice'

/** Runs the reducers and sagas against a scripted back end. Each request waits until the test calls `answer`. */
function startLeads() {
  const seen: Action[] = []
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    supplier: combineReducers({quoteInvitation: quoteInvitationReducer}),
    proposals: userActionReducer,
    request: requestDetailReducer,
    seen: (state: null = null, action: Action) => {
      seen.push(action)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  for (const worker of [quoteInvitationSaga, userActionSaga, requestSaga]) saga.run(worker)

  const waiting: ((reply: ScriptedReply) => void)[] = []
  fakeHttp.requests.length = 0
  fakeHttp.reply = () => new Promise(resolve => void waiting.push(resolve))
  const answer = async (json: object) => {
    await settle()
    waiting.shift()?.({json: {success: true, ...json}})
    await settle()
  }
  const sent = () =>
    fakeHttp.requests.map(({method, url, body}) => `${method} ${new URL(url).pathname} ${body ?? ''}`.trim())
  return {dispatch: store.dispatch, state: store.getState, answer, sent, seen}
}

const settle = () => new Promise(resolve => setTimeout(resolve, 5))
const leads = (...ids: string[]) => ids.map(reqId => ({reqId, status: 'WAIT_QUOTED'}))
const listOf = (app: ReturnType<typeof startLeads>) => app.state().supplier.quoteInvitation
const idsOf = (app: ReturnType<typeof startLeads>) => listOf(app).list.map(({reqId}) => reqId)
const refusal = {success: false, errorCode: '00001', errorMessage: 'No'}

test('later pages are appended without duplicates, and a new first page replaces the list', async () => {
  const app = startLeads()
  const load = async (offset: number, page: object) => {
    app.dispatch(getQuoteInvitation(offset))
    await app.answer(page)
  }
  await load(0, {data: leads('a', 'b'), totalCount: 4, offset: 0})
  // Meanwhile a new lead has appeared at the top of the list.
  await load(2, {data: leads('b', 'c'), totalCount: 5, offset: 2})
  expect(idsOf(app)).toEqual(['a', 'b', 'c'])

  const before = listOf(app).list
  await load(3, {data: leads('c'), totalCount: 5, offset: 3})
  // The same array: a new one would make the list request the next page again at once.
  expect(listOf(app).list).toBe(before)

  await load(3, {data: leads('z'), totalCount: 1})
  expect(idsOf(app)).toEqual(['z'])
})

test('a failed page keeps the leads and opens the error dialog', async () => {
  const app = startLeads()
  app.dispatch(getQuoteInvitation(0))
  await app.answer({data: leads('a'), totalCount: 1, notices: [{id: '1'}]})
  app.dispatch(getQuoteInvitation(0, true))
  await app.answer(refusal)
  expect(listOf(app)).toMatchObject({list: leads('a'), totalCount: 1, notices: [], loading: false})
  expect(app.seen.at(-1)).toMatchObject({type: 'TRIGGER_MODAL_ERROR', error: refusal})
})

test('list requests are ignored while one is in flight, but skips are queued and sent one by one', async () => {
  const app = startLeads()
  app.dispatch(getQuoteInvitation(0))
  app.dispatch(getQuoteInvitation(0))
  await app.answer({data: leads('a', 'b', 'c'), totalCount: 3})
  app.dispatch(skipRequest('a'))
  app.dispatch(skipRequest('b'))
  await settle()
  expect(app.sent()).toEqual(['GET /api/quoteinvitationlist', 'POST /api/passquoteinvitation {"reqId":"a"}'])
  await app.answer(refusal)
  // The back end still lists "a", so it has not been skipped.
  await app.answer({data: leads('x', 'a', 'b')})
  await app.answer({})
  expect(app.sent().at(-1)).toBe('POST /api/passquoteinvitation {"reqId":"b"}')
  expect(idsOf(app)).toEqual(['a', 'c'])
})

test('a lead is skipped only once, and is also removed if the back end no longer lists it', async () => {
  const app = startLeads()
  app.dispatch(getQuoteInvitation(0))
  await app.answer({data: leads('a', 'b'), totalCount: 2})
  app.dispatch(skipRequest('a'))
  app.dispatch(skipRequest('a'))
  app.dispatch(skipRequest('b'))
  await app.answer({})
  await app.answer(refusal)
  // The back end no longer lists "b".
  await app.answer({data: leads('c')})
  expect(app.sent().filter(call => call.startsWith('POST'))).toEqual(
    ['a', 'b'].map(reqId => `POST /api/passquoteinvitation {"reqId":"${reqId}"}`),
  )
  expect(listOf(app)).toMatchObject({list: [], loading: false})
  expect(app.seen.some(({type}) => type === 'TRIGGER_MODAL_ERROR')).toBe(false)
})

test('returning to the list re-fetches its first page, keeps the rest, and fails silently', async () => {
  const app = startLeads()
  app.dispatch(getQuoteInvitation(0))
  await app.answer({data: leads('a', 'b'), totalCount: 3})
  app.dispatch(getQuoteInvitation(2))
  await app.answer({data: leads('c'), totalCount: 3, offset: 2})
  app.dispatch(refetchQuoteInvitation())
  await app.answer({data: leads('x', 'a'), totalCount: 4, offset: 0})
  expect(idsOf(app)).toEqual(['x', 'a', 'b', 'c'])

  const dialogs = () => app.seen.filter(({type}) => type === 'TRIGGER_MODAL_ERROR').length
  app.dispatch(refetchQuoteInvitation())
  await app.answer(refusal)
  expect(idsOf(app)).toEqual(['x', 'a', 'b', 'c'])
  expect(dialogs()).toBe(0)
  app.dispatch(getQuoteInvitation(0, true))
  await app.answer(refusal)
  expect(dialogs()).toBe(1)
})

test('accepting a proposal leaves only the other ones, and can be repeated after a failure', async () => {
  const app = startLeads()
  app.dispatch(getUserPendingActions())
  await app.answer({data: [{id: 7}, {id: 8}]})
  app.dispatch(acceptPendingActions(7))
  await app.answer(refusal)
  expect(app.state().proposals).toMatchObject({pendingActions: [{id: 7}, {id: 8}], submittingPendingActions: false})

  app.dispatch(acceptPendingActions(7))
  await app.answer({data: [{id: 8}]})
  expect(app.sent().at(-1)).toBe('POST /api/insite/message/7/accept')
  expect(app.state().proposals).toMatchObject({pendingActions: [{id: 8}], submitSuccess: true})
})

test('customers’ requests load one at a time, and a failure leaves the previous one in place', async () => {
  const app = startLeads()
  app.dispatch(getRequestDetail('r1'))
  app.dispatch(getRequestDetail('r2'))
  await app.answer({data: {id: 'r1'}})
  expect(app.sent()).toEqual(['GET /api/projectdetail/r1'])
  app.dispatch(getRequestDetail('r3'))
  await app.answer(refusal)
  expect(app.state().request).toMatchObject({info: {id: 'r1'}, loading: false, error: refusal})
})

test('signing out clears the leads', () => {
  const app = startLeads()
  const fresh = app.state()
  app.dispatch({type: FETCH_QUOTE_INVITATION.SUCCESS, result: {data: leads('a'), totalCount: 9}} as Action)
  app.dispatch({type: SIGNOUT.REQUEST})
  expect(app.state()).toEqual(fresh)
})
