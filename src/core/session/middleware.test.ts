import {QueryObserver} from '@tanstack/react-query'
import {fakeAnalytics} from '@/platform/analytics/fake'
import {clock} from '@/platform/clock'
import {fakeDevice} from '@/platform/device/fake'
import {push} from '@/platform/push'
import {fakeHttp} from '@/platform/http/fake'
import {fakePush} from '@/platform/push/fake'
import {fakeStorage} from '@/platform/storage/fake'
import {persistSession} from '../persist'
import {clearModalError, triggerError} from '../actions/modalError'
import type {ErrorRecord} from '../actions/requestTypes'
import {getApi, postApi} from '../requests/api'
import {queryClient} from '../requests/queryClient'
import {createTestStore, settle} from '../testStore'
import {APPLE_LOGIN, CLEAR_USER, REVALIDATE_TOKEN, SIGNIN, SIGNOUT, VALIDATE_TOKEN} from './actions'
import {endedSession} from './owner'

const pro = {userId: '202405A', nftoken: 'T1', fullname: 'Chan'}
const signedIn = (data: object, types = SIGNIN as {SUCCESS: string}) => ({type: types.SUCCESS, result: {data}})

beforeEach(() => {
  fakePush.calls = []
  fakeAnalytics.calls = []
  fakeStorage.values.clear()
  fakeStorage.secrets.clear()
})

test('signing in identifies the user for push and stores the token, within the same dispatch', () => {
  const store = createTestStore()
  store.dispatch(signedIn(pro, VALIDATE_TOKEN))
  expect(fakePush.calls).toEqual([
    ['addTag', 'userId', '202405A'],
    ['logIn', '202405A'],
  ])
  expect(fakeStorage.secrets.get('nftoken')).toBe('T1')
  expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: pro})
})

test('signing in works even if the push service fails', () => {
  const logIn = jest.spyOn(push, 'logIn').mockImplementation(() => {
    throw new Error('no service')
  })
  const store = createTestStore()
  store.dispatch(signedIn(pro))
  expect(store.getState().auth.isAuthenticated).toBe(true)
  expect(fakeStorage.secrets.get('nftoken')).toBe('T1')
  logIn.mockRestore()
})

test.each([
  [SIGNIN, {}, 1],
  [REVALIDATE_TOKEN, {isNetworkIssue: true}, 0],
  [APPLE_LOGIN, {}, 0],
  [VALIDATE_TOKEN, {}, 0],
])('a failure of %p with %j signs out of Facebook %i times', (family, error, times) => {
  createTestStore().dispatch({type: family.FAILURE, error})
  expect(fakeAnalytics.calls.filter(([service, call]) => service === 'facebook' && call === 'signOut')).toHaveLength(
    times,
  )
})

test('a request that finds the session ended signs the pro out, but never out of a newer session', async () => {
  const store = createTestStore()
  store.dispatch(signedIn(pro))
  await settle()
  const ended = {success: false, errorCode: '00000', errorMessage: '請重新登入'}
  fakeHttp.reply = () => ({json: ended})
  await expect(getApi('/api/notifications')).rejects.toMatchObject(ended)
  expect(store.getState()).toMatchObject({auth: {isAuthenticated: false, user: {}}, error: {notices: [{error: ended}]}})
  store.dispatch(signedIn({...pro, nftoken: 'T2'}))
  endedSession.report('T1', ended)
  expect(store.getState().auth.isAuthenticated).toBe(true)
})

test('an expired session is not reported again by a write that was in flight when its dialog was closed', async () => {
  const store = createTestStore()
  const save = () => postApi('/api/profile').catch((error: ErrorRecord) => store.dispatch(triggerError(error)))
  const ended = {json: {success: false, errorCode: '00000', errorMessage: '請重新登入'}}
  let reply = () => {}
  fakeHttp.reply = () => new Promise(resolve => (reply = () => resolve(ended)))
  const saving = save()
  await settle()
  store.dispatch(triggerError(ended.json))
  store.dispatch(clearModalError())
  reply()
  await saving
  expect(store.getState().error.notices).toEqual([])

  // The pro has pressed "save" again.
  fakeHttp.reply = () => ended
  jest.spyOn(clock, 'now').mockReturnValueOnce(clock.now() + 1)
  await save()
  expect(store.getState().error.notices).toHaveLength(1)
})

test('a screen that failed for lack of a session loads again after the sign-in', async () => {
  const store = createTestStore()
  fakeHttp.reply = () => ({json: {success: false, errorCode: '00000'}})
  const lead = new QueryObserver(queryClient, {queryKey: ['lead'], queryFn: () => getApi('/api/lead')})
  const leaveScreen = lead.subscribe(() => {})
  await settle()
  expect(lead.getCurrentResult().isError).toBe(true)
  fakeHttp.reply = () => ({json: {success: true, data: 1}})
  store.dispatch(signedIn(pro))
  await settle()
  expect(lead.getCurrentResult().data).toMatchObject({data: 1})
  leaveScreen()
})

test('cached replies stay when the same user signs in again, and are cleared for another user', () => {
  const store = createTestStore()
  const cache = () => queryClient.getQueryData(['leads'])
  const cachedAt: string[] = []
  store.subscribe(() => cachedAt.push(String(cache())))

  store.dispatch(signedIn(pro))
  queryClient.setQueryData(['leads'], 'of A')
  store.dispatch({type: SIGNOUT.REQUEST})
  store.dispatch(signedIn(pro))
  expect(cache()).toBe('of A')

  store.dispatch({type: SIGNOUT.REQUEST})
  store.dispatch(signedIn({...pro, userId: '202406B'}))
  expect(cache()).toBeUndefined()
  // The cache is already empty when the new user's first screen renders.
  expect(cachedAt.at(-1)).toBe('undefined')
})

describe('after a restart', () => {
  async function restart() {
    const store = createTestStore()
    const persistor = persistSession(store)
    expect(persistor.isRestored()).toBe(false)
    await settle()
    expect(persistor.isRestored()).toBe(true)
    return store
  }

  test('the user is restored, and the token is stored only in the keychain', async () => {
    const store = await restart()
    store.dispatch(signedIn(pro))
    await settle()
    expect(fakeStorage.values.get('auth')).not.toContain('T1')
    expect((await restart()).getState().auth).toMatchObject({isAuthenticated: true, user: pro, loaded: false})

    store.dispatch({type: CLEAR_USER})
    expect((await restart()).getState().auth).toMatchObject({isAuthenticated: false, user: {}})
  })

  test.each([
    ['deleted on a phone', false, false],
    ['kept in a browser', true, true],
  ])('a token without a stored user is %s', async (_where, isBrowser, isKept) => {
    // An iPhone's keychain survives uninstalling the app.
    fakeDevice.isBrowser = isBrowser
    fakeStorage.secrets.set('nftoken', 'T0')
    await restart()
    expect(fakeStorage.secrets.has('nftoken')).toBe(isKept)
    fakeDevice.isBrowser = false
  })

  test('a backup restored on a new phone signs nobody in, since it does not contain the token', async () => {
    ;(await restart()).dispatch(signedIn(pro))
    await settle()
    fakeStorage.secrets.clear()
    expect((await restart()).getState().auth).toMatchObject({isAuthenticated: false, user: {}})
  })

  test('the app starts signed out if the stored session is unreadable', async () => {
    fakeStorage.values.set('auth', '{"user":')
    expect((await restart()).getState().auth.isAuthenticated).toBe(false)
  })
})
