import {combineReducers} from 'redux'
import {connectChat, disconnectChat, fetchChatHistory, NEW_CHAT_MESSAGE, sendChat, uploadPhoto} from '@/core'
import type {Action} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import {createTestStore, settle} from '@/core/testStore'
import type {QuoteChatMessage} from './messages'
import {chatSaga} from './saga'
import {quoteChatReducer} from './slice'
import {utilityReducer} from './utilitySlice'

const says = (timestamp: number, message: string, more: Partial<QuoteChatMessage> = {}): QuoteChatMessage => ({
  senderId: 'C1',
  type: 'TEXT',
  timestamp,
  message,
  ...more,
})
const page = (quoteId: unknown, ...messages: QuoteChatMessage[]): Action => ({
  type: 'FETCH_CHAT_SUCCESS',
  quoteId,
  result: {success: true, data: {messages, timestamp: 50}},
})
const after = (...actions: Action[]) => actions.reduce(quoteChatReducer, quoteChatReducer(undefined, connectChat('Q1')))
const texts = (state: {chatMessage: QuoteChatMessage[]}) => state.chatMessage.map(({message}) => message)

test.each<[string, Action[], string[]]>([
  [
    'a reply repeats what is known',
    [page('Q1', says(2, 'b'), says(1, 'a')), page('Q1', says(2, 'b', {viewed: true}))],
    ['b', 'a'],
  ],
  ['messages a second apart', [page('Q1', says(1, 'a')), page('Q1', says(2, 'b'))], ['b', 'a']],
  [
    'the same words twice in one second',
    [page('Q1', says(1, 'ok'), says(1, 'ok')), page('Q1', says(1, 'ok'))],
    ['ok', 'ok'],
  ],
  ['a reply that was overtaken', [page('Q1', says(3, 'c')), page('Q1', says(1, 'a'))], ['c', 'a']],
  ['a reply to another chat', [page('Q1', says(1, 'a')), page('Q2', says(2, 'b'))], ['a']],
  ['a reply after the chat has closed', [disconnectChat(), page('Q1', says(1, 'a'))], []],
  ['an empty reply', [page('Q1', says(1, 'a')), {type: 'FETCH_CHAT_SUCCESS', quoteId: 'Q1'}], ['a']],
  [
    'a sent message that an event fetched first',
    [page('Q1', says(5, 'hi')), {type: 'SEND_CHAT_SUCCESS', quoteId: 'Q1', result: {data: [says(5, 'hi')]}}],
    ['hi'],
  ],
])('%s', (_case, actions, shown) => {
  const state = after(...actions)
  expect(texts(state)).toEqual(shown)
  expect(state.fetchingChatHistory).toBe(false)
})

test('a line about the phone number asks for a reload only when it is news', () => {
  const line = says(9, '', {system: true, status: 'SUPPLIER_ASK_VIEW_PHONE_A'})
  expect(after(page('Q1', line)).triggerContentRefresh).toBe(false)
  expect(after(page('Q1', says(1, 'a')), page('Q1', line)).triggerContentRefresh).toBe(true)
})

const signedIn = {user: {nftoken: 'T1', userId: 'P1'}}

/** The chat's own slice on the core's store, which knows the session and the errors. */
function openChat() {
  const store = createTestStore(chatSaga)
  store.replaceReducer(
    combineReducers({
      app: (state = {}) => state,
      auth: () => signedIn,
      error: (state = {}) => state,
      inSiteEvent: (state = {}) => state,
      intl: (state = {locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}) => state,
      chat: quoteChatReducer,
    }) as never,
  )
  store.dispatch(connectChat('Q1'))
  return store
}

test('an event fetches what is new, also what was written just before an own message', async () => {
  const asked: string[] = []
  fakeHttp.reply = ({url}) => {
    asked.push(url)
    const data = url.includes('/send') ? [says(101, 'mine', {senderId: 'P1'})] : {messages: [says(90, 'first')]}
    return {json: {success: true, data}}
  }
  const store = openChat()
  store.dispatch(fetchChatHistory('Q1', true))
  await settle()
  store.dispatch(sendChat({quoteId: 'Q1', message: 'mine'}))
  await settle()
  asked.length = 0
  for (const event of [
    {quoteId: 'Q2', timestamp: 100},
    {quoteId: 'Q1', timestamp: 80},
    {quoteId: 'Q1', timestamp: 100},
  ]) {
    store.dispatch({type: NEW_CHAT_MESSAGE, ...event})
  }
  await settle()
  expect(asked).toEqual([expect.stringMatching(/\/api\/quote\/Q1\/chat\/messages\?.*startts=90/)])
  store.stop()
})

test.each<[string, unknown, string[]]>([
  ['a list', ['u1'], ['u1']],
  ['a reply within the reply', '{"data":["u2"]}', ['u2']],
  ['a text that is no JSON', 'oops', []],
])('an upload answered with %s', (_case, data, resultUrl) => {
  const uploading = utilityReducer(undefined, uploadPhoto('QUOTE', '', 'p'))
  expect(utilityReducer(uploading, {type: 'UPLOAD_PHOTO_SUCCESS', result: {data}})).toMatchObject({
    photoUploaded: true,
    resultUrl,
  })
})

test('a message without an answer is looked for before it goes out again, and shows when the next one goes out', async () => {
  const history = [says(90, 'ok', {senderId: 'P1'})]
  const sent: string[] = []
  let isAnswered = false
  fakeHttp.reply = ({url, body}) => {
    if (!url.includes('/send')) return {json: {success: true, data: {messages: history}}}
    const {message} = JSON.parse(String(body)) as {message: string}
    sent.push(message)
    const said = says(100 + sent.length, message, {senderId: 'P1'})
    history.unshift(said)
    return isAnswered ? {json: {success: true, data: [said]}} : null
  }
  const store = openChat()
  const say = async (message: string) => {
    store.dispatch(sendChat({quoteId: 'Q1', message}))
    await settle()
    return (store.getState() as unknown as {chat: ReturnType<typeof quoteChatReducer>}).chat
  }
  store.dispatch(fetchChatHistory('Q1', true))
  await settle()
  // The same word as before: only one more of it counts.
  expect((await say('ok')).sendMessageError).toBeUndefined()
  expect(texts(await say('ok'))).toEqual(['ok', 'ok'])
  expect(sent).toEqual(['ok'])

  await say('one')
  isAnswered = true
  expect(texts(await say('two'))).toEqual(['two', 'one', 'ok', 'ok'])
  store.stop()
})
