import {APP_NAME, WEB_SOCKETS_URL} from '@/buildSettings'
import {readJson, sessionOwner, sessionToken} from '@/core'
import {clock} from '@/platform/clock'
import {openSocket} from '@/platform/socket'
import type {Socket} from '@/platform/socket/types'

interface Receiver {
  name?: string
  logoUrl?: string
}

export interface ConnectionState {
  /** Conversation id from the last sign-in reply. */
  currConvId: string | null
  /** The customer, from the last sign-in reply. */
  receiverInfo: Receiver
  /** Signed in. Stays true during automatic reconnects. */
  connected: boolean
  reconnecting: boolean
  /** No more automatic reconnects: only `reconnect` or `wake` starts another attempt. */
  hasGivenUp: boolean
}

export interface ReplyFrame {
  success?: boolean
  action?: string
  data?: unknown
  errorMessage?: string
}

interface ConnectionOptions {
  conversationId?: string
  /** The customer's user id, where no conversation id is known. */
  receiver?: string
  userType: 'S'
  /** The pro who opened the connection, which never signs in for another account. */
  userId: string | undefined
  onChange: (state: ConnectionState) => void
  /** Called after every sign-in, including those after a reconnect. */
  onSignedIn: (conversationId: string | null) => void
  onReceived: (frame: ReplyFrame) => void
  onError: (frame: ReplyFrame) => void
  /** A signed-in connection has ended. Unless it broke, the phone may still deliver what was written to it. */
  onEnded: (hasBroken: boolean) => void
}

export interface ChatConnection {
  /** Returns false, without writing the frame, while not signed in. */
  send(frame: {action: string; request?: object}): boolean
  /** For the pro's "reconnect" button, once there are no more automatic attempts. */
  reconnect(): void
  /** When the phone is back online or the pro is back: reconnects, or checks that the connection is still alive. */
  wake(): void
  close(): void
}

export const DISCONNECTED: ConnectionState = {
  currConvId: null,
  receiverInfo: {},
  connected: false,
  reconnecting: false,
  hasGivenUp: false,
}

const RETRIES = 6
const RETRY_MS = 2000
/** A connection can die without an error, as when the phone changes networks. This is the longest wait for a reply. */
const REPLY_TIMEOUT_MS = 10_000

/** Frames that the service answers with one reply each. */
const ANSWERED: readonly (string | undefined)[] = ['updateLoginInfo', 'sendMessage']
/** Its failures are ignored: the pro did not ask for it and can't do anything about them. */
const READ_RECEIPT = 'readMessage'

function frameOf(text: string): ReplyFrame | undefined {
  const frame = readJson(text)
  return typeof frame === 'object' && !Array.isArray(frame) ? (frame as ReplyFrame) : undefined
}

const nothing = () => undefined as void

/** The WebSocket of one conversation. It signs in, and reconnects by itself when it breaks or falls silent. */
export function openChatConnection(options: ConnectionOptions): ChatConnection {
  const {conversationId, receiver, userType, userId} = options
  let state = DISCONNECTED
  let socket: Socket | undefined
  let isSignedIn = false
  let retries = 0
  let cancelRetry = nothing
  /** When the socket was created, or last received a frame. */
  let lastHeardAt = 0
  let owedAnswers = 0
  let cancelTimeout = nothing

  const change = (part: Partial<ConnectionState>) => {
    state = {...state, ...part}
    options.onChange(state)
  }

  const giveUp = () => {
    retries = 0
    change({connected: false, reconnecting: false, hasGivenUp: true})
  }
  /** Whether another user has signed in. Without a session this is false: the service then refuses the sign-in. */
  const isOthersSession = () => {
    const owner = sessionOwner.get()
    return owner !== undefined && owner !== userId
  }

  const drop = (hasBroken: boolean) => {
    cancelRetry()
    cancelTimeout()
    socket?.close()
    socket = undefined
    const wasSignedIn = isSignedIn
    isSignedIn = false
    if (wasSignedIn) options.onEnded(hasBroken)
  }

  const expectAnswers = (count: number) => {
    owedAnswers = count
    cancelTimeout()
    if (count > 0) cancelTimeout = clock.after(REPLY_TIMEOUT_MS, () => retry(false))
  }

  /** Reconnects after a pause. Only the first attempt after a connection that had worked may be immediate. */
  function retry(hasBroken: boolean, hadWorked = isSignedIn) {
    drop(hasBroken)
    if (!state.reconnecting) {
      change({reconnecting: true})
      if (hadWorked) return open()
    } else if (retries >= RETRIES) {
      return giveUp()
    } else {
      retries += 1
    }
    cancelRetry = clock.after(RETRY_MS, open)
  }

  async function signIn(opened: Socket) {
    const nftoken = await sessionToken.read()
    if (socket !== opened) return
    // `open` closes the socket and gives up.
    if (isOthersSession()) return open()
    const request = {
      nftoken: nftoken || null,
      userType,
      source: APP_NAME,
      ...(conversationId ? {conversationId} : receiver ? {receiver} : {}),
    }
    opened.send(JSON.stringify({action: 'updateLoginInfo', request}))
  }

  /** A refusal may name any action, or none: it belongs to the oldest frame that waits for an answer. */
  function withOwnAction(frame: ReplyFrame): ReplyFrame {
    if (frame.success || owedAnswers === 0 || ANSWERED.includes(frame.action)) return frame
    return {...frame, action: isSignedIn ? 'sendMessage' : 'updateLoginInfo'}
  }

  function receive(text: string) {
    lastHeardAt = clock.now()
    retries = 0
    const received = frameOf(text)
    if (!received || (received.action === READ_RECEIPT && !received.success)) return
    const frame = withOwnAction(received)
    if (ANSWERED.includes(frame.action)) expectAnswers(Math.max(0, owedAnswers - 1))
    if (!frame.success) {
      if (frame.action === 'updateLoginInfo') {
        // A refused sign-in is not retried automatically, even if the service then closes the socket.
        drop(false)
        giveUp()
      }
      return options.onError(frame)
    }
    if (frame.action !== 'updateLoginInfo') return options.onReceived(frame)
    const {conversationId: currConvId = null, receiver: receiverInfo = {}} = (frame.data ?? {}) as {
      conversationId?: string
      receiver?: Receiver
    }
    isSignedIn = true
    change({currConvId, receiverInfo, connected: true, reconnecting: false})
    options.onSignedIn(currConvId)
  }

  function open() {
    drop(false)
    if (state.hasGivenUp) change({hasGivenUp: false})
    if (isOthersSession()) return giveUp()
    lastHeardAt = clock.now()
    let openedAt = Infinity

    const opening = openSocket(WEB_SOCKETS_URL, {
      onOpen: () => {
        openedAt = clock.now()
        void signIn(opening)
      },
      onMessage: receive,
      onError: () => {
        change({reconnecting: true})
        retry(true)
      },
      onClose: () => retry(true, clock.now() - openedAt >= RETRY_MS),
    })
    socket = opening
    // The reply to the sign-in. Its timeout also covers opening the socket.
    expectAnswers(1)
  }

  const reconnect = () => {
    change({reconnecting: true})
    open()
  }

  open()
  return {
    send: frame => {
      if (!socket || !isSignedIn || isOthersSession()) return false
      socket.send(JSON.stringify(frame))
      if (ANSWERED.includes(frame.action)) {
        if (owedAnswers === 0) expectAnswers(1)
        else owedAnswers += 1
      }
      return true
    },
    reconnect,
    wake: () => {
      if (state.hasGivenUp) return reconnect()
      const wokenAt = clock.now()
      if (!socket || wokenAt - lastHeardAt >= REPLY_TIMEOUT_MS) {
        change({reconnecting: true})
        return open()
      }
      if (owedAnswers > 0) return
      // The last frame may have come over a network that the phone has left since: reconnects unless another arrives.
      cancelTimeout()
      cancelTimeout = clock.after(REPLY_TIMEOUT_MS, () => {
        if (lastHeardAt <= wokenAt) retry(false)
      })
    },
    close: () => drop(false),
  }
}
