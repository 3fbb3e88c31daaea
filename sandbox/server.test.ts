import {startSandbox} from './server'

let origin = ''
let close = () => {}

beforeAll(async () => {
  const started = await startSandbox({port: 0, webRoot: '/nowhere'})
  origin = `http://127.0.0.1:${started.port}`
  close = started.close
})
afterAll(() => close())

type Json = any // eslint-disable-line @typescript-eslint/no-explicit-any -- replies of many shapes

const call = async (
  method: string,
  path: string,
  body?: object,
  headers: Record<string, string> = {},
): Promise<Json> => {
  const reply = await fetch(origin + path, {
    method,
    headers: {'content-type': 'application/json', ...headers},
    body: body && JSON.stringify(body),
  })
  return reply.json()
}

const signIn = async (world: string): Promise<string> =>
  (await call('POST', `/api/user/login/?world=${world}`, {email: 'pro@example.com', password: 'vako1234'})).data.nftoken

test('each world has its own data and its own log of requests', async () => {
  await call('PATCH', '/sandbox/state?world=one', {core: {country: 'CN', unread: {unreadChatMessages: 4}}})
  expect((await call('GET', '/api/ip2c', undefined, {cookie: 'world=one'})).data).toBe('CN')
  expect((await call('GET', '/api/ip2c', undefined, {cookie: 'world=two'})).data).toBe('HK')

  await call('PATCH', '/sandbox/state?world=one', {leads: {requests: {R24050101: {consumerName: {en: 'Somebody'}}}}})
  expect((await call('GET', '/sandbox/state?world=two')).leads.requests.R24050101.consumerName.en).toBe('Mei Ling Chan')

  const requests = await call('GET', '/sandbox/requests?world=one&path=/api/ip2c')
  expect(requests).toHaveLength(1)
  expect((await call('GET', '/sandbox/state?world=one')).core).toMatchObject({
    appMeta: {cs_phone_country_code: '+852'},
    unread: {unreadChatMessages: 4},
  })

  await call('POST', '/sandbox/reset?world=one')
  expect((await call('GET', '/sandbox/state?world=one')).core.country).toBe('HK')
  expect(await call('GET', '/sandbox/requests?world=one')).toEqual([])
})

test('a call fails in the ordered way, and works again after that', async () => {
  const order = (failure: object) => call('POST', '/sandbox/fail?world=failing', {path: '/api/ip2c', ...failure})
  const ask = () => fetch(`${origin}/api/ip2c?world=failing`)

  await order({errorCode: '00018', errorMessage: '金幣不足'})
  expect(await (await ask()).json()).toEqual({success: false, errorCode: '00018', errorMessage: '金幣不足'})
  await order({status: 503})
  expect((await ask()).status).toBe(503)
  await order({drop: true})
  await expect(ask()).rejects.toThrow()
  await order({delay: 120})
  const start = Date.now()
  expect((await (await ask()).json()).data).toBe('HK')
  expect(Date.now() - start).toBeGreaterThanOrEqual(119)
  expect((await (await ask()).json()).success).toBe(true)
})

test('the event request waits for an event, and an aborted one does not take it', async () => {
  const headers = {'x-qv-token': await signIn('events')}
  const controller = new AbortController()
  const aborted = fetch(`${origin}/api/events?world=events`, {headers, signal: controller.signal}).catch(
    () => 'aborted',
  )
  await new Promise(resolve => setTimeout(resolve, 50))
  controller.abort()
  expect(await aborted).toBe('aborted')
  await new Promise(resolve => setTimeout(resolve, 50))

  const pending = call('GET', '/api/events?world=events', undefined, headers)
  const first = await Promise.race([pending, new Promise(resolve => setTimeout(() => resolve('waiting'), 100))])
  expect(first).toBe('waiting')
  await call('POST', '/sandbox/event?world=events', {type: 'NCM', quoteId: 'Q1'})
  expect((await pending).data.events).toEqual([{type: 'NCM', quoteId: 'Q1'}])
})

test('an upload needs only the session cookie, and its file is served for any picture size', async () => {
  const upload = async (cookie: string): Promise<Json> => {
    const form = new FormData()
    form.append('mediaCategory', 'QUOTE')
    form.append('mediaFile', new Blob(['picture'], {type: 'image/jpeg'}), '../../報價.jpg')
    return (await fetch(`${origin}/api/uploadfile`, {method: 'POST', body: form, headers: {cookie}})).json()
  }
  expect((await upload('world=files; nftoken=null')).errorCode).toBe('00000')
  const {data} = await upload(`world=files; nftoken=${await signIn('files')}`)
  expect(data).toHaveLength(1)

  const reply = await fetch(`${data[0]}!banner-2x-webp`)
  expect(reply.headers.get('content-type')).toBe('image/jpeg')
  expect(await reply.text()).toBe('picture')
  const head = await fetch(data[0], {method: 'HEAD'})
  expect(decodeURIComponent(head.headers.get('x-amz-meta-filename') ?? '')).toBe('報價.jpg')
  expect(head.headers.get('content-length')).toBe('7')
})

test('signing out ends only that session, not the others of the same account', async () => {
  const [first, second] = [await signIn('sessions'), await signIn('sessions')]
  const isValid = async (token: string) =>
    (await call('POST', '/api/user/loginstatus/?world=sessions', undefined, {'x-qv-token': token})).success
  await call('POST', '/api/user/logout/?world=sessions', undefined, {'x-qv-token': first})
  expect([await isValid(first), await isValid(second)]).toEqual([false, true])
})

test("a customer's consent shows the phone number in the conversation, the quote and the request", async () => {
  const ask = async (method: string, path: string, body?: object) =>
    call(method, path, body, {cookie: 'world=phone', 'x-qv-token': token})
  const token = await signIn('phone')
  await ask('POST', '/api/quote/askViewPhone', {quoteId: 'Q24050129', reqId: 'R24050129'})
  const numbers = async () => [
    (await ask('GET', '/api/conversation?id=C7001')).data.phone,
    (await ask('GET', '/api/quote/Q24050129')).data.phone,
    (await ask('GET', '/api/projectdetail/R24050129')).data.phone,
  ]
  expect(await numbers()).toEqual([undefined, '6*** ****', '6*** ****'])
  await call('POST', '/sandbox/chat?world=phone', {conversationId: 'C7001', phone: 'yes'})
  expect(await numbers()).toEqual(['63325076', '6332 5076', '6332 5076'])
})
