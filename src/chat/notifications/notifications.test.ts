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

/** The slice and its worker; the back end's replies wait until the test lets them go. */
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

test('new counts replace the old ones, and what is read leaves them at once', async () => {
  const app = start()
  app.dispatch(fetchNotificationStatus())
  await app.answer({data: {unreadChatMessages: 7, unreadInsiteMessages: 2}})
  app.dispatch(updateNotificatoinStatus({unreadInsiteMessages: 1}))
  expect(app.status()).toEqual({unreadChatMessages: 7, unreadInsiteMessages: 1})

  app.dispatch(fetchNotificationStatus())
  await app.answer({data: {unreadChatMessages: 1}})
  expect(app.status()).toEqual({unreadChatMessages: 1})
})

test('each switch is saved in its turn, also after a refused one, until the pro leaves', async () => {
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

test('a switch that could not be saved goes back, unless a later save holds it', async () => {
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
const beforeTheMove: Action = {
  type: FETCH_SUPPLIER_NOTIFICATION_CONFIG.SUCCESS,
  result: {success: true, data: {newReqEmail: true}},
}

test.each<[string, Action[]]>([
  ['moves', [fetchSupplierNotificationConfig(), updateLocalSupplierNotificationConfig(isOff)]],
  [
    'is saved',
    [
      updateLocalSupplierNotificationConfig(isOff),
      updateSupplierNotificationConfig(isOff),
      fetchSupplierNotificationConfig(),
      {type: UPDATE_SUPPLIER_NOTIFICATION_CONFIG.SUCCESS, data: isOff},
    ],
  ],
])('a switch that %s while the settings are fetched again keeps its place', (_case, steps) => {
  const last = [...steps, beforeTheMove].reduce(notificationReducer, notificationReducer(undefined, {type: ''}))
  expect(last.supplierNotificationConfig).toEqual({newReqEmail: false})
})

describe('a notification leads', () => {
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
  ])('%j to its screen', async (notification, destination) => {
    await open(notification)
    expect(destinations()).toEqual([destination])
  })

  test('out of the app for pages of others, and asks no token for them', async () => {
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
  ])('%j nowhere, and says so', async notification => {
    const app = await open(notification)
    expect(app.seen.at(-1)).toMatchObject({type: 'TRIGGER_MODAL_ERROR'})
    expect([...destinations(), ...fakeLinks.opened]).toEqual([])
  })

  test("to the maker's pages with a token of its own, or not at all", async () => {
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
