import {sessionOwner} from '@/core'
import {fakeSockets} from '@/platform/socket/fake'
import {openChatConnection} from './chatConnection'
import type {ChatConnection, ConnectionState} from './chatConnection'

jest.useFakeTimers()
beforeEach(() => {
  fakeSockets.opened.length = 0
})
const connections: ChatConnection[] = []
afterEach(() => connections.splice(0).forEach(connection => connection.close()))

const last = () => fakeSockets.opened.at(-1)!
const signIn = async () => {
  last().open()
  await jest.advanceTimersByTimeAsync(0)
  last().say({success: true, action: 'updateLoginInfo', data: {conversationId: 'C1', receiver: {name: 'Mei'}}})
}

function open(ids: {conversationId?: string; receiver?: string} = {receiver: 'U1'}) {
  const states: ConnectionState[] = []
  const heard: unknown[] = []
  const connection = openChatConnection({
    ...ids,
    userType: 'S',
    userId: 'P1',
    onChange: state => states.push(state),
    onSignedIn: () => heard.push('signed in'),
    onReceived: frame => heard.push(frame),
    onError: frame => heard.push(frame),
    onEnded: hasBroken => heard.push(hasBroken ? 'broken' : 'silent'),
  })
  connections.push(connection)
  return {connection, heard, state: () => states.at(-1)}
}

test.each([
  [{conversationId: 'C1', receiver: 'U1'}, {conversationId: 'C1'}],
  [{receiver: 'U1'}, {receiver: 'U1'}],
  [{}, {}],
])('a connection opened with %j signs in with %j', async (ids, named) => {
  open(ids)
  last().open()
  await jest.advanceTimersByTimeAsync(0)
  expect(last().sent.map(text => JSON.parse(text))).toEqual([
    {action: 'updateLoginInfo', request: {nftoken: null, userType: 'S', source: expect.any(String), ...named}},
  ])
})

test('a broken connection reconnects at once, and shows as connected in the meantime', async () => {
  const {state} = open()
  await signIn()
  await jest.advanceTimersByTimeAsync(3000)
  last().drop()
  expect(fakeSockets.opened).toHaveLength(2)
  expect(state()).toMatchObject({connected: true, reconnecting: true})
  await signIn()
  expect(state()).toMatchObject({connected: true, reconnecting: false, receiverInfo: {name: 'Mei'}})
})

test('a connection that ends right after the sign-in reconnects only after a pause', async () => {
  open()
  await signIn()
  last().drop()
  await jest.advanceTimersByTimeAsync(1999)
  expect(fakeSockets.opened).toHaveLength(1)
  await jest.advanceTimersByTimeAsync(1)
  expect(fakeSockets.opened).toHaveLength(2)
})

test('the connection gives up after six retries, until the pro asks for another attempt', async () => {
  const {connection, state} = open()
  await signIn()
  last().fail()
  for (let retry = 1; retry <= 6; retry++) {
    await jest.advanceTimersByTimeAsync(2000)
    expect(fakeSockets.opened).toHaveLength(1 + retry)
    expect(state()?.connected).toBe(true)
    last().fail()
  }
  await jest.advanceTimersByTimeAsync(60_000)
  expect(fakeSockets.opened).toHaveLength(7)
  expect(state()).toMatchObject({connected: false, reconnecting: false})

  connection.reconnect()
  expect(state()).toMatchObject({connected: false, reconnecting: true})
  connection.wake()
  expect(fakeSockets.opened).toHaveLength(8)
  await signIn()
  expect(state()).toMatchObject({connected: true, reconnecting: false})
})

test('a refused sign-in is not retried until the pro asks for it', async () => {
  const {connection, state} = open()
  last().open()
  await jest.advanceTimersByTimeAsync(0)
  last().say({success: false, action: 'updateLoginInfo', errorMessage: 'no'})
  last().drop()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(fakeSockets.opened).toHaveLength(1)
  expect(state()).toMatchObject({connected: false, hasGivenUp: true})
  connection.reconnect()
  expect(state()).toMatchObject({reconnecting: true, hasGivenUp: false})
  await signIn()
  expect(state()).toMatchObject({connected: true, reconnecting: false})
})

test('a connection is replaced if a reply takes ten seconds, even without an error', async () => {
  const {connection, heard, state} = open()
  await signIn()
  connection.send({action: 'sendMessage'})
  await jest.advanceTimersByTimeAsync(9000)
  last().say({success: true, action: 'sendMessage'})
  await jest.advanceTimersByTimeAsync(60_000)
  expect(fakeSockets.opened).toHaveLength(1)

  connection.send({action: 'sendMessage'})
  await jest.advanceTimersByTimeAsync(10_000)
  expect(fakeSockets.opened).toHaveLength(2)
  expect(heard.at(-1)).toBe('silent')
  expect(state()).toMatchObject({connected: true, reconnecting: true})
  // The new socket does not open either: after the timeout and a pause the next one follows.
  await jest.advanceTimersByTimeAsync(12_000)
  expect(fakeSockets.opened).toHaveLength(3)
})

test.each(['error', undefined])(
  'a refusal with the action %j counts for the message that waits for a reply',
  async action => {
    const {connection, heard} = open()
    await signIn()
    connection.send({action: 'sendMessage'})
    last().say({success: false, action, errorMessage: 'no'})
    expect(heard.at(-1)).toMatchObject({action: 'sendMessage', errorMessage: 'no'})
    await jest.advanceTimersByTimeAsync(60_000)
    expect(fakeSockets.opened).toHaveLength(1)
  },
)

test('waking a connection that has been silent for ten seconds opens a new one', async () => {
  const {connection} = open()
  await signIn()
  await jest.advanceTimersByTimeAsync(5000)
  connection.wake()
  expect(fakeSockets.opened).toHaveLength(1)
  await jest.advanceTimersByTimeAsync(5000)
  connection.wake()
  connection.wake()
  expect(fakeSockets.opened).toHaveLength(2)
})

test('a connection that was woken is replaced unless it receives another frame within ten seconds', async () => {
  const {connection} = open()
  await signIn()
  const wakeAndWait = async (isHeard: boolean) => {
    last().say({success: true, action: 'receiveMessage'})
    await jest.advanceTimersByTimeAsync(1000)
    connection.wake()
    await jest.advanceTimersByTimeAsync(1000)
    if (isHeard) last().say({success: true, action: 'receiveMessage'})
    await jest.advanceTimersByTimeAsync(9000)
    return fakeSockets.opened.length
  }
  expect(await wakeAndWait(true)).toBe(1)
  expect(await wakeAndWait(false)).toBe(2)
})

test('a closed connection neither reconnects nor reports anything', async () => {
  const {connection, heard} = open()
  last().fail()
  connection.close()
  await jest.advanceTimersByTimeAsync(10_000)
  expect(fakeSockets.opened).toHaveLength(1)
  expect(heard).toEqual([])
})

test('a connection neither sends nor reconnects once another user has signed in', async () => {
  sessionOwner.set('P1')
  const {connection, state} = open()
  await signIn()
  sessionOwner.set('P2')
  expect(connection.send({action: 'sendMessage'})).toBe(false)
  last().fail()
  await jest.advanceTimersByTimeAsync(2000)
  expect(fakeSockets.opened).toHaveLength(1)
  expect(state()).toMatchObject({connected: false, reconnecting: false})
  sessionOwner.set(undefined)
})

test('malformed frames and refused read receipts are ignored', async () => {
  const {heard} = open()
  await signIn()
  for (const text of ['', 'null', '[]', 'no json', '7', '{"action":"readMessage","success":false}']) last().say(text)
  last().say({success: false, action: 'sendMessage', errorMessage: 'no'})
  expect(heard).toEqual(['signed in', {success: false, action: 'sendMessage', errorMessage: 'no'}])
})
