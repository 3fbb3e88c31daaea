import {setupInitialLocale} from '@/intl'
import {fakeAppState} from '@/platform/app-state/fake'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {fakeStorage} from '@/platform/storage/fake'
import {isPastEntrance, navigationService, navReset} from '../core/navigation/service'
import {VALIDATE_TOKEN} from '../core/session/actions'
import {store} from './store'
import {appRefreshWithLink, cleanAppUpdateWarning, initialSetup} from '../core/shell/actions'

jest.mock('@/buildSettings', () => ({...jest.requireActual<object>('@/buildSettings'), CURRENT_ENV: 'release'}))
jest.mock('../core/navigation/service', () => ({
  ...jest.requireActual<object>('../core/navigation/service'),
  untilNavigationReady: async () => {},
  isPastEntrance: jest.fn(() => false),
  navReset: jest.fn(),
  navigationService: {navigate: jest.fn(), getRootState: () => undefined},
}))

const pro = {
  userId: '20240500001',
  nftoken: 'T',
  email: 'pro@example.com',
  phone: '91234567',
  phoneVerified: true,
  hasSupplierInfo: true,
}
const never = new Promise<null>(() => {})

type Replies = Record<string, ScriptedReply | null | Promise<null>>

function answerWith(replies: Replies = {}) {
  const known: Replies = {
    '/api/ip2c': {json: {success: true, data: 'HK'}},
    '/prismic/common/staticContent/zh-hk': {json: {success: true, data: {android_version: '3.0.0'}}},
    '/api/user/loginstatus/': {json: {success: true, data: pro}},
    '/api/events': never,
    ...replies,
  }
  fakeHttp.reply = ({url}) => known[new URL(url).pathname] ?? (
    new URL(url).pathname in known ? null : {json: {success: true, data: []}}
  )
}

const asked = () => fakeHttp.requests.map(({url}) => new URL(url).pathname)
const shown = () => jest.mocked(navReset).mock.calls.map(([to]) => to.routes?.map(({name}) => name))

async function settle(ms = 0) {
  await jest.advanceTimersByTimeAsync(ms)
}

beforeEach(async () => {
  jest.useFakeTimers()
  fakeStorage.kept.clear()
  fakeStorage.secrets.clear()
  fakeHttp.requests.length = 0
  jest.mocked(navReset).mockClear()
  jest.mocked(navigationService.navigate).mockClear()
  answerWith()
  await settle()
})

it('leads a newcomer to the choice of region and language, without asking for a session', async () => {
  store.dispatch(initialSetup())
  await settle()
  expect(shown()).toEqual([['LanguageSelect']])
  expect(asked()).toEqual(expect.arrayContaining(['/api/ip2c', '/api/countrylist', '/api/district']))
  expect(asked()).not.toContain('/api/user/loginstatus/')
  expect(store.getState().app).toMatchObject({firstLoad: false, setupInitialized: true})
})

it('opens the link of a start above the home tabs once the kept session holds', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  fakeStorage.kept.set('locale', 'zh-Hant-TW')
  store.dispatch(initialSetup('vakopro://buyCredit'))
  await settle()
  expect(shown()).toEqual([['Supplier', 'BuyCredit']])
  expect(fakeStorage.kept.get('locale')).toBe('zh-tw')

  // From now on a link in the foreground needs nobody's answer.
  fakeHttp.requests.length = 0
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  store.dispatch(appRefreshWithLink('vakopro://safepay/requests/6', true))
  await settle()
  expect(jest.mocked(navigationService.navigate).mock.calls).toEqual([[{routeName: 'SupplierRequestView', params: {reqId: '5'}}]])
  expect(asked()).not.toContain('/api/user/loginstatus/')
})

it('says why a kept session ended, over the language screen', async () => {
  fakeStorage.secrets.set('nftoken', 'old')
  answerWith({'/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請重新登入'}}})
  store.dispatch(initialSetup())
  await settle(300)
  expect(shown()).toEqual([['LanguageSelect']])
  expect(store.getState().error).toMatchObject({showError: true, error: {errorMessage: '請重新登入'}})
  expect(fakeStorage.secrets.has('nftoken')).toBe(false)
})

const withoutLine = {'/prismic/common/staticContent/zh-hk': null}

it('keeps the session when there is no line, says so, and opens the link once there is one', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  answerWith(withoutLine)
  store.dispatch(initialSetup('vakopro://buyCredit'))
  await settle()
  expect(shown()).toEqual([['LanguageSelect']])
  expect(store.getState().error.showError).toBe(true)
  expect(asked()).not.toContain('/api/user/loginstatus/')
  expect(fakeStorage.secrets.get('nftoken')).toBe('T')

  answerWith()
  store.dispatch(initialSetup())
  await settle()
  expect(shown()).toEqual([['LanguageSelect'], ['Supplier', 'BuyCredit']])
})

it('lets a pro whom a bad line put on the language screen go on without signing in again', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  answerWith(withoutLine)
  store.dispatch(initialSetup())
  await settle()
  answerWith()
  store.dispatch(setupInitialLocale('zh-hk', 'HK'))
  await settle()
  expect(shown()).toEqual([['LanguageSelect'], ['Supplier']])
  expect(store.getState().app.loading).toBe(false)
})

it.each([
  ['', {}],
  [' for a moment only', withoutLine],
])('takes nobody away from their work when the line comes back%s', async (_how, replies) => {
  const newcomer = {...pro, firstTimeLogin: true}
  store.dispatch({type: VALIDATE_TOKEN.SUCCESS, result: {success: true, data: newcomer}})
  jest.mocked(isPastEntrance).mockReturnValue(true)
  answerWith({'/api/user/loginstatus/': {json: {success: true, data: newcomer}}, ...replies})
  store.dispatch(initialSetup())
  await settle()
  expect(shown()).toEqual([])
  jest.mocked(isPastEntrance).mockReturnValue(false)
})

it('opens a link that comes during a start, and not the first screen over it', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  store.dispatch(initialSetup())
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  await settle()
  expect(shown()).toEqual([['Supplier', 'SupplierRequestView']])
  expect(navigationService.navigate).not.toHaveBeenCalled()
})

it('stops a version that is too old by its numbers, also after a visit to the store', async () => {
  answerWith({'/prismic/common/staticContent/zh-hk': {json: {success: true, data: {android_version: '3.10.0'}}}})
  store.dispatch(initialSetup())
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
  expect(shown()).toEqual([])

  store.dispatch(cleanAppUpdateWarning())
  fakeAppState.become('background')
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(false)
  fakeAppState.become('active')
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
})
