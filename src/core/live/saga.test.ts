import {fakeAppState} from '@/platform/app-state/fake'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {requestAppEvent} from '../actions/appEvent'
import {
  addInSiteEventListener,
  cancelEventPolling,
  initializeEventPolling,
  removeInSiteEventListener,
} from '../actions/liveEvents'
import {connectChat} from '../actions/quoteChat'
import {navigationRef} from '../navigation/service'
import {SIGNIN, SIGNOUT} from '../session/actions'
import {createTestStore, settle} from '../testStore'
import {eventSaga, inSiteEventSaga} from './saga'

const COUNTS = 'FETCH_NOTIFICATION_STATUS_REQUEST'
const HALF_A_MINUTE = 30_000

let store: ReturnType<typeof createTestStore>
/** Replies of the event service, in this order. After the last one it keeps the request open. */
let replies: (ScriptedReply | null)[]

const events = (...list: object[]) => ({json: {success: true, data: {events: list}}})
const newActions = () => store.actions.splice(0).filter(({type}) => type !== 'INITIALIZE_EVENT_POLLING')

beforeEach(() => {
  jest.useFakeTimers()
  fakeHttp.requests = []
  replies = []
  fakeHttp.reply = () => (replies.length > 0 ? (replies.shift() ?? null) : new Promise(() => {}))
  store = createTestStore(inSiteEventSaga)
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: {userId: 'A', nftoken: 'T1'}}})
  store.actions.length = 0
})
afterEach(() => {
  store.stop()
  jest.restoreAllMocks()
  jest.useRealTimers()
})

async function poll(...answers: (ScriptedReply | null)[]) {
  replies = answers
  store.dispatch(initializeEventPolling())
  await settle()
  return newActions()
}

test('each event is dispatched to its feature, and then the unread counts are fetched', async () => {
  const result = await poll(events({type: 'NCM', quoteId: 7, timestamp: 9}, {type: '?'}, {type: 'DEAL_SOLD'}), events())
  expect(result).toEqual([
    {type: 'NEW_CHAT_MESSAGE', quoteId: 7, timestamp: 9},
    {type: 'NEW_DEAL_SOLD'},
    {type: COUNTS},
    {type: COUNTS},
  ])
  // A service that replies at once without events is polled once a second.
  expect(fakeHttp.requests).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1000)
  expect(fakeHttp.requests).toHaveLength(3)
})

test('a polling request that times out is followed by a new one at once', async () => {
  await poll()
  fakeHttp.reply = ({timeoutMs}) => new Promise(resolve => setTimeout(() => resolve(null), timeoutMs))
  store.dispatch(cancelEventPolling())
  await poll()
  await jest.advanceTimersByTimeAsync(3 * 55_000)
  expect(fakeHttp.requests).toHaveLength(5)
})

test('an open chat receives its messages directly, and listeners receive the quote updates', async () => {
  const callback = jest.fn()
  store.dispatch(connectChat(undefined, callback))
  store.dispatch(addInSiteEventListener('QU', event => callback('a', event), 'a'))
  store.dispatch(addInSiteEventListener('QU', event => callback('b', event), 'b'))
  newActions()
  const update = {type: 'QU', quoteId: 3}
  expect(await poll(events({type: 'NCM', quoteId: 7}, update))).toEqual([{type: COUNTS}])
  expect(callback.mock.calls).toEqual([[{type: 'NCM', quoteId: 7}], ['a', update], ['b', update]])

  store.dispatch(cancelEventPolling())
  store.dispatch(removeInSiteEventListener('QU', 'a'))
  store.dispatch(removeInSiteEventListener('QU', 'b'))
  newActions()
  expect(await poll(events(update))).toEqual([{type: 'QUOTE_UDPATE_RECEIVED', quoteId: 3}, {type: COUNTS}])
})

test('polling stops after the third failure in a row; a success resets the count', async () => {
  await poll(null, events({type: '?'}), null, null, null)
  for (const requests of [3, 4, 5]) {
    jest.advanceTimersByTime(HALF_A_MINUTE)
    await settle()
    expect(fakeHttp.requests).toHaveLength(requests)
  }
  expect(store.getState().inSiteEvent.pollingStarted).toBe(false)
  expect(store.getState().error.showError).toBe(false)
  await poll()
  expect(fakeHttp.requests).toHaveLength(6)
})

test('polling pauses after a failure even if the session has ended while the pro completes the account', async () => {
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  jest
    .spyOn(navigationRef, 'getRootState')
    .mockReturnValue({routes: [{name: 'LoginRoute'}]} as unknown as ReturnType<typeof navigationRef.getRootState>)
  const refusal = {json: {success: false, errorCode: '00000'}}
  await poll(refusal, refusal, refusal)
  expect(fakeHttp.requests).toHaveLength(1)
})

test('only one polling request is open, and none in the background or while signed out', async () => {
  await poll()
  await poll()
  expect(fakeHttp.requests).toHaveLength(1)
  store.dispatch(cancelEventPolling())
  expect(fakeHttp.requests[0]?.signal?.aborted).toBe(true)
  fakeAppState.become('background')
  await poll()
  fakeAppState.become('active')
  store.dispatch({type: SIGNOUT.REQUEST})
  await poll()
  expect(fakeHttp.requests).toHaveLength(1)
})

test('events that arrive after a sign-out are ignored', async () => {
  let answer = (_reply: ScriptedReply) => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = resolve
    })
  await poll()
  store.dispatch({type: SIGNOUT.REQUEST})
  newActions()
  answer(events({type: 'DEAL_SOLD'}))
  await settle()
  expect(newActions()).toEqual([])
})

test('an app event is dropped while another one is being sent, and a failure shows no error', async () => {
  const worker = store.run(eventSaga)
  fakeHttp.reply = () => ({json: {success: false}})
  store.dispatch(requestAppEvent('PE', {event: 'Buy Credit Failure'}, true))
  store.dispatch(requestAppEvent('AR', {}, true))
  await settle()
  expect(fakeHttp.requests.map(({body}) => body)).toEqual(['{"code":"PE","data":{"event":"Buy Credit Failure"}}'])
  expect(newActions().map(({type}) => type)).toEqual(['APP_EVENT_REQUEST', 'APP_EVENT_REQUEST', 'APP_EVENT_FAILURE'])
  worker.cancel()
})
