import type {clock as appClock} from '@/platform/clock'
import type {SocketListeners} from '@/platform/socket/types'
import {fakeStorage} from '@/platform/storage/fake'
import type {ChatMessage} from '../../requests'
import type {LiveConversation} from './liveConversation'
import {createLiveConversations} from './liveConversations'
import {createSending} from './sending'

/**
 * A randomised test: a pro and a customer chat over connections that break, fall silent and return, while the pro
 * leaves, comes back and restarts the app. `RUNS=5000 npx jest exactlyOnce` tries more seeds, `SEED=7 RUNS=1` only one.
 */
const RUNS = Number(process.env.RUNS ?? 60)
const FIRST = Number(process.env.SEED ?? 1)

const ME = '202405120317'
const THEM = '202405010142'
const PHRASES = ['ok', '好的', '收到，謝謝！']

/** Time is simulated: nothing waits for real. */
interface Task {
  at: number
  run: number
  act: () => void
}
const mockTime = {
  now: 0,
  /** How much the phone's clock is ahead: it may be wrong or in another zone. */
  ahead: 0,
  /** Which run of the app this is. Tasks of the simulated service have 0 instead. */
  run: 0,
  tasks: [] as Task[],
}
function mockAfter(ms: number, act: () => void, run = mockTime.run) {
  const task: Task = {at: mockTime.now + Math.max(0, ms), run, act}
  mockTime.tasks.push(task)
  return () => {
    task.act = () => undefined
  }
}
const mockWorld = {} as ReturnType<typeof createWorld>

jest.mock('@/platform/clock', () => ({
  clock: {
    now: () => mockTime.now + mockTime.ahead,
    monotonicNow: () => mockTime.now,
    after: (ms: number, act: () => void) => mockAfter(ms, act),
    every: () => () => undefined,
    afterInteractions: (act: () => void) => mockAfter(0, act),
  } satisfies typeof appClock,
}))
jest.mock('@/platform/socket', () => ({
  openSocket: (_address: string, listeners: SocketListeners) => mockWorld.openSocket(listeners),
}))
jest.mock('../../requests', () => ({
  ...jest.requireActual<object>('../../requests'),
  getMessages: (_id: string, offset: number) => mockWorld.getMessages(offset),
  getConversationInfo: () => mockWorld.getInfo(),
}))

const settle = () => new Promise<void>(resolve => setImmediate(resolve))

/** Runs all that is due within this time, in order. */
async function pass(ms: number) {
  const until = mockTime.now + ms
  for (;;) {
    const next = mockTime.tasks.reduce<Task | undefined>(
      (first, task) => (task.at <= until && (!first || task.at < first.at) ? task : first),
      undefined,
    )
    if (!next) break
    mockTime.tasks.splice(mockTime.tasks.indexOf(next), 1)
    mockTime.now = Math.max(mockTime.now, next.at)
    // Planned by an earlier run of the app.
    if (next.run !== 0 && next.run !== mockTime.run) continue
    next.act()
    await settle()
  }
  mockTime.now = until
}

/** A random number generator that repeats its numbers for the same seed. */
function dice(seed: number) {
  let state = (seed * 2_654_435_761) >>> 0
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0
    let value = Math.imul(state ^ (state >>> 15), 1 | state)
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value
    return ((value ^ (value >>> 14)) >>> 0) / 4_294_967_296
  }
  return {
    chance: (part: number) => next() < part,
    upTo: (most: number) => Math.floor(next() * (most + 1)),
    pick: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)]!,
  }
}
type Dice = ReturnType<typeof dice>

const timeText = (moment: number) => new Date(moment + 8 * 3_600_000).toISOString().slice(0, 19).replace('T', ' ')

/** The conversation has no id before its first message. */
const idOf = (messages: readonly ChatMessage[]) => (messages.length ? 'C1' : undefined)

/** The simulated service and network. */
function createWorld({chance, upTo}: Dice) {
  const stored: ChatMessage[] = []
  const storedAt = new Map<unknown, number>()
  const connections = new Set<{sendToApp: (frame: object) => void; fail: () => void; close: () => void}>()
  /** Closed connections that still have frames for the service. */
  const leftover = new Set<object>()
  /** Until then the network delivers nothing, without an error. */
  let silentUntil = 0
  let isCalm = false
  let hasFailed = false
  const historyLagMs = chance(0.5) ? 0 : upTo(4000)
  const later = (ms: number, act: () => void) => mockAfter(ms, act, 0)
  const delay = () => (isCalm ? 50 : chance(0.1) ? upTo(5000) : 20 + upTo(300))

  function store(senderId: string, message: string) {
    const item: ChatMessage = {
      messageId: 1000 + stored.length,
      senderId,
      type: 'TEXT',
      message,
      created: timeText(mockTime.now),
    }
    stored.push(item)
    storedAt.set(item.messageId, mockTime.now)
    return item
  }

  /** Delivers frames in order. After a silence they wait up to as long again, like retransmitted data. */
  function createPipe(deliver: (frame: string) => void, onEmpty = () => {}) {
    const frames: {text: string; at: number}[] = []
    const next = (ms: number) =>
      later(ms, () => {
        const [frame] = frames
        if (!frame) return
        if (mockTime.now < silentUntil) return next(silentUntil - mockTime.now + upTo(silentUntil - frame.at))
        frames.shift()
        deliver(frame.text)
        if (frames.length) next(5)
        else onEmpty()
      })
    return {
      put(text: string) {
        frames.push({text, at: mockTime.now})
        if (frames.length === 1) next(delay())
      },
      isEmpty: () => !frames.length,
    }
  }

  function openSocket(listeners: SocketListeners) {
    const {run} = mockTime
    let isOpen = true
    /** After a break the service still handles what had reached it, for a moment. */
    let servedUntil = Infinity
    const hear = (act: () => void) => {
      if (isOpen && run === mockTime.run) act()
    }
    const toApp = createPipe(text => hear(() => listeners.onMessage(text)))
    const sendToApp = (frame: object) => toApp.put(JSON.stringify(frame))
    const toService = createPipe(
      text => {
        if (mockTime.now > servedUntil) return
        const {action, request} = JSON.parse(text) as {action: string; request?: {message?: string}}
        if (action === 'updateLoginInfo')
          sendToApp({success: true, action, data: {conversationId: idOf(stored), receiver: {}}})
        if (action !== 'sendMessage') return
        // Now and then a service loses a message, without any reply.
        if (!isCalm && chance(0.03)) return
        if (!isCalm && chance(0.03))
          sendToApp({success: false, action: chance(0.5) ? action : 'error', errorMessage: 'Not now'})
        else sendToApp({success: true, action, data: store(ME, request?.message ?? '')})
      },
      () => leftover.delete(toService),
    )
    const connection = {
      sendToApp,
      fail() {
        connections.delete(connection)
        servedUntil = mockTime.now + upTo(1500)
        hear(() => {
          isOpen = false
          listeners.onError()
        })
      },
      // What was written before is still delivered.
      close() {
        isOpen = false
        connections.delete(connection)
        if (!toService.isEmpty()) leftover.add(toService)
      },
    }
    connections.add(connection)
    later(delay() + Math.max(0, silentUntil - mockTime.now), () => hear(listeners.onOpen))
    return {
      send: (text: string) => {
        if (isOpen && run === mockTime.run) toService.put(text)
      },
      close: connection.close,
    }
  }

  const history = () => stored.filter(({messageId}) => storedAt.get(messageId)! <= mockTime.now - historyLagMs)

  /** An HTTP request: the reply contains what the history has when the request arrives. */
  function request<Data>(find: () => Data) {
    const {run} = mockTime
    // Fails now and then, but never twice in a row.
    hasFailed = !isCalm && !hasFailed && chance(0.1)
    const fails = hasFailed
    return new Promise<{data: Data}>((resolve, reject) =>
      later(delay() + Math.max(0, silentUntil - mockTime.now), () => {
        const data = find()
        later(delay(), () => {
          if (run !== mockTime.run) return
          if (fails) reject(new Error('offline'))
          else resolve({data})
        })
      }),
    )
  }

  return {
    stored,
    store,
    openSocket,
    getMessages: (offset: number) =>
      request(() => ({
        messages: history()
          .toReversed()
          .slice(offset, offset + 40),
        offset,
        totalCount: history().length,
      })),
    getInfo: () => request(() => ({conversationId: idOf(history())})),
    customerSays() {
      const data = store(THEM, 'hi')
      connections.forEach(connection => connection.sendToApp({success: true, action: 'receiveMessage', data}))
    },
    breakConnections: () => [...connections].forEach(connection => connection.fail()),
    closeConnections: () => [...connections].forEach(connection => connection.close()),
    /** Not while frames of an earlier silence may still be retransmitted: the app can't wait long enough for those. */
    fallSilent(ms: number) {
      if (!leftover.size && mockTime.now > silentUntil + 60_000) silentUntil = mockTime.now + ms
    },
    calmDown() {
      isCalm = true
    },
  }
}

async function play(seed: number) {
  const random = dice(seed)
  const {chance, upTo, pick} = random
  fakeStorage.values.clear()
  const ahead = chance(0.5) ? 0 : pick([-8, -1, 0.2, 1]) * 3_600_000
  Object.assign(mockTime, {now: Date.UTC(2026, 2, 4), ahead, run: mockTime.run + 1, tasks: []})
  const world = Object.assign(mockWorld, createWorld(random))
  const oldMessages = chance(0.2) ? 0 : upTo(90)
  for (let index = 0; index < oldMessages; index++) {
    mockTime.now += 3_600_000 * upTo(20)
    world.store(chance(0.5) ? ME : THEM, pick(PHRASES))
  }
  mockTime.now += 60_000 * upTo(600)
  const before = world.stored.length

  let app = createLiveConversations()
  let visit:
    {conversation: LiveConversation; leave: () => void; write: (text: string) => void; sent: string[]} | undefined
  const sent: string[] = []
  const log: string[] = []
  const note = (text: string) => log.push(`${((mockTime.now / 1000) % 100_000).toFixed(1)} ${text}`)

  const start = async () => {
    world.closeConnections()
    mockTime.run += 1
    app = createLiveConversations()
    await app.sendUnsent(ME, () => undefined)
  }
  const enter = () => {
    const ids = !before || chance(0.5) ? {receiver: THEM} : {conversationId: 'C1'}
    const conversation = app.openConversation({userId: ME, ...ids}, () => undefined)
    visit = {conversation, leave: conversation.enter(), write: createSending(conversation).onSend, sent: []}
  }
  const leave = () => {
    visit?.leave()
    visit = undefined
  }
  const write = () => {
    if (!visit?.conversation.state().connection.connected) return
    const text = pick(PHRASES)
    note(`write ${text}`)
    sent.push(text)
    visit.sent.push(text)
    visit.write(text)
  }
  const sendAgain = () =>
    visit?.conversation.state().messages.forEach(({refused, _id}) => {
      if (refused) visit?.conversation.sendAgain(_id)
    })
  const count = (texts: readonly (string | undefined)[], phrase: string) => texts.filter(text => text === phrase).length
  /** Checks that no message is shown twice, or missing even for a moment. */
  const checkScreen = () => {
    if (!visit) return
    const old = new Set(world.stored.slice(0, before).map(({messageId}) => messageId))
    const shown = visit.conversation
      .state()
      .messages.filter(({isOwner, messageId}) => isOwner && !old.has(messageId ?? ''))
      .map(({text}) => text)
    for (const phrase of PHRASES) {
      if (count(shown, phrase) > count(sent, phrase)) throw new Error(`${phrase} is doubled on the screen`)
      if (count(shown, phrase) < count(visit.sent, phrase)) throw new Error(`${phrase} has gone from the screen`)
    }
  }

  /** What may happen: how often, its name in the log, and the event itself. */
  const events: [number, string, () => unknown][] = [
    [10, '', write],
    [4, 'customer', world.customerSays],
    [2, 'break', world.breakConnections],
    [1, 'silence', () => world.fallSilent(upTo(28_000))],
    [2, 'older', () => visit?.conversation.readOlder()],
    [2, 'again', sendAgain],
    [2, 'leave or enter', () => (visit ? leave() : enter())],
    [
      1,
      'start',
      async () => {
        visit = undefined
        await start()
      },
    ],
  ]
  const weighted = events.flatMap(act => Array<typeof act>(act[0]).fill(act))
  try {
    await start()
    enter()
    for (let step = 0; step < 40; step++) {
      const [, name, act] = pick(weighted)
      if (name) note(name)
      await act()
      checkScreen()
      await pass(chance(0.3) ? 0 : chance(0.7) ? upTo(1500) : upTo(20_000))
      checkScreen()
    }
    world.calmDown()
    note('calm')
    await pass(120_000)
    if (!visit) enter()
    for (let turn = 0; turn < 4; turn++) {
      await pass(60_000)
      sendAgain()
      visit?.conversation.readOlder()
    }
    await pass(60_000)
    checkScreen()
    const arrived = world.stored
      .slice(before)
      .filter(({senderId}) => senderId === ME)
      .map(({message}) => message)
    expect(arrived.toSorted()).toEqual(sent.toSorted())
    expect(visit?.conversation.state().messages.map(({messageId}) => messageId)).toEqual(
      world.stored.toReversed().map(({messageId}) => messageId),
    )
  } catch (error) {
    throw new Error(`SEED=${seed}\n${log.join('\n')}\n${String(error)}`)
  }
}

test('each message is sent once and shown once, whatever happens to the connection', async () => {
  for (let seed = FIRST; seed < FIRST + RUNS; seed++) await play(seed)
}, 3_600_000)
