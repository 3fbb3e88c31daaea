import {fakeAnalytics} from '@/platform/analytics/fake'
import {fakeCookies} from '@/platform/cookies/fake'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {fakePush} from '@/platform/push/fake'
import {fakeProviders} from '@/platform/sign-in/fake'
import {fakeStorage} from '@/platform/storage/fake'
import {fakeTemporaryFiles} from '@/platform/temporary-files/fake'
import {navReset} from '../navigation/service'
import {createTestStore, settle} from '../testStore'
import {
  appleLogin,
  clearUser,
  facebookOAuthLogin,
  googleLogin,
  login,
  logout,
  register,
  revalidateToken,
  SIGNIN,
  validateToken,
} from './actions'
import {fetchStoredAccount, loginSaga} from './saga'

jest.mock('../navigation/service', () => ({
  navReset: jest.fn(),
  navigationService: {getRootState: () => undefined},
}))

const complete = {fullname: 'Chan', email: 'a@b.c', phone: '91234567', phoneVerified: true}
const pro = {...complete, userId: '202405A', nftoken: 'T1', hasSupplierInfo: true}
const refused = {success: false, errorCode: '00002', errorMessage: '密碼錯誤'}
const over = {success: false, errorCode: '00000', errorMessage: '登入已過期'}

let store: ReturnType<typeof createTestStore>
/** Replies by path. All other paths reply with `pro`. */
let replies: Record<string, ScriptedReply | null>

const types = () => store.actions.map(({type}) => type)
const sentPaths = () => fakeHttp.requests.map(({url}) => new URL(url, 'http://x').pathname)
const tracked = (event: string) => fakeAnalytics.calls.filter(([, , name]) => name === event)

beforeEach(() => {
  jest.mocked(navReset).mockClear()
  fakeHttp.requests = []
  fakeAnalytics.calls = []
  fakePush.calls = []
  fakeStorage.secrets.clear()
  fakeStorage.values.clear()
  replies = {}
  fakeHttp.reply = ({url}) => {
    const {pathname} = new URL(url, 'http://x')
    return pathname in replies ? (replies[pathname] ?? null) : {json: {success: true, data: pro}}
  }
  store = createTestStore(loginSaga)
})
afterEach(() => store.stop())

const signIn = () => store.dispatch({type: SIGNIN.SUCCESS, result: {data: pro}})

test('the first four ended sessions show the reason, the sixth shows the support number', async () => {
  replies['/api/user/loginstatus/'] = {json: over}
  const shown: unknown[] = []
  for (let i = 0; i < 6; i++) {
    fakeStorage.secrets.set('nftoken', 'T1')
    store.dispatch({type: 'CLEAR_MODAL_ERROR'})
    store.dispatch(validateToken('T1'))
    await settle()
    shown.push(store.getState().error.notices[0]?.error.errorMessage)
    expect(fakeStorage.secrets.has('nftoken')).toBe(false)
  }
  const {errorMessage} = over
  const support = expect.stringContaining('contact our support')
  expect(shown).toEqual([errorMessage, errorMessage, errorMessage, errorMessage, undefined, support])
})

test.each([validateToken, revalidateToken])(
  '%p removes the user and the token from the phone if the session has ended',
  async check => {
    signIn()
    fakePush.calls = []
    replies['/api/user/loginstatus/'] = {json: over}
    store.dispatch(check())
    await settle()
    expect(store.getState().auth).toMatchObject({isAuthenticated: false, user: {}})
    expect(fakeStorage.secrets.size).toBe(0)
    expect(fakePush.calls).toEqual([['logOut'], ['removeTag', 'userId']])
    expect(fakeAnalytics.calls).toContainEqual(['facebook', 'signOut'])
  },
)

test('a session check without a reply does not sign the pro out', async () => {
  signIn()
  replies['/api/user/loginstatus/'] = null
  for (const check of [validateToken(), revalidateToken()]) {
    store.dispatch(check)
    // The pro stays signed in during the check.
    expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: pro, logging: true})
    await settle()
    expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: pro, logging: false})
  }
  expect(fakeStorage.secrets.get('nftoken')).toBe('T1')

  // The saved name applies even without a reply, or else the next form would start with the old one.
  store.dispatch(revalidateToken({fullname: 'Wong'}))
  await settle()
  expect(store.getState().auth.user).toEqual({...pro, fullname: 'Wong'})
})

test('a stale reply does not overwrite a name that has just been saved', async () => {
  signIn()
  const answers: ((fullname: string) => void)[] = []
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answers.push(fullname => resolve({json: {success: true, data: {...pro, fullname}}}))
    })
  store.dispatch(revalidateToken())
  await settle()
  store.dispatch(revalidateToken({fullname: 'Wong'}))
  await settle()
  // Both replies are stale: the session service may learn of a change later than the app.
  answers[1]?.('Chan')
  answers[0]?.('Chan')
  await settle()
  expect(store.getState().auth.user.fullname).toBe('Wong')
})

test('a session check keeps the present token if the reply contains none', async () => {
  signIn()
  const {nftoken: _token, ...account} = pro
  replies['/api/user/loginstatus/'] = {json: {success: true, data: {...account, fullname: 'Wong'}}}
  for (const check of [validateToken(), revalidateToken()]) {
    store.dispatch(check)
    await settle()
    expect(store.getState().auth.user).toEqual({...pro, fullname: 'Wong'})
  }
})

test('signing in starts polling for live events and fetches the unread counts', async () => {
  store.dispatch(login({email: 'a@b.c', password: 'x'}))
  await settle()
  expect(types().slice(-2)).toEqual(['INITIALIZE_EVENT_POLLING', 'FETCH_NOTIFICATION_STATUS_REQUEST'])
})

const typed = {email: 'a@b.c', password: 'x', countryCode: '+852', phone: '91234567', vcode: '1234'}

test.each([
  ['the account exists', {json: {success: true, data: pro}}, true, ['register', 'login']],
  ['the account does not exist', {json: refused}, false, ['register', 'login', 'register', 'login']],
  ['the connection stays down', null, false, ['register', 'login', 'login']],
])(
  'a registration without a reply tries to sign in with the same credentials: %s',
  async (_what, answer, isSignedIn, requests) => {
    replies = {'/api/user/register': {status: 504}, '/api/user/login/': answer}
    store.dispatch(register(typed))
    await settle()
    expect(store.getState().auth.isAuthenticated).toBe(isSignedIn)
    if (!isSignedIn) store.dispatch(register(typed))
    await settle()
    expect(sentPaths().map(path => path.split('/')[3])).toEqual(requests)
    expect(JSON.parse(fakeHttp.requests[1]?.body ?? '')).toEqual({email: 'a@b.c', password: 'x'})
    expect(store.getState().error.showError).toBe(!isSignedIn)
  },
)

test('a late reply to the check of an older session does not replace a new sign-in', async () => {
  let answer = (_reply: ScriptedReply) => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = resolve
    })
  store.dispatch(validateToken('old'))
  await settle()
  signIn()
  fakeHttp.reply = () => ({json: {success: true, data: pro}})
  answer({json: {success: true, data: {...pro, userId: 'previous'}}})
  await settle()
  expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: {userId: pro.userId}})
})

test('an account fetched ahead at launch is used only for the session that it was fetched for', async () => {
  signIn()
  const early = store.run(fetchStoredAccount)
  await settle()
  store.dispatch(validateToken('T1', early))
  await settle()
  expect(sentPaths()).toHaveLength(1)

  const other = {...pro, userId: 'B', nftoken: 'T2'}
  replies['/api/user/loginstatus/'] = {json: {success: true, data: other}}
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: other}})
  store.dispatch(validateToken('T2', early))
  await settle()
  expect(sentPaths()).toHaveLength(2)
  expect(store.getState().auth.user.userId).toBe('B')
})

test('the pro stays signed out after signing out during the session check at launch', async () => {
  signIn()
  const {reply} = fakeHttp
  fakeHttp.reply = () => new Promise(() => {})
  const early = store.run(fetchStoredAccount)
  await settle()
  store.dispatch(validateToken('T1', early))
  // Back online, the back end would still accept the old token.
  fakeHttp.reply = reply
  store.dispatch(logout('S'))
  await settle()
  expect(store.getState().auth).toMatchObject({isAuthenticated: false, user: {}})
  expect(fakeStorage.secrets.size).toBe(0)
})

test('signing out without a reply deletes the token at once and stops waiting after two seconds', async () => {
  jest.useFakeTimers()
  signIn()
  fakeHttp.reply = () => new Promise(() => {})
  store.dispatch(logout('S'))
  await settle()
  expect(fakeHttp.requests).toHaveLength(1)
  expect(fakeStorage.secrets.size).toBe(0)
  await jest.advanceTimersByTimeAsync(2000)
  expect(navReset).toHaveBeenLastCalledWith({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
  expect(store.getState()).toMatchObject({app: {loading: false}, error: {showError: false}})
  jest.useRealTimers()
})

test('revalidating the session updates the account without repeating the sign-in', async () => {
  signIn()
  fakePush.calls = []
  replies['/api/user/loginstatus/'] = {json: {success: true, data: {...pro, fullname: 'Wong'}}}
  store.dispatch(revalidateToken())
  await settle()
  expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: {fullname: 'Wong'}})
  expect(fakePush.calls).toEqual([])
})

test.each([
  ['shows the loading overlay and the error', false, '00002', true, ['APP_LOADING', 'APP_LOADING_COMPLETE']],
  ['shows neither the loading overlay nor the error if it is silent', true, '00002', false, []],
  ['shows only the loading overlay for error 00083', false, '00083', false, ['APP_LOADING', 'APP_LOADING_COMPLETE']],
])('a refused sign-in %s', async (_what, slient, errorCode, showError, overlay) => {
  replies['/api/user/login/'] = {json: {...refused, errorCode}}
  store.dispatch(login({email: 'a@b.c', password: 'x', loginMethod: 'Email', slient}))
  await settle()
  expect(JSON.parse(fakeHttp.requests[0]?.body ?? '')).toEqual({email: 'a@b.c', password: 'x'})
  expect(types().filter(type => type.startsWith('APP_'))).toEqual(overlay)
  expect(store.getState().error.showError).toBe(showError)
  expect(store.getState().auth).toMatchObject({logging: false, error: {errorMessage: '密碼錯誤'}})
})

const token = {accessToken: 'x'}
test.each([
  [
    'who signs in with a complete account becomes a pro',
    complete,
    login({email: 'a@b.c', password: 'x'}),
    'SIGNIN',
    true,
  ],
  [
    'who signs in with an unverified phone number stays a customer',
    {...complete, phoneVerified: false},
    login({}),
    'SIGNIN',
    false,
  ],
  ['who registers without a name becomes a pro', {...complete, fullname: ''}, register(typed), 'REGISTER', true],
  ['who signs in through Apple becomes a pro', complete, appleLogin(token), 'APPLE_LOGIN', true],
  ['who signs in through Google stays a customer', complete, googleLogin(token), 'GOOGLE_LOGIN', false],
])('a customer %s', async (_who, account, action, base, upgraded) => {
  const customer = {json: {success: true, data: {...account, userId: 'C', nftoken: 'T2'}}}
  replies = {
    '/api/user/login/': customer,
    '/api/user/register': customer,
    '/api/user/applelogin/v2': customer,
    '/api/user/googlelogin': customer,
  }
  store.dispatch(action)
  await settle()
  expect(types()).toContain(`${base}_SUCCESS`)
  expect(sentPaths().includes('/api/supplier/register')).toBe(upgraded)
  expect(tracked('Consumer Account Upgraded')).toHaveLength(upgraded ? 1 : 0)
})

test.each([
  ['whose upgrade failed', complete, validateToken],
  ['who has verified the phone number since', {...complete, phoneVerified: false}, revalidateToken],
])('a customer %s becomes a pro at the next session check', async (_who, account, check) => {
  const customer = {...account, userId: 'C', nftoken: 'T2'}
  replies = {'/api/user/login/': {json: {success: true, data: customer}}, '/api/supplier/register': null}
  store.dispatch(login({email: 'a@b.c', password: 'x'}))
  await settle()
  expect(store.getState().auth.user).toEqual(customer)

  replies = {'/api/user/loginstatus/': {json: {success: true, data: {...customer, ...complete}}}}
  store.dispatch(check())
  await settle()
  expect(store.getState().auth.user).toEqual(pro)
})

test('signing out removes the session from the phone even if the back end fails', async () => {
  signIn()
  fakeStorage.values.set('isFirstLaunch', 'false').set('locale', 'en')
  fakePush.calls = []
  fakeProviders.signedOut = []
  fakeCookies.cleared = fakeTemporaryFiles.cleared = 0
  replies['/api/user/logout/'] = {status: 500, json: refused}
  store.dispatch(logout('S'))
  await settle()
  expect(fakeHttp.requests[0]?.headers).toMatchObject({'X-QV-Token': 'T1'})
  expect(fakeStorage.secrets.size).toBe(0)
  expect([...fakeStorage.values.keys()]).toEqual(['locale'])
  expect([fakeCookies.cleared, fakeTemporaryFiles.cleared]).toEqual([1, 1])
  expect(fakePush.calls).toEqual([['logOut'], ['removeTag', 'userId']])
  expect(fakeProviders.signedOut).toEqual(['google'])
  expect(store.getState()).toMatchObject({
    auth: {isAuthenticated: false, user: {}, loggingOut: false},
    app: {loading: false},
    error: {showError: true},
  })
  expect(navReset).toHaveBeenLastCalledWith({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
})

test.each([
  [
    'a failed Facebook sign-in',
    () => {
      replies['/api/user/facebookLogin/v2'] = {json: refused}
      return facebookOAuthLogin(token)
    },
  ],
  ['a deleted account', () => clearUser()],
])('%s signs out and opens the introduction without an error message', async (_what, act) => {
  store.dispatch(act())
  await settle()
  expect(sentPaths()).toContain('/api/user/logout/')
  expect(store.getState().error.showError).toBe(false)
  expect(navReset).toHaveBeenLastCalledWith({index: 0, routes: [{name: 'SupplierFirstLaunch'}]})
})
