import type {SagaIterator} from 'redux-saga'
import {fakeHttp} from '@/platform/http/fake'
import {createRequestTypes} from '../actions/requestTypes'
import {SIGNIN, SIGNOUT, VALIDATE_TOKEN} from '../session/actions'
import {createTestStore} from '../testStore'
import {fetchCMS, fetchEntity, fetchManually, fetchSimple, sagaFetch} from './helpers'

const LEADS = createRequestTypes('LEADS')
const user = {userId: '202405A', nftoken: 'T1'}
const ended = {success: false, errorCode: '00000', errorMessage: '請重新登入'}

function signedInStore() {
  const store = createTestStore()
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: user}})
  store.actions.length = 0
  return store
}

async function run(store: ReturnType<typeof createTestStore>, helper: () => SagaIterator<unknown>) {
  const result: unknown = await store.run(helper).toPromise()
  return {result, types: store.actions.map(({type}) => type), actions: store.actions}
}

beforeEach(() => {
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true, data: [1]}})
})

test('a successful request hides its loading overlay before it dispatches the outcome', async () => {
  const {types, actions} = await run(signedInStore(), () => fetchSimple(LEADS, 'get', '/api/leads', {}, true))
  expect(types).toEqual(['APP_LOADING', 'APP_LOADING_COMPLETE', LEADS.SUCCESS])
  expect(actions.at(-1)?.result).toEqual({success: true, data: [1]})
})

test.each([
  ['that shows its errors', () => sagaFetch('get', '/api/leads', {}, LEADS, true)],
  ['that leaves errors to its caller', () => sagaFetch('get', '/api/leads')],
  ['that only dispatches its errors', () => fetchEntity(LEADS, 'get', '/api/leads')],
])('an ended session signs the pro out and is reported once, even by a request %s', async (_which, request) => {
  fakeHttp.reply = () => ({json: ended})
  const store = signedInStore()
  await run(store, request)
  expect(store.getState().auth).toMatchObject({isAuthenticated: false, user: {}})
  expect(store.getState().error).toMatchObject({showError: true, notices: [{error: ended}]})
})

test('`fetchManually` returns the outcome and dispatches nothing', async () => {
  fakeHttp.reply = () => ({json: ended})
  const {result, types} = await run(signedInStore(), () => fetchManually('get', '/api/leads'))
  expect(result).toMatchObject({error: ended})
  expect(types).toEqual([])
})

test('a token in the options is used only if the store has none, and never sent as a parameter', async () => {
  const request = () => fetchManually('post', '/api/user/loginstatus/', {nftoken: 'KEPT'})
  await run(createTestStore(), request)
  await run(signedInStore(), request)
  expect(fakeHttp.requests.map(({headers}) => headers?.['X-QV-Token'])).toEqual(['KEPT', 'T1'])
  expect(fakeHttp.requests[0]?.url).not.toContain('nftoken')
})

test("a request to the content service carries the user's language but no token", async () => {
  const options = {params: {locale: 'en', contentName: 'x'}}
  const {result} = await run(signedInStore(), () => fetchCMS(undefined, 'get', '/content', options))
  expect(result).toEqual({response: {success: true, data: [1]}})
  expect(fakeHttp.requests[0]?.url).toContain('locale=zh-hk')
  expect(fakeHttp.requests[0]?.headers).not.toHaveProperty('X-QV-Token')
})

test('signing out ends the wait for a reply, without an error dialog', async () => {
  fakeHttp.reply = () => new Promise(() => {})
  const store = signedInStore()
  const running = run(store, () => fetchSimple(LEADS, 'get', '/api/leads'))
  store.dispatch({type: SIGNOUT.REQUEST})
  expect((await running).types).toEqual([SIGNOUT.REQUEST, LEADS.FAILURE, 'TRIGGER_MODAL_ERROR'])
  expect(store.getState().error.showError).toBe(false)
})

test('a request sent while signed out never ends a session', async () => {
  fakeHttp.reply = () => ({json: ended})
  const {types} = await run(createTestStore(), () => fetchSimple(LEADS, 'get', '/api/leads'))
  expect(types).not.toContain(VALIDATE_TOKEN.FAILURE)
})

test.each([
  ['in an earlier session', signedInStore],
  ['while signed out', () => createTestStore()],
])('a request sent %s does not end the session of the next user', async (_whose, open) => {
  const store = open()
  let answer = () => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = () => resolve({json: ended})
    })
  const running = run(store, () => fetchSimple(LEADS, 'get', '/api/leads'))
  await new Promise(resolve => setTimeout(resolve))
  store.dispatch({type: SIGNOUT.REQUEST})
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: {userId: '202406B', nftoken: 'T2'}}})
  answer()
  await running
  expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: {nftoken: 'T2'}})
  expect(store.getState().error.showError).toBe(false)
  // Sagas that wait for this request can continue.
  expect(store.actions).toContainEqual({type: LEADS.FAILURE})
})
