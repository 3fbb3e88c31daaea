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

test('a successful request hides its overlay before it tells the outcome', async () => {
  const {types, actions} = await run(signedInStore(), () => fetchSimple(LEADS, 'get', '/api/leads', {}, true))
  expect(types).toEqual(['APP_LOADING', 'APP_LOADING_COMPLETE', LEADS.SUCCESS])
  expect(actions.at(-1)?.result).toEqual({success: true, data: [1]})
})

test.each([
  ['that tells its failures', () => sagaFetch('get', '/api/leads', {}, LEADS, true)],
  ['whose worker keeps them to itself', () => sagaFetch('get', '/api/leads')],
  ['that only notes them', () => fetchEntity(LEADS, 'get', '/api/leads')],
])('a session found ended by a request %s is ended here too, and told once', async (_which, ask) => {
  fakeHttp.reply = () => ({json: ended})
  const store = signedInStore()
  await run(store, ask)
  expect(store.getState().auth).toMatchObject({isAuthenticated: false, user: {}})
  expect(store.getState().error).toMatchObject({showError: true, notices: [{error: ended}]})
})

test('manual requests hand back the outcome and change nothing', async () => {
  fakeHttp.reply = () => ({json: ended})
  const {result, types} = await run(signedInStore(), () => fetchManually('get', '/api/leads'))
  expect(result).toEqual({error: ended})
  expect(types).toEqual([])
})

test('a given token serves only while the store holds none, and never as a parameter', async () => {
  const request = () => fetchManually('post', '/api/user/loginstatus/', {nftoken: 'KEPT'})
  await run(createTestStore(), request)
  await run(signedInStore(), request)
  expect(fakeHttp.requests.map(({headers}) => headers?.['X-QV-Token'])).toEqual(['KEPT', 'T1'])
  expect(fakeHttp.requests[0]?.url).not.toContain('nftoken')
})

test("the content service gets the person's language and no token", async () => {
  const options = {params: {locale: 'en', contentName: 'x'}}
  const {result} = await run(signedInStore(), () => fetchCMS(undefined, 'get', '/content', options))
  expect(result).toEqual({response: {success: true, data: [1]}})
  expect(fakeHttp.requests[0]?.url).toContain('locale=zh-hk')
  expect(fakeHttp.requests[0]?.headers).not.toHaveProperty('X-QV-Token')
})

test('whoever signs out leaves no worker waiting for a reply that never comes', async () => {
  fakeHttp.reply = () => new Promise(() => {})
  const store = signedInStore()
  const asked = run(store, () => fetchSimple(LEADS, 'get', '/api/leads'))
  store.dispatch({type: SIGNOUT.REQUEST})
  expect((await asked).types).toEqual([SIGNOUT.REQUEST, LEADS.FAILURE, 'TRIGGER_MODAL_ERROR'])
  expect(store.getState().error.showError).toBe(false)
})

test('a request that went out for nobody ends no session, whatever it is told', async () => {
  fakeHttp.reply = () => ({json: ended})
  const {types} = await run(createTestStore(), () => fetchSimple(LEADS, 'get', '/api/leads'))
  expect(types).not.toContain(VALIDATE_TOKEN.FAILURE)
})

test.each([
  ['for a session that has ended', signedInStore],
  ["for nobody's session", () => createTestStore()],
])("a request %s ends nobody else's", async (_whose, open) => {
  const store = open()
  let answer = () => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = () => resolve({json: ended})
    })
  const asked = run(store, () => fetchSimple(LEADS, 'get', '/api/leads'))
  await new Promise(resolve => setTimeout(resolve))
  store.dispatch({type: SIGNOUT.REQUEST})
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: {userId: '202406B', nftoken: 'T2'}}})
  answer()
  await asked
  expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: {nftoken: 'T2'}})
  expect(store.getState().error.showError).toBe(false)
  // Whoever waits for it goes on.
  expect(store.actions).toContainEqual({type: LEADS.FAILURE})
})
