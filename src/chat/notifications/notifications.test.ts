import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {
  FETCH_SUPPLIER_NOTIFICATION_CONFIG,
  UPDATE_SUPPLIER_NOTIFICATION_CONFIG,
  FETCH_TEMP_TOKEN,
  fetchNotificationStatus,
  fetchSupplierNotificationConfig,
  logout,
  navigationService,
  updateLocalSupplierNotificationConfig,
  updateNotificatoinStatus,
  updateSupplierNotificationConfig,
} from '@/core'
import type {Action} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {fakeLinks} from '@/platform/links/fake'
import {openNotification} from './actions'
import type {NotificationItem} from './requests'
import {notificationSaga} from './saga'
import {notificationReducer} from './slice'

jest.mock('@/buildSettings', () => ({
  ...jest.requireActual<object>('@/buildSettings'),
  CURRENT_ENV: 'release',
  MAKER_WEB_ORIGINS: ['https://maker.example'],
}))

const settle = () => new Promise(resolve => setTimeout(resolve, 5))

/** Runs the reducer and the saga. Each reply of the back end waits until the test calls `answer`. */
function start() {
  const seen: Action[] = []
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({isAuthenticated: true, user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    notification: notificationReducer,
    seen: (state: null = null, action: Action) => {
      seen.push(action)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(notificationSaga)

  const waiting: ((reply: ScriptedReply) => void)[] = []
  fakeHttp.requests = []
  fakeHttp.reply = () => new Promise(resolve => void waiting.push(resolve))
  const answer = async (json: object) => {
    await settle()
    waiting.shift()?.({json: {success: true, ...json}})
    await settle()
  }
  const sent = () => fakeHttp.requests.map(({body}) => JSON.parse(String(body)) as unknown)
  const state = () => store.getState().notification
  return {dispatch: store.dispatch, state, status: () => state().status, answer, sent, seen}
}

test('one unread count can be changed without the others, and fetched counts replace all old ones', async () => {
  const app = start()
  app.dispatch(fetchNotificationStatus())
  await app.answer({data: {unreadChatMessages: 7, unreadInsiteMessages: 2}})
  app.dispatch(updateNotificatoinStatus({unreadInsiteMessages: 1}))
  expect(app.status()).toEqual({unreadChatMessages: 7, unreadInsiteMessages: 1})

  app.dispatch(fetchNotificationStatus())
  await app.answer({data: {unreadChatMessages: 1}})
  expect(app.status()).toEqual({unreadChatMessages: 1})
})

test('changed settings are saved one by one, even after a refusal, until the pro signs out', async () => {
  const app = start()
  for (const step of [1, 2, 3, 4]) app.dispatch(updateSupplierNotificationConfig({step}))
  await settle()
  expect(app.sent()).toEqual([{step: 1}])
  await app.answer({success: false, errorMessage: 'No'})
  expect(app.seen.at(-1)).toMatchObject({type: 'TRIGGER_MODAL_ERROR', error: {errorMessage: 'No'}})
  expect(app.sent()).toEqual([{step: 1}, {step: 2}])

  app.dispatch(logout())
  await app.answer({})
  expect(app.sent()).toHaveLength(2)
})

test('a switch that could not be saved is reset, unless a later save includes it', async () => {
  const app = start()
  const config = () => app.state().supplierNotificationConfig
  const flip = (data: Record<string, boolean>) => {
    app.dispatch(updateLocalSupplierNotificationConfig(data))
    app.dispatch(updateSupplierNotificationConfig(data))
  }
  app.dispatch(fetchSupplierNotificationConfig())
  await app.answer({data: {a: false, b: false}})
  flip({a: true, b: false})
  flip({a: true, b: true})
  await app.answer({success: false, errorMessage: 'No'})
  expect(config()).toEqual({a: true, b: true})
  await app.answer({})
  flip({a: false, b: true})
  await app.answer({success: false, errorMessage: 'No'})
  expect(config()).toEqual({a: true, b: true})
})

const isOff = {newReqEmail: false}
const staleReply: Action = {
  type: FETCH_SUPPLIER_NOTIFICATION_CONFIG.SUCCESS,
  result: {success: true, data: {newReqEmail: true}},
}

test.each<[string, Action[]]>([
  ['changed', [fetchSupplierNotificationConfig(), updateLocalSupplierNotificationConfig(isOff)]],
  [
    'saved',
    [
      updateLocalSupplierNotificationConfig(isOff),
      updateSupplierNotificationConfig(isOff),
      fetchSupplierNotificationConfig(),
      {type: UPDATE_SUPPLIER_NOTIFICATION_CONFIG.SUCCESS, data: isOff},
    ],
  ],
])('a switch that is %s while the settings are re-fetched keeps its new value', (_case, steps) => {
  const last = [...steps, staleReply].reduce(notificationReducer, notificationReducer(undefined, {type: ''}))
  expect(last.supplierNotificationConfig).toEqual({newReqEmail: false})
})

describe('opening a notification', () => {
  const goBack: unknown = expect.any(Function)
  let navigate: jest.SpyInstance
  beforeEach(() => {
    fakeLinks.opened = []
    navigate = jest.spyOn(navigationService, 'navigate').mockImplementation(() => {})
  })
  afterEach(() => navigate.mockRestore())

  const open = async (own: Partial<NotificationItem>) => {
    const app = start()
    app.dispatch(openNotification({id: 7, type: 'ANN', subject: '', viewed: true, created: '', ...own}))
    await settle()
    return app
  }
  const destinations = () => navigate.mock.calls.map(([to]) => to as unknown)

  test.each([
    [{}, {routeName: 'NotificationDetail', params: {notificationId: 7, goBack}}],
    [
      {type: 'DTS', dealTransId: 'D1'},
      {routeName: 'DealTransDetail', params: {id: 'D1', goBack}},
    ],
    [{targetUrl: 'jobs/R1/Q1'}, {routeName: 'RequestDetail', params: {requestId: 'R1', quoteId: 'Q1', goBack}}],
  ])('with %j leads to its screen', async (notification, destination) => {
    await open(notification)
    expect(destinations()).toEqual([destination])
  })

  test('opens other websites outside the app, without requesting a token', async () => {
    const address = 'https://other.example/?next=https://maker.example/'
    await open({targetUrl: address})
    expect(fakeLinks.opened).toEqual([address])
    expect(destinations()).toEqual([])
    expect(fakeHttp.requests).toEqual([])
  })

  test.each([
    {type: ''},
    {targetUrl: 'presents/1'},
    {targetUrl: 'vakopro://jobs'},
    {targetUrl: 'http://other.example'},
  ])('with %j leads nowhere and shows an error', async notification => {
    const app = await open(notification)
    expect(app.seen.at(-1)).toMatchObject({type: 'TRIGGER_MODAL_ERROR'})
    expect([...destinations(), ...fakeLinks.opened]).toEqual([])
  })

  test('opens our own web pages with a new token, or not at all if there is none', async () => {
    const app = await open({targetUrl: 'https://maker.example/zh-hk/pass?a=1&tnftoken=old'})
    expect(app.seen.at(-1)).toMatchObject({type: FETCH_TEMP_TOKEN.REQUEST})
    expect(destinations()).toEqual([])
    app.dispatch({type: FETCH_TEMP_TOKEN.SUCCESS, result: {data: 'new'}} as Action)
    await settle()
    expect(destinations()).toEqual([
      {routeName: 'WebView', params: {uri: 'https://maker.example/zh-hk/pass?a=1&tnftoken=new', goBack}},
    ])

    const other = await open({targetUrl: 'https://maker.example/'})
    other.dispatch({type: FETCH_TEMP_TOKEN.FAILURE})
    other.dispatch({type: FETCH_TEMP_TOKEN.SUCCESS, result: {data: 'late'}} as Action)
    await settle()
    expect(destinations()).toHaveLength(1)
  })
})
