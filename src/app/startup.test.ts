import {setupInitialLocale} from '@/intl'
import {fakeAppState} from '@/platform/app-state/fake'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {fakeStorage} from '@/platform/storage/fake'
import {fakeUpdates} from '@/platform/updates/fake'
import {clearModalError} from '../core/actions/modalError'
import {
  navigationService,
  navReset,
  currentStage,
  untilNavigationReady,
  untilNothingIsOpen,
} from '../core/navigation/service'
import {SIGNIN, VALIDATE_TOKEN} from '../core/session/actions'
import {sessionRestored} from '../core/session/slice'
import {sessionToken} from '../core/session/token'
import {store} from './store'
import {appRefreshWithLink, cleanAppUpdateWarning, initialSetup} from '../core/shell/actions'

jest.mock('@/buildSettings', () => ({...jest.requireActual<object>('@/buildSettings'), CURRENT_ENV: 'release'}))
jest.mock('../core/navigation/service', () => ({
  ...jest.requireActual<object>('../core/navigation/service'),
  untilNavigationReady: jest.fn(async () => {}),
  untilNothingIsOpen: jest.fn(async () => {}),
  currentStage: jest.fn(),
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
const META_PATH = '/prismic/common/staticContent/zh-hk'
const never = new Promise<null>(() => {})

const offline = {}
type Replies = Record<string, ScriptedReply | null | Promise<ScriptedReply | null>>

function answerWith(replies: Replies = {}) {
  const allReplies: Replies = {
    '/api/ip2c': {json: {success: true, data: 'HK'}},
    [META_PATH]: {json: {success: true, data: {android_version: '3.0.0'}}},
    '/api/user/loginstatus/': {json: {success: true, data: pro}},
    '/api/events': never,
    ...replies,
  }
  fakeHttp.reply = ({url}) => {
    const {pathname} = new URL(url)
    if (replies === offline) return null
    return pathname in allReplies ? (allReplies[pathname] ?? null) : {json: {success: true, data: []}}
  }
}

const sentPaths = () => fakeHttp.requests.map(({url}) => new URL(url).pathname)
/** The names of the routes of each reset. */
const resets = () => jest.mocked(navReset).mock.calls.map(([to]) => to.routes?.map(({name}) => name))

async function settle(ms = 0) {
  await jest.advanceTimersByTimeAsync(ms)
}

const navigations = () => jest.mocked(navigationService.navigate).mock.calls.map(([to]) => to)

function signIn() {
  store.dispatch({type: VALIDATE_TOKEN.SUCCESS, result: {success: true, data: pro}})
}

/** Fakes `currentStage`: it follows the last reset, and is `stage` before the first one. */
function fakeStage(stage: ReturnType<typeof currentStage>) {
  jest.mocked(currentStage).mockImplementation(() => {
    const lastReset = resets().at(-1)?.[0]
    return lastReset === 'LanguageSelect' ? 'language' : lastReset ? 'work' : stage
  })
}

beforeEach(async () => {
  jest.useFakeTimers()
  fakeStage('logo')
  store.dispatch(sessionRestored({user: {}, isAuthenticated: false}))
  store.dispatch(clearModalError())
  fakeStorage.values.clear()
  fakeStorage.secrets.clear()
  fakeHttp.requests.length = 0
  jest.mocked(navReset).mockClear()
  jest.mocked(navigationService.navigate).mockClear()
  answerWith()
  await settle()
})

let pathsSentEarly: string[]
beforeAll(async () => {
  await new Promise(resolve => setImmediate(resolve))
  pathsSentEarly = sentPaths()
})

// Must be the first test, because it checks something that happens once per launch.
it('offers a newer version only once per launch, not again when the connection is restored', async () => {
  fakeUpdates.store = {isNeeded: true, storeUrl: ''}
  const isOffered = async () => {
    store.dispatch(initialSetup())
    await settle()
    return store.getState().app.appShowSoftUpdate
  }
  expect(await isOffered()).toBe(true)
  store.dispatch(cleanAppUpdateWarning())
  expect(await isOffered()).toBe(false)
})

it('opens the choice of region and language for a new user, without checking a session', async () => {
  // Sent before the start, while a phone still waits for the notification that may have opened the app.
  expect(pathsSentEarly).toEqual(['/api/ip2c', META_PATH])
  store.dispatch(initialSetup())
  await settle()
  expect(resets()).toEqual([['LanguageSelect']])
  expect(sentPaths()).toEqual(expect.arrayContaining(['/api/countrylist', '/api/district']))
  expect(sentPaths()).not.toContain('/api/user/loginstatus/')
  expect(store.getState().app).toMatchObject({firstLoad: false, setupInitialized: true})
})

it('opens the launch link above the home tabs once the stored session is confirmed', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  fakeStorage.values.set('locale', 'zh-Hant-TW')
  store.dispatch(initialSetup('vakopro://buyCredit'))
  await settle()
  expect(resets()).toEqual([['Supplier', 'BuyCredit']])
  expect(fakeStorage.values.get('locale')).toBe('zh-tw')

  // From now on a link in the foreground opens without a session check.
  fakeHttp.requests.length = 0
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  store.dispatch(appRefreshWithLink('vakopro://safepay/requests/6', true))
  await settle()
  expect(navigations()).toEqual([{routeName: 'SupplierRequestView', params: {reqId: '5'}}])
  expect(sentPaths()).not.toContain('/api/user/loginstatus/')
})

it('shows why the stored session has ended, above the language screen', async () => {
  signIn()
  answerWith({'/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請重新登入'}}})
  store.dispatch(initialSetup())
  await settle(300)
  expect(resets()).toEqual([['LanguageSelect']])
  expect(store.getState()).toMatchObject({
    auth: {isAuthenticated: false, user: {}},
    error: {showError: true, notices: [{error: {errorMessage: '請重新登入'}}]},
  })
  expect(fakeStorage.secrets.has('nftoken')).toBe(false)
})

it.each<[what: string, replies: Replies]>([
  ['from the content service', {[META_PATH]: null}],
  ['in time from the content service', {[META_PATH]: never}],
  ["about the phone's country", {'/api/ip2c': never}],
])('lets a signed-in pro in without a reply %s', async (_what, replies) => {
  fakeStorage.secrets.set('nftoken', 'T')
  answerWith(replies)
  store.dispatch(initialSetup())
  await settle(3000)
  expect(resets()).toEqual([['Supplier']])
  expect(store.getState().error.showError).toBe(false)
})

it('shows a new user that the phone is offline, and stores no default language', async () => {
  answerWith(offline)
  store.dispatch(initialSetup())
  await settle(300)
  expect(resets()).toEqual([['LanguageSelect']])
  expect(store.getState().error.showError).toBe(true)
  expect(fakeStorage.values.has('locale')).toBe(false)
})

const noAnswers: [what: string, replies: Replies][] = [
  ['no reply to any request', offline],
  ['no reply to the session check', {'/api/user/loginstatus/': null}],
  ['a gateway error', {'/api/user/loginstatus/': {status: 504, text: '<html>'}}],
  ['an HTML page with status 200', {'/api/user/loginstatus/': {text: '<html>'}}],
  ['a success without an account', {'/api/user/loginstatus/': {json: {success: true}}}],
  [
    'the error of a crashed service',
    {'/api/user/loginstatus/': {status: 500, json: {success: false, errorCode: '00001'}}},
  ],
  [
    'the error of a busy service',
    {'/api/user/loginstatus/': {json: {success: false, errorCode: '00500', errorMessage: 'busy'}}},
  ],
]

it.each(noAnswers)(
  'keeps the session when a launch gets %s, and opens the link when the pro tries again',
  async (_what, replies) => {
    signIn()
    fakeStorage.values.set('locale', 'en').set('country', 'HK')
    answerWith(replies)
    store.dispatch(initialSetup('vakopro://buyCredit'))
    await settle(300)
    expect(resets()).toEqual([['LanguageSelect']])
    expect(store.getState()).toMatchObject({
      auth: {isAuthenticated: true, user: pro},
      error: {showError: true},
      intl: {locale: 'en'},
    })

    answerWith()
    store.dispatch(setupInitialLocale('en', 'HK'))
    await settle()
    expect(resets()).toEqual([['LanguageSelect'], ['Supplier', 'BuyCredit']])
    expect(store.getState().app.loading).toBe(false)
  },
)

it.each<[what: string, reply: ScriptedReply]>([
  ['an error message', {json: {success: false, errorCode: '00003', errorMessage: '帳戶已停用'}}],
  ['only a status 401', {status: 401}],
])(
  'leads to signing in when the session is refused again with %s, but keeps it for the next launch',
  async (_what, refusal) => {
    signIn()
    answerWith({'/api/user/loginstatus/': refusal})
    // A restored connection repeats the check automatically. That must not end a session that may still be valid.
    for (const _start of ['at launch', 'when the connection is restored']) {
      store.dispatch(initialSetup())
      await settle(300)
    }
    expect(resets()).toEqual([['LanguageSelect']])
    store.dispatch(setupInitialLocale('zh-hk', 'HK'))
    await settle(300)
    expect(resets()).toEqual([['LanguageSelect'], ['SupplierFirstLaunch']])
    // The sign-in forms and their requests must not use the refused session.
    expect(store.getState().auth).toMatchObject({isAuthenticated: false, user: {}})
    expect(await sessionToken.read()).toBeUndefined()
    expect(fakeStorage.secrets.get('nftoken')).toBe('T')

    store.dispatch({type: SIGNIN.SUCCESS, result: {success: true, data: {...pro, nftoken: 'T2'}}})
    expect(await sessionToken.read()).toBe('T2')
  },
)

it.each([['a successful reply', {}] as const, ...noAnswers.slice(0, 2)])(
  'stays on the open screen when the start is repeated with %s',
  async (_what, replies) => {
    signIn()
    fakeStage('work')
    await settle()
    answerWith(replies)
    store.dispatch(initialSetup())
    await settle(300)
    expect(resets()).toEqual([])
    expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: pro})
    expect(fakeStorage.secrets.get('nftoken')).toBe('T')

    // A tapped notification opens its screen at once. After the check it could cover what the pro has started to do.
    store.dispatch(appRefreshWithLink('vakopro://requests/5', false))
    expect(navigations()).toEqual([{routeName: 'SupplierRequestView', params: {reqId: '5'}}])
    await settle(300)
    expect(navigations()).toHaveLength(1)
    expect(store.getState().error.showError).toBe(false)
  },
)

it('reports an ended session without leaving the open screen, and still opens links', async () => {
  signIn()
  fakeStage('work')
  answerWith({'/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請重新登入'}}})
  store.dispatch(initialSetup())
  await settle(300)
  expect(resets()).toEqual([])
  expect(store.getState().auth.isAuthenticated).toBe(false)
  expect(store.getState().error.notices[0]?.error.errorCode).toBe('00000')
  store.dispatch(appRefreshWithLink('vakopro://requests/5', false))
  await settle()
  expect(navigations()).toEqual([{routeName: 'SupplierRequestView', params: {reqId: '5'}}])
})

it('stays on an open sign-in screen, even if a link arrives', async () => {
  fakeStage('signIn')
  store.dispatch(initialSetup())
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  await settle()
  // The same goes for the screen on which a signed-in pro completes the account.
  signIn()
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  store.dispatch(appRefreshWithLink('vakopro://requests/5', false))
  await settle()
  expect([resets(), navigations()]).toEqual([[], []])
})

it('asks for a new password before it opens a link', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  const user = {...pro, mustResetPassword: true, tempPassword: true}
  answerWith({'/api/user/loginstatus/': {json: {success: true, data: user}}})
  store.dispatch(initialSetup('vakopro://buyCredit'))
  await settle()
  expect(resets()).toEqual([['Supplier', 'LoginRoute']])
})

it.each(['as it begins', 'in its last moment'])(
  'opens a link that arrives during the launch, %s, instead of the first screen',
  async when => {
    fakeStorage.secrets.set('nftoken', 'T')
    const arrive = async () => void store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
    if (when === 'in its last moment') jest.mocked(untilNavigationReady).mockImplementationOnce(arrive)
    store.dispatch(initialSetup())
    if (when === 'as it begins') void arrive()
    await settle()
    expect(resets()).toEqual([['Supplier', 'SupplierRequestView']])
    expect(navigations()).toEqual([])
  },
)

it('requires an update after a late version check only once the pro is back on the first screen', async () => {
  signIn()
  let sendRequiredVersion = () => {}
  let closeScreens = () => {}
  const newest = {json: {success: true, data: {android_version: '3.10.0'}}}
  answerWith({
    [META_PATH]: new Promise(resolve => {
      sendRequiredVersion = () => resolve(newest)
    }),
  })
  jest.mocked(untilNothingIsOpen).mockReturnValueOnce(
    new Promise(resolve => {
      closeScreens = resolve
    }),
  )
  store.dispatch(initialSetup())
  await settle(3000)
  expect(resets()).toEqual([['Supplier']])
  sendRequiredVersion()
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(false)
  closeScreens()
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
  store.dispatch(cleanAppUpdateWarning())
})

it('requires an update of an outdated version, again after each visit to the store', async () => {
  signIn()
  answerWith({
    [META_PATH]: {json: {success: true, data: {android_version: '3.10.0'}}},
    '/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請更新'}},
  })
  store.dispatch(initialSetup())
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
  // A version that is too old ignores the reply about its session.
  expect(store.getState().auth.isAuthenticated).toBe(true)
  expect(resets()).toEqual([])

  store.dispatch(cleanAppUpdateWarning())
  fakeAppState.become('background')
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(false)
  fakeAppState.become('active')
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
})
