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
  placeOfPerson,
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
  placeOfPerson: jest.fn(),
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

const withoutLine = {}
type Replies = Record<string, ScriptedReply | null | Promise<ScriptedReply | null>>

function answerWith(replies: Replies = {}) {
  const known: Replies = {
    '/api/ip2c': {json: {success: true, data: 'HK'}},
    [META_PATH]: {json: {success: true, data: {android_version: '3.0.0'}}},
    '/api/user/loginstatus/': {json: {success: true, data: pro}},
    '/api/events': never,
    ...replies,
  }
  fakeHttp.reply = ({url}) => {
    const {pathname} = new URL(url)
    if (replies === withoutLine) return null
    return pathname in known ? (known[pathname] ?? null) : {json: {success: true, data: []}}
  }
}

const asked = () => fakeHttp.requests.map(({url}) => new URL(url).pathname)
const shown = () => jest.mocked(navReset).mock.calls.map(([to]) => to.routes?.map(({name}) => name))

async function settle(ms = 0) {
  await jest.advanceTimersByTimeAsync(ms)
}

const opened = () => jest.mocked(navigationService.navigate).mock.calls.map(([to]) => to)

function signIn() {
  store.dispatch({type: VALIDATE_TOKEN.SUCCESS, result: {success: true, data: pro}})
}

/** As the container would tell it: by what the last reset opened. */
function standAt(place: ReturnType<typeof placeOfPerson>) {
  jest.mocked(placeOfPerson).mockImplementation(() => {
    const opened = shown().at(-1)?.[0]
    return opened === 'LanguageSelect' ? 'language' : opened ? 'work' : place
  })
}

beforeEach(async () => {
  jest.useFakeTimers()
  standAt('logo')
  store.dispatch(sessionRestored({user: {}, isAuthenticated: false}))
  store.dispatch(clearModalError())
  fakeStorage.kept.clear()
  fakeStorage.secrets.clear()
  fakeHttp.requests.length = 0
  jest.mocked(navReset).mockClear()
  jest.mocked(navigationService.navigate).mockClear()
  answerWith()
  await settle()
})

let askedAhead: string[]
beforeAll(async () => {
  await new Promise(resolve => setImmediate(resolve))
  askedAhead = asked()
})

// The first of all, since it looks at what a launch does once.
it('offers a newer version once, also when the line comes back later', async () => {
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

it('leads a newcomer to the choice of region and language, without asking for a session', async () => {
  // Before anybody started it: a phone still waits for the notification that may have opened the app.
  expect(askedAhead).toEqual(['/api/ip2c', META_PATH])
  store.dispatch(initialSetup())
  await settle()
  expect(shown()).toEqual([['LanguageSelect']])
  expect(asked()).toEqual(expect.arrayContaining(['/api/countrylist', '/api/district']))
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
  expect(opened()).toEqual([{routeName: 'SupplierRequestView', params: {reqId: '5'}}])
  expect(asked()).not.toContain('/api/user/loginstatus/')
})

it('says why a kept session ended, over the language screen', async () => {
  signIn()
  answerWith({'/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請重新登入'}}})
  store.dispatch(initialSetup())
  await settle(300)
  expect(shown()).toEqual([['LanguageSelect']])
  expect(store.getState()).toMatchObject({
    auth: {isAuthenticated: false, user: {}},
    error: {showError: true, notices: [{error: {errorMessage: '請重新登入'}}]},
  })
  expect(fakeStorage.secrets.has('nftoken')).toBe(false)
})

it.each<[what: string, replies: Replies]>([
  ['content service', {[META_PATH]: null}],
  ['slow content service', {[META_PATH]: never}],
  ['place', {'/api/ip2c': never}],
])('a signed-in pro gets in without an answer about the %s', async (_what, replies) => {
  fakeStorage.secrets.set('nftoken', 'T')
  answerWith(replies)
  store.dispatch(initialSetup())
  await settle(3000)
  expect(shown()).toEqual([['Supplier']])
  expect(store.getState().error.showError).toBe(false)
})

it("tells a newcomer of a missing line, in the phone's own language", async () => {
  answerWith(withoutLine)
  store.dispatch(initialSetup())
  await settle(300)
  expect(shown()).toEqual([['LanguageSelect']])
  expect(store.getState().error.showError).toBe(true)
  expect(fakeStorage.kept.has('locale')).toBe(false)
})

const noAnswers: [what: string, replies: Replies][] = [
  ['no line from the first request on', withoutLine],
  ['no line for the check of the session', {'/api/user/loginstatus/': null}],
  ['a gateway in place of an answer', {'/api/user/loginstatus/': {status: 504, text: '<html>'}}],
  ['a page with status 200', {'/api/user/loginstatus/': {text: '<html>'}}],
  ['a yes without an account', {'/api/user/loginstatus/': {json: {success: true}}}],
  ['a service that fell over', {'/api/user/loginstatus/': {status: 500, json: {success: false, errorCode: '00001'}}}],
  [
    'a service that is busy',
    {'/api/user/loginstatus/': {json: {success: false, errorCode: '00500', errorMessage: 'busy'}}},
  ],
]

it.each(noAnswers)(
  '%s ends no session: who starts gets in later, to the link and in their language',
  async (_what, replies) => {
    signIn()
    fakeStorage.kept.set('locale', 'en').set('country', 'HK')
    answerWith(replies)
    store.dispatch(initialSetup('vakopro://buyCredit'))
    await settle(300)
    expect(shown()).toEqual([['LanguageSelect']])
    expect(store.getState()).toMatchObject({
      auth: {isAuthenticated: true, user: pro},
      error: {showError: true},
      intl: {locale: 'en'},
    })

    answerWith()
    store.dispatch(setupInitialLocale('en', 'HK'))
    await settle()
    expect(shown()).toEqual([['LanguageSelect'], ['Supplier', 'BuyCredit']])
    expect(store.getState().app.loading).toBe(false)
  },
)

it.each<[what: string, reply: ScriptedReply]>([
  ['its own words', {json: {success: false, errorCode: '00003', errorMessage: '帳戶已停用'}}],
  ['a bare 401', {status: 401}],
])(
  'who stays refused with %s signs in anew, and the next launch tries the kept session again',
  async (_what, refusal) => {
    signIn()
    answerWith({'/api/user/loginstatus/': refusal})
    // A line that comes and goes asks again by itself, and leads nobody away from a session that may be good.
    for (const _start of ['the first', 'a line that is back']) {
      store.dispatch(initialSetup())
      await settle(300)
    }
    expect(shown()).toEqual([['LanguageSelect']])
    store.dispatch(setupInitialLocale('zh-hk', 'HK'))
    await settle(300)
    expect(shown()).toEqual([['LanguageSelect'], ['SupplierFirstLaunch']])
    // Neither the forms nor their requests may take the former session for the person's own.
    expect(store.getState().auth).toMatchObject({isAuthenticated: false, user: {}})
    expect(await sessionToken.read()).toBeUndefined()
    expect(fakeStorage.secrets.get('nftoken')).toBe('T')

    store.dispatch({type: SIGNIN.SUCCESS, result: {success: true, data: {...pro, nftoken: 'T2'}}})
    expect(await sessionToken.read()).toBe('T2')
  },
)

it.each([['an answer', {}] as const, ...noAnswers.slice(0, 2)])(
  '%s takes nobody away from their work',
  async (_what, replies) => {
    signIn()
    standAt('work')
    await settle()
    answerWith(replies)
    store.dispatch(initialSetup())
    await settle(300)
    expect(shown()).toEqual([])
    expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: pro})
    expect(fakeStorage.secrets.get('nftoken')).toBe('T')

    // A notification that was tapped leads on at once: later it would cover what the person has begun.
    store.dispatch(appRefreshWithLink('vakopro://requests/5', false))
    expect(opened()).toEqual([{routeName: 'SupplierRequestView', params: {reqId: '5'}}])
    await settle(300)
    expect(opened()).toHaveLength(1)
    expect(store.getState().error.showError).toBe(false)
  },
)

it('tells of a session that ended during work where the person stands, and where a link leads them', async () => {
  signIn()
  standAt('work')
  answerWith({'/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請重新登入'}}})
  store.dispatch(initialSetup())
  await settle(300)
  expect(shown()).toEqual([])
  expect(store.getState().auth.isAuthenticated).toBe(false)
  expect(store.getState().error.notices[0]?.error.errorCode).toBe('00000')
  store.dispatch(appRefreshWithLink('vakopro://requests/5', false))
  await settle()
  expect(opened()).toEqual([{routeName: 'SupplierRequestView', params: {reqId: '5'}}])
})

it('leaves an open sign-in alone, whatever comes', async () => {
  standAt('signIn')
  store.dispatch(initialSetup())
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  await settle()
  // So it does the screen on which a signed-in person completes the account.
  signIn()
  store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
  store.dispatch(appRefreshWithLink('vakopro://requests/5', false))
  await settle()
  expect([shown(), opened()]).toEqual([[], []])
})

it('asks for a new password before it opens a link', async () => {
  fakeStorage.secrets.set('nftoken', 'T')
  const guest = {...pro, mustResetPassword: true, tempPassword: true}
  answerWith({'/api/user/loginstatus/': {json: {success: true, data: guest}}})
  store.dispatch(initialSetup('vakopro://buyCredit'))
  await settle()
  expect(shown()).toEqual([['Supplier', 'LoginRoute']])
})

it.each(['as it begins', 'in its last moment'])(
  'opens a link that comes during a start, %s, and not the first screen over it',
  async when => {
    fakeStorage.secrets.set('nftoken', 'T')
    const arrive = async () => void store.dispatch(appRefreshWithLink('vakopro://requests/5', true))
    if (when === 'in its last moment') jest.mocked(untilNavigationReady).mockImplementationOnce(arrive)
    store.dispatch(initialSetup())
    if (when === 'as it begins') void arrive()
    await settle()
    expect(shown()).toEqual([['Supplier', 'SupplierRequestView']])
    expect(opened()).toEqual([])
  },
)

it('stops a version whose age it learns late once nobody is in the middle of something', async () => {
  signIn()
  let learn = () => {}
  let finish = () => {}
  const newest = {json: {success: true, data: {android_version: '3.10.0'}}}
  answerWith({
    [META_PATH]: new Promise(resolve => {
      learn = () => resolve(newest)
    }),
  })
  jest.mocked(untilNothingIsOpen).mockReturnValueOnce(
    new Promise(resolve => {
      finish = resolve
    }),
  )
  store.dispatch(initialSetup())
  await settle(3000)
  expect(shown()).toEqual([['Supplier']])
  learn()
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(false)
  finish()
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
  store.dispatch(cleanAppUpdateWarning())
})

it('stops a version that is too old by its numbers, also after a visit to the store', async () => {
  signIn()
  answerWith({
    [META_PATH]: {json: {success: true, data: {android_version: '3.10.0'}}},
    '/api/user/loginstatus/': {json: {success: false, errorCode: '00000', errorMessage: '請更新'}},
  })
  store.dispatch(initialSetup())
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
  // What the back end thinks of the session is for the new version to hear.
  expect(store.getState().auth.isAuthenticated).toBe(true)
  expect(shown()).toEqual([])

  store.dispatch(cleanAppUpdateWarning())
  fakeAppState.become('background')
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(false)
  fakeAppState.become('active')
  await settle()
  expect(store.getState().app.appNeedUpdate).toBe(true)
})
