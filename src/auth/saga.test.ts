import type {SagaIterator} from 'redux-saga'
import {spawn} from 'redux-saga/effects'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {REVALIDATE_TOKEN, VALIDATE_TOKEN} from '@/core'
import {loginSaga} from '../core/session/saga'
import {createTestStore, settle} from '../core/testStore'
import {registerSupplier, requestLoginSmsCode, requestSmsCode, VERIFY_PHONE, verifyPhone} from './actions'
import {mainSaga, phoneSaga} from './saga'
import {phoneReducer} from './slice'

jest.mock('../core/navigation/service', () => ({
  ...jest.requireActual<object>('../core/navigation/service'),
  navReset: jest.fn(),
  navigationService: {getRootState: () => undefined},
}))

const pro = {userId: '202405A', nftoken: 'T1', email: 'a@b.c', phone: '91234567', phoneVerified: true}
const wrongCode = {success: false, errorCode: '00050', errorMessage: '驗證碼不正確'}
const blocked = {success: false, errorCode: '00051', errorMessage: '嘗試次數過多'}

let store: ReturnType<typeof createTestStore>
let replies: Record<string, ScriptedReply | null | Promise<ScriptedReply>>

const sent = () =>
  fakeHttp.requests.map(({url, body}) => [new URL(url, 'http://x').pathname, JSON.parse(String(body ?? null))])
const types = () => store.actions.map(({type}) => type)
const phone = () => store.actions.reduce(phoneReducer, phoneReducer(undefined, {type: ''}))
const verify = async () => {
  store.dispatch(verifyPhone('+852', '91234567', '1234'))
  await settle()
}

beforeEach(() => {
  fakeHttp.requests = []
  replies = {}
  fakeHttp.reply = ({url}) => {
    const {pathname} = new URL(url, 'http://x')
    return pathname in replies ? (replies[pathname] ?? null) : {json: {success: true, data: pro}}
  }
  store = createTestStore(function* (): SagaIterator {
    yield spawn(loginSaga)
    yield spawn(phoneSaga)
    yield spawn(mainSaga)
  })
})
afterEach(() => store.stop())

test.each([
  ['a wrong code shows its error below the input, not in a dialog', wrongCode, wrongCode, false],
  ['any other refusal opens the error dialog', blocked, {}, true],
])('%s', async (_case, reply, inlineError, hasDialog) => {
  replies['/api/phone/verify'] = {json: reply}
  await verify()
  expect(phone()).toMatchObject({phoneVerifing: false, phoneVerified: false, error: inlineError})
  expect(store.getState().error.showError).toBe(hasDialog)
})

test('the account of a signed-in user is re-fetched before the number counts as verified', async () => {
  await verify()
  expect(types()).not.toContain(VALIDATE_TOKEN.REQUEST)
  expect(phone().phoneVerified).toBe(true)

  store.dispatch({type: VALIDATE_TOKEN.SUCCESS, result: {data: pro}})
  store.actions.length = 0
  await verify()
  const order = types()
  expect(order.indexOf(VERIFY_PHONE.SUCCESS)).toBeGreaterThan(order.indexOf(REVALIDATE_TOKEN.SUCCESS))
  expect(order).toContain(REVALIDATE_TOKEN.SUCCESS)
})

test('a verification fails if the session has expired, and the next attempt works', async () => {
  store.dispatch({type: VALIDATE_TOKEN.SUCCESS, result: {data: pro}})
  replies['/api/user/loginstatus/'] = {json: {success: false, errorCode: '00000', errorMessage: '登入已過期'}}
  await verify()
  expect(phone()).toMatchObject({phoneVerifing: false, phoneVerified: false, error: {errorMessage: '登入已過期'}})

  await verify()
  expect(phone().phoneVerified).toBe(true)
})

test.each([
  ['verified if the account has the number', {...pro, countryCode: '+852'}, true],
  ['not verified if the account lacks the number', {...pro, countryCode: '+852', phone: '60000000'}, false],
])('a verification without a reply counts as %s', async (_case, record, isVerified) => {
  store.dispatch({type: VALIDATE_TOKEN.SUCCESS, result: {data: pro}})
  replies['/api/phone/verify'] = null
  replies['/api/user/loginstatus/'] = {json: {success: true, data: record}}
  await verify()
  expect(phone()).toMatchObject({phoneVerifing: false, phoneVerified: isVerified})
  expect(store.getState().error.showError).toBe(!isVerified)
})

test('a second validation SMS request is ignored, but a second login SMS request replaces the first', async () => {
  store.dispatch(requestSmsCode('+852', '91234567', 'S'))
  store.dispatch(requestSmsCode('+852', '91234567', 'S'))
  await settle()
  expect(sent()).toEqual([['/api/phone/sendvalidsms', {countryCode: '+852', phone: '91234567', userType: 'S'}]])
  expect(phone().isSmsCodeSent).toBe(true)

  let answerFirst = (_reply: ScriptedReply) => {}
  replies['/api/phone/sendloginsms'] = new Promise<ScriptedReply>(resolve => (answerFirst = resolve))
  store.dispatch(requestLoginSmsCode('+852', '91234567'))
  await settle()
  replies['/api/phone/sendloginsms'] = {json: {success: true}}
  store.dispatch(requestLoginSmsCode('+852', '61112222'))
  await settle()
  answerFirst({json: wrongCode})
  await settle()
  expect(phone()).toMatchObject({isSmsCodeSent: true, isRequestingSmsCode: false, error: {}})
})

test('a silent registration signs the pro in without a loading overlay', async () => {
  store.dispatch(registerSupplier({fullname: 'Chan', slient: true, loginMethod: 'Email'}))
  await settle()
  expect(sent()).toEqual([['/api/supplier/register', {fullname: 'Chan', version: 2}]])
  expect(store.getState().auth).toMatchObject({isAuthenticated: true, user: pro})
  expect(types()).not.toContain('APP_LOADING')
})
