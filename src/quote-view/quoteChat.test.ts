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
    'a message that arrives twice is listed once',
    [page('Q1', says(2, 'b'), says(1, 'a')), page('Q1', says(2, 'b', {viewed: true}))],
    ['b', 'a'],
  ],
  ['messages a second apart are both listed', [page('Q1', says(1, 'a')), page('Q1', says(2, 'b'))], ['b', 'a']],
  [
    'equal messages of the same second are both listed',
    [page('Q1', says(1, 'ok'), says(1, 'ok')), page('Q1', says(1, 'ok'))],
    ['ok', 'ok'],
  ],
  [
    'an older message that arrives late is sorted by its time',
    [page('Q1', says(3, 'c')), page('Q1', says(1, 'a'))],
    ['c', 'a'],
  ],
  ['a reply for another chat is ignored', [page('Q1', says(1, 'a')), page('Q2', says(2, 'b'))], ['a']],
  ['a reply after the chat was closed is ignored', [disconnectChat(), page('Q1', says(1, 'a'))], []],
  [
    'an empty reply leaves the messages as they are',
    [page('Q1', says(1, 'a')), {type: 'FETCH_CHAT_SUCCESS', quoteId: 'Q1'}],
    ['a'],
  ],
  [
    'a sent message that an event has already fetched is listed once',
    [page('Q1', says(5, 'hi')), {type: 'SEND_CHAT_SUCCESS', quoteId: 'Q1', result: {data: [says(5, 'hi')]}}],
    ['hi'],
  ],
])('%s', (_case, actions, shown) => {
  const state = after(...actions)
  expect(texts(state)).toEqual(shown)
  expect(state.fetchingChatHistory).toBe(false)
})

test('a system message about the phone number triggers a refresh only if it is new', () => {
  const line = says(9, '', {system: true, status: 'SUPPLIER_ASK_VIEW_PHONE_A'})
  expect(after(page('Q1', line)).triggerContentRefresh).toBe(false)
  expect(after(page('Q1', says(1, 'a')), page('Q1', line)).triggerContentRefresh).toBe(true)
})

const signedIn = {user: {nftoken: 'T1', userId: 'P1'}}

/** A store with the chat's real reducer and saga and a signed-in pro, who has the chat of quote "Q1" open. */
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

test('a live event also fetches what the customer wrote just before the last message of the pro', async () => {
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
  ['from a list', ['u1'], ['u1']],
  ['from JSON inside the reply', '{"data":["u2"]}', ['u2']],
  ['as an empty list from invalid JSON', 'oops', []],
])('the URLs of uploaded photos are read %s', (_case, data, resultUrl) => {
  const uploading = utilityReducer(undefined, uploadPhoto('QUOTE', '', 'p'))
  expect(utilityReducer(uploading, {type: 'UPLOAD_PHOTO_SUCCESS', result: {data}})).toMatchObject({
    photoUploaded: true,
    resultUrl,
  })
})

test('a message without a reply is looked up before it is sent again, or when the next one is sent', async () => {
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
  // The history already contains the same text, which must not be mistaken for the new message.
  expect((await say('ok')).sendMessageError).toBeUndefined()
  expect(texts(await say('ok'))).toEqual(['ok', 'ok'])
  expect(sent).toEqual(['ok'])

  await say('one')
  isAnswered = true
  expect(texts(await say('two'))).toEqual(['two', 'one', 'ok', 'ok'])
  store.stop()
})
