import {QueryClientProvider} from '@tanstack/react-query'
import {act, renderHook} from '@testing-library/react-native'
import type {PropsWithChildren} from 'react'
import {Provider} from 'react-redux'
import {clearUser, queryClient, SIGNIN, UploadError} from '@/core'
import type {ErrorRecord} from '@/core'
import {previousSessionError} from '@/core/session/owner'
import {createTestStore} from '@/core/testStore'
import {fakeAppState} from '@/platform/app-state/fake'
import {fakeHttp} from '@/platform/http/fake'
import {fakeNetwork} from '@/platform/network/fake'
import {fakeSockets} from '@/platform/socket/fake'
import type {ChatMessage} from '../../requests'
import {openConversation, sendUnsent} from './liveConversations'
import {savedConversations} from './savedConversations'
import {useChatMessage} from './useChatMessage'

const focus = {isFocused: true}
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => focus.isFocused,
}))

const ME = '202405120317'
const THEM = '202405010142'
const message = (messageId: number, text: string, senderId = ME): ChatMessage => ({
  messageId,
  senderId,
  type: 'TEXT',
  message: text,
  created: '2026-03-04 18:05:00',
})

/** Newest first. */
let stored: ChatMessage[]
let ids: number

beforeEach(() => {
  jest.useFakeTimers()
  stored = [message(1, 'hello', THEM)]
  ids = 10
  focus.isFocused = true
  fakeAppState.become('active')
  fakeSockets.opened.length = 0
  fakeHttp.requests.length = 0
  fakeHttp.reply = () => ({json: {success: true, data: {messages: stored, totalCount: stored.length, offset: 0}}})
  queryClient.clear()
  savedConversations.forget()
})
afterEach(() => jest.useRealTimers())

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const socket = () => fakeSockets.opened.at(-1)!
const framesOf = (frameAction: string, connection: {sent: string[]}) =>
  connection.sent
    .map(text => JSON.parse(text) as {action: string; request?: {message?: string}})
    .filter(({action}) => action === frameAction)
const sentTexts = (connection = socket()) => framesOf('sendMessage', connection).map(({request}) => request?.message)
const receipts = () => framesOf('readMessage', socket()).length

async function signIn() {
  socket().open()
  await wait()
  act(() => socket().say({success: true, action: 'updateLoginInfo', data: {conversationId: 'C1'}}))
  await wait()
}
const say = async (frame: object) => {
  act(() => socket().say(frame))
  await wait()
}
/** The service stores a text, and replies. */
async function answer(text: string) {
  const data = message(ids++, text)
  stored = [data, ...stored]
  await say({success: true, action: 'sendMessage', data})
}

async function open(userId = ME, store = createTestStore()) {
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: {userId}}})
  const wrapper = ({children}: PropsWithChildren) => (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    </Provider>
  )
  const {result, unmount, rerender} = renderHook(() => useChatMessage({consumerId: THEM}), {wrapper})
  await signIn()
  return {
    store,
    unmount,
    cover: () => {
      focus.isFocused = false
      rerender({})
    },
    actions: store.actions,
    send: (text: string) => act(() => result.current.onSend(text)),
    chat: () => result.current,
    texts: () => result.current.messages.map(({text, sent, isOwner}) => (sent || !isOwner ? text : `${text}…`)),
  }
}

test('messages sent in a row are marked as sent together, shortly after the last reply', async () => {
  const {send, texts} = await open()
  for (const text of ['a', 'b', 'c']) send(text)
  expect(sentTexts()).toEqual(['a', 'b', 'c'])
  await answer('a')
  await answer('b')
  await wait(299)
  await answer('c')
  await wait(299)
  expect(texts()).toEqual(['c…', 'b…', 'a…', 'hello'])
  await wait(1)
  expect(texts()).toEqual(['c', 'b', 'a', 'hello'])
})

test('a refused message stays unsent, and can be sent again after the next one was accepted', async () => {
  const {send, texts, chat, actions} = await open()
  send('refused')
  send('taken')
  await say({success: false, action: 'sendMessage', errorMessage: 'Not now'})
  await answer('taken')
  await wait(300)
  expect(texts()).toEqual(['taken', 'refused…', 'hello'])
  expect(chat().messages.map(({messageId, refused}) => [messageId, refused])).toEqual([
    [10, undefined],
    [undefined, true],
    [1, undefined],
  ])
  expect(actions).toContainEqual(
    expect.objectContaining({type: 'TRIGGER_MODAL_ERROR', error: {errorMessage: 'Not now'}}),
  )

  act(() => chat().sendAgain(chat().messages[1]!._id))
  await answer('refused')
  await wait(300)
  expect(sentTexts()).toEqual(['refused', 'taken', 'refused'])
  expect(texts()).toEqual(['refused', 'taken', 'hello'])
})

test.each([
  ['if it is accepted after a refusal of something else', () => answer('taken')],
  [
    'if the history has it',
    async () => {
      stored = [message(ids++, 'taken'), ...stored]
      act(() => socket().fail())
      await wait(2000)
      await signIn()
    },
  ],
])('a message is not shown as refused %s', async (_, arrive) => {
  const {send, texts, chat} = await open()
  send('taken')
  await say({success: false, action: 'error', errorMessage: 'Busy'})
  await arrive()
  await wait(300)
  expect(texts()).toEqual(['taken', 'hello'])
  expect(chat().messages[0]?.refused).toBeFalsy()
})

test('after a lost connection each message is sent once, in order', async () => {
  const {send, texts} = await open()
  send('arrived')
  send('lost')
  // Stored, but the connection broke before the reply.
  stored = [message(ids++, 'arrived'), ...stored]
  act(() => socket().fail())
  send('written meanwhile')
  await wait(2000)
  await signIn()
  // The history may be some seconds behind.
  expect(sentTexts()).toEqual([])
  await wait(10_000)
  expect(sentTexts()).toEqual(['lost', 'written meanwhile'])
  await answer('lost')
  await answer('written meanwhile')
  await wait(300)
  expect(texts()).toEqual(['written meanwhile', 'lost', 'arrived', 'hello'])
})

test('the first message of a conversation is sent once, even if the clock of the phone is ahead', async () => {
  stored = []
  const {send, texts} = await open()
  send('hello')
  stored = [message(ids++, 'hello')]
  act(() => socket().fail())
  await wait(2000)
  await signIn()
  await wait(20_000)
  expect(sentTexts()).toEqual([])
  expect(texts()).toEqual(['hello'])
})

test.each<[string, (conversation: Awaited<ReturnType<typeof open>>) => unknown]>([
  ['the phone is back online', () => act(() => fakeNetwork.become(true))],
  ['the app returns to the foreground', () => act(() => fakeAppState.become('active'))],
  [
    'the conversation has been closed for a while',
    ({unmount}) => {
      unmount()
      return wait(30_000)
    },
  ],
  [
    'the app has been in the background for a while',
    () => {
      act(() => fakeAppState.become('background'))
      return wait(30_000)
    },
  ],
  [
    'another screen has covered the conversation for a while',
    ({cover}) => {
      cover()
      return wait(30_000)
    },
  ],
])('a connection that gave up is retried when %s', async (_occasion, happen) => {
  const conversation = await open()
  for (let attempt = 0; attempt <= 6; attempt++) {
    act(() => socket().fail())
    await wait(2000)
  }
  conversation.send('from the lift')
  const {length} = fakeSockets.opened
  await wait(60_000)
  expect(fakeSockets.opened).toHaveLength(length)

  await happen(conversation)
  expect(fakeSockets.opened.length).toBeGreaterThan(length)
  await signIn()
  expect(sentTexts()).toEqual(['from the lift'])
})

test('a network change replaces a connection that has been silent for a while', async () => {
  await open()
  for (const _network of ['Wi-Fi', 'mobile data']) {
    await wait(10_000)
    const {length} = fakeSockets.opened
    act(() => fakeNetwork.become(true))
    expect(fakeSockets.opened).toHaveLength(length + 1)
    await signIn()
  }
})

test('in the background a network change reconnects only for uploads and unsent messages', async () => {
  const {send, chat} = await open()
  await wait(10_000)
  act(() => (['inactive', 'active', 'background'] as const).forEach(fakeAppState.become))
  act(() => fakeNetwork.become(true))
  await wait(20_000)
  expect(fakeSockets.opened).toHaveLength(1)

  const endUpload = chat().conversation.trackUpload()
  act(() => fakeNetwork.become(true))
  expect(fakeSockets.opened).toHaveLength(2)
  act(endUpload)
  await signIn()
  await wait(20_000)

  send('on my way')
  act(() => fakeNetwork.become(true))
  expect(fakeSockets.opened).toHaveLength(3)
})

test('while the history fails to load, new messages are sent, but unconfirmed ones are not resent', async () => {
  const {send, chat} = await open()
  const refused = () =>
    chat()
      .messages.filter(item => item.refused)
      .map(({text}) => text)
  send('unsure')
  fakeHttp.reply = () => ({json: {success: false, errorMessage: 'Down'}})
  act(() => socket().fail())
  await wait(2000)
  await signIn()
  // The second attempt fails as well.
  await wait(3000)
  send('new')
  expect(sentTexts()).toEqual(['new'])
  await answer('new')
  expect(refused()).toEqual(['unsure'])

  fakeHttp.reply = () => ({json: {success: true, data: {messages: stored, totalCount: stored.length, offset: 0}}})
  await act(async () => chat().sendAgain(chat().messages.find(({text}) => text === 'unsure')!._id))
  await wait(10_000)
  expect(sentTexts()).toEqual(['new', 'unsure'])
  expect(refused()).toEqual([])
})

test('a history that fails to load for lack of a session reports no error of its own', async () => {
  fakeHttp.reply = () => ({json: {success: false, errorCode: '00000', errorMessage: 'Sign in again'}})
  const {store} = await open()
  await wait(3000)
  expect(store.getState().error.notices).toEqual([])
})

test('unsent messages are sent once after the pro has left the conversation', async () => {
  const first = await open()
  first.send('arrived')
  stored = [message(ids++, 'arrived'), ...stored]
  act(() => socket().fail())
  first.send('from the tunnel')
  first.unmount()
  await wait(2000)
  await signIn()
  expect(sentTexts()).toEqual(['from the tunnel'])
  const {length} = fakeSockets.opened
  await answer('from the tunnel')
  await wait(60_000)
  expect(socket().isOpen).toBe(false)
  expect(fakeSockets.opened).toHaveLength(length)

  const second = await open()
  expect(sentTexts()).toEqual([])
  expect(second.texts()).toEqual(['from the tunnel', 'arrived', 'hello'])
})

test('reopening a conversation restores its draft and sends its unsent messages', async () => {
  const first = await open()
  act(() => socket().fail())
  first.send('from the tunnel')
  act(() => first.chat().conversation.saveDraft('half a sen'))
  first.unmount()

  const second = await open()
  expect(second.chat().conversation.draft()).toBe('half a sen')
  expect(sentTexts()).toEqual(['from the tunnel'])
  await answer('from the tunnel')
  await wait(300)
  expect(second.texts()).toEqual(['from the tunnel', 'hello'])
})

test('a conversation that was refused for an ended session connects again after the sign-in', async () => {
  const {store} = await open()
  await wait(3000)
  act(() => socket().drop())
  socket().open()
  await say({success: false, action: 'updateLoginInfo'})
  act(() => void store.dispatch(clearUser()))
  // As from a notification that is opened in the meantime.
  openConversation({userId: undefined, conversationId: 'C2'}, () => {})
  await wait(60_000)
  expect(fakeSockets.opened).toHaveLength(2)
  act(() => void store.dispatch({type: SIGNIN.SUCCESS, result: {data: {userId: ME}}}))
  expect(fakeSockets.opened).toHaveLength(3)
})

test('a message left unsent when the session ended is sent right after the sign-in', async () => {
  const {store, send, unmount} = await open()
  act(() => socket().fail())
  send('from the tunnel')
  await wait(2000)
  socket().open()
  await say({success: false, action: 'updateLoginInfo'})
  unmount()
  store.dispatch({type: SIGNIN.SUCCESS, result: {data: {userId: ME}}})
  await act(() => sendUnsent(ME, () => {}))
  await signIn()
  expect(sentTexts()).toEqual(['from the tunnel'])
})

test('an upload that fails without a session gets its own dialog only after the pro has left', async () => {
  const {store, chat, unmount} = await open()
  const failToSend = async (requestError: ErrorRecord) => {
    const upload = () => Promise.reject(new UploadError(requestError.errorMessage, requestError))
    const files = [{uri: 'a.jpg', data: {type: 'IMAGE'}}] as const
    await act(() => chat().sendFiles({files, upload, isPreviewOpen: () => false}))
    return store.getState().error.notices.map(({error}) => error.errorMessage)
  }
  expect(await failToSend(previousSessionError())).toEqual([])
  expect(chat().messages[0]).toMatchObject({image: 'a.jpg', refused: true})
  expect(await failToSend({success: false, errorCode: '00000', errorMessage: 'Expired'})).toEqual(['Expired'])
  unmount()
  expect(await failToSend(previousSessionError())).toHaveLength(2)
})

test('unsent messages are neither sent nor shown once another user has signed in', async () => {
  const first = await open()
  act(() => socket().fail())
  first.send('from the tunnel')
  first.unmount()
  const second = await open('202405129999', first.store)
  await wait(60_000)
  expect(fakeSockets.opened.flatMap(connection => sentTexts(connection))).toEqual([])
  expect(second.texts()).toEqual(['hello'])

  // The previous user's conversation still gets a message, as from an upload that ends late.
  act(() => first.chat().onSend('later still'))
  second.unmount()
  const third = await open('202405129999', first.store)
  expect(third.texts()).toEqual(['hello'])
})

test('read receipts are sent only while the conversation is in view', async () => {
  await open()
  // For the messages that were there before.
  expect(receipts()).toBe(1)
  const receive = (messageId: number) =>
    say({success: true, action: 'receiveMessage', data: message(messageId, 'hi', THEM)})
  await receive(2)
  expect(receipts()).toBe(2)
  act(() => fakeAppState.become('background'))
  await receive(3)
  expect(receipts()).toBe(2)
  act(() => fakeAppState.become('active'))
  expect(receipts()).toBe(3)
})
