import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {DeviceInfoResolver} from '../tracking/DeviceInfoResolver'
import {fetchApi, fetchCMSApi} from './client'
import type {Outcome, RequestOptions} from './client'
import {isUnanswered} from './failures'

const outcomeOf = (request: Promise<Outcome>) => request.catch((failure: Outcome) => failure)

beforeAll(() => DeviceInfoResolver.setDeviceInfo())
beforeEach(() => {
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true}})
})

test('a request carries the session token, the device and the language', async () => {
  await fetchApi('get', '/api/job', {}, 'T1', 'en', 'TW')
  const agent = expect.stringMatching(/^TestPhone\/1\.0 \S+\/3\.0\.0$/)
  expect(fakeHttp.requests[0]).toMatchObject({
    method: 'GET',
    url: expect.stringMatching(/\/api\/job\?locale=en&localeId=en&nfcountry=TW$/),
    headers: {
      Cookie: 'nftoken=T1; localeId=en; nfcountry=TW',
      'User-Agent': agent,
      'X-QV-UA': agent,
      'X-QV-Locale': 'en',
      'X-QV-Country': 'TW',
      'X-QV-Session': 'test-phone',
      'X-QV-Token': 'T1',
    },
  })
})

test('a signed-out request carries no token', async () => {
  await fetchApi('post', '/api/user/login/', {data: {email: 'a@b.c'}})
  const [{headers, body} = {}] = fakeHttp.requests
  expect(headers).toMatchObject({Cookie: 'nftoken=null; localeId=zh-hk; nfcountry=HK'})
  expect(headers).not.toHaveProperty('X-QV-Token')
  expect(body).toBe('{"email":"a@b.c"}')
})

test("the caller's parameters override the defaults; lists repeat the name, null sends only the name", async () => {
  const params = {localeId: 'en', ids: [1, 2], flag: null, absent: undefined, text: 'a b&c'}
  await fetchCMSApi('get', '/x', {params})
  expect(fakeHttp.requests[0]?.url).toMatch(
    /\/x\?locale=zh-hk&localeId=en&nfcountry=HK&ids=1&ids=2&flag&text=a%20b%26c$/,
  )
  expect(fakeHttp.requests[0]?.headers?.['X-QV-Locale']).toBe('zh-hk')
})

const refused = {success: false, errorCode: '00002', errorMessage: '密碼錯誤'}
const crashed = {success: false, errorMessage: 'NullPointerException'}
const attach = [{name: 'mediaCategory', data: 'LOGO'}]

const offline = '網絡錯誤，請檢查你的網絡狀態。'
const general = '系統暫時未能處理，請稍後再試。'
const page = '<html>Maintenance</html>'

test.each<[what: string, reply: ScriptedReply | null, options: RequestOptions, outcome: Outcome]>([
  ['a successful reply resolves', {json: {success: true, data: 1}}, {}, {response: {success: true, data: 1}}],
  ['an empty reply resolves', {text: ''}, {}, {response: undefined}],
  ['an HTML page with status 200 rejects with a default message', {text: page}, {}, {error: {errorMessage: general}}],
  ['a refusal with status 200 rejects with its error', {json: refused}, {}, {error: refused}],
  [
    'a refusal without a reason rejects with a default message',
    {json: {success: false}},
    {},
    {error: {success: false, errorMessage: general}},
  ],
  [
    'a refusal with status 400 rejects with its error and the status',
    {status: 400, json: refused},
    {},
    {error: {...refused, status: 400}},
  ],
  [
    'a refusal with status 500 rejects with its error and the status',
    {status: 500, json: refused},
    {},
    {error: {...refused, status: 500}},
  ],
  [
    'a crashed service rejects with a default message',
    {status: 500, json: crashed},
    {},
    {error: {success: false, errorMessage: general, status: 500}},
  ],
  [
    'a gateway error rejects with a default message',
    {status: 502, json: {message: 'Bad Gateway'}},
    {},
    {error: {errorMessage: general, status: 502}},
  ],
  ['no reply rejects with the offline message', null, {}, {error: {errorMessage: offline, isNetworkIssue: true}}],
  [
    'an upload resolves',
    {json: {success: true, data: ['/a.jpg']}},
    {attach},
    {response: {success: true, data: ['/a.jpg']}},
  ],
  ['a refused upload rejects with its error', {json: refused}, {attach}, {error: refused}],
  [
    'an upload that gets an HTML page rejects with a default message',
    {text: page},
    {attach},
    {error: {errorMessage: general}},
  ],
])('fetchApi: %s', async (_what, reply, options, outcome) => {
  fakeHttp.reply = () => reply
  expect(await outcomeOf(fetchApi('post', '/api/x', options))).toEqual(outcome)
})

test('null values are removed from a reply at every level', async () => {
  const data = {name: null, list: [null, {url: null, id: 1}, 2, null], deep: {er: null}}
  fakeHttp.reply = () => ({json: {success: true, errorCode: null, data}})
  const {response} = await fetchApi('get', '/api/x')
  expect(JSON.stringify(response)).toBe('{"success":true,"data":{"list":[{"id":1},2],"deep":{}}}')
})

test.each<[what: string, reply: ScriptedReply | null, isSure: boolean]>([
  ['a refusal proves', {json: refused}, true],
  ['a refusal with status 400 proves', {status: 400, json: refused}, true],
  ['a refusal with status 500 proves', {status: 500, json: refused}, true],
  ['a lost connection does not prove', null, false],
  ['a gateway timeout does not prove', {status: 504, text: page}, false],
  ['a crashed service does not prove', {status: 500, json: crashed}, false],
])('%s that the request was not carried out', async (_what, reply, isSure) => {
  fakeHttp.reply = () => reply
  const {error} = await outcomeOf(fetchApi('post', '/api/x'))
  expect(isUnanswered(error)).toBe(!isSure)
})

test('an upload is a POST request without parameters, and its cookie carries the token', async () => {
  await fetchApi('get', '/api/uploadfile', {attach, params: {a: 1}}, 'T1')
  expect(fakeHttp.requests[0]).toEqual({
    method: 'POST',
    url: expect.stringMatching(/\/api\/uploadfile$/),
    headers: {cookie: 'nftoken=T1; localeId=zh-hk; nfcountry=HK', enctype: 'multipart/form-data'},
    parts: attach,
  })
})
