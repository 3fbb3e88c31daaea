import {APP_NAME, WEB_SOCKETS_URL} from '@/buildSettings'
import {readJson, sessionOwner, sessionToken} from '@/core'
import {clock} from '@/platform/clock'
import {openSocket} from '@/platform/socket'
import type {Socket} from '@/platform/socket/types'

export interface Receiver {
  name?: string
  logoUrl?: string
}

export interface LineState {
  /** Conversation of the last sign-in. */
  currConvId: string | null
  /** The customer, as the last sign-in told. */
  receiverInfo: Receiver
  /** Signed in. Stays true while the line comes back by itself. */
  connected: boolean
  reconnecting: boolean
  /** The present line is not the first one. */
  reconnected: boolean
}

export interface ReplyFrame {
  success?: boolean
  action?: string
  data?: unknown
  errorMessage?: string
}

export interface LineOptions {
  conversationId?: string
  /** The customer's user id, where no conversation id is known. */
  receiver?: string
  userType: 'S'
  /** Whose line it is. It never signs in for somebody else. */
  userId: string | undefined
  onChange: (state: LineState) => void
  /** After each sign-in, on the first line and on every later one. */
  onSignedIn: (conversationId: string | null) => void
  onReceived: (frame: ReplyFrame) => void
  onError: (frame: ReplyFrame) => void
}

export interface ChatLine {
  /** False when no line is signed in: the frame was not written. */
  send(frame: {action: string; request?: object}): boolean
  /** The person's own attempt, once the line has given up. */
  reconnect(): void
  /** The phone has a network again, or the person is back: a line that gave up meanwhile tries anew. */
  wake(): void
  close(): void
}

export const LINE_CLOSED: LineState = {
  currConvId: null,
  receiverInfo: {},
  connected: false,
  reconnecting: false,
  reconnected: false,
}

const RETRIES = 6
const RETRY_MS = 2000

function frameOf(text: string): ReplyFrame | undefined {
  const frame = readJson(text)
  return typeof frame === 'object' && !Array.isArray(frame) ? frame as ReplyFrame : undefined
}

/** The connection to one conversation. It signs in, and comes back by itself when it breaks. */
export function openChatLine(options: LineOptions): ChatLine {
  const {conversationId, receiver, userType, userId} = options
  let state = LINE_CLOSED
  let socket: Socket | undefined
  let isSignedIn = false
  let retries = 0
  let hasGivenUp = false
  let cancelRetry = () => undefined as void

  const change = (part: Partial<LineState>) => {
    state = {...state, ...part}
    options.onChange(state)
  }

  const giveUp = () => {
    hasGivenUp = true
    change({connected: false, reconnecting: false, reconnected: false})
  }
  /** Nobody, after a session has run out, is told so by the service. */
  const isOthersSession = () => ![userId, undefined].includes(sessionOwner.get())

  async function signIn(opened: Socket) {
    const nftoken = await sessionToken.read()
    if (socket !== opened) return
    // Closes it as well.
    if (isOthersSession()) return open()
    const request = {
      nftoken: nftoken || null,
      userType,
      source: APP_NAME,
      ...(conversationId ? {conversationId} : receiver ? {receiver} : {}),
    }
    opened.send(JSON.stringify({action: 'updateLoginInfo', request}))
  }

  function receive(text: string) {
    const frame = frameOf(text)
    if (!frame) return
    if (!frame.success) return options.onError(frame)
    if (frame.action !== 'updateLoginInfo') return options.onReceived(frame)
    const {conversationId: currConvId = null, receiver: receiverInfo = {}} =
      (frame.data ?? {}) as {conversationId?: string; receiver?: Receiver}
    isSignedIn = true
    const reconnected = state.reconnected || state.reconnecting
    change({currConvId, receiverInfo, connected: true, reconnecting: false, reconnected})
    options.onSignedIn(currConvId)
  }

  function open() {
    cancelRetry()
    socket?.close()
    isSignedIn = false
    hasGivenUp = false
    if (isOthersSession()) return giveUp()
    let openedAt: number | undefined

    const closed = () => {
      socket = undefined
      isSignedIn = false
      if (state.reconnecting) {
        if (retries >= RETRIES) {
          retries = 0
          return giveUp()
        }
        retries += 1
        cancelRetry = clock.after(RETRY_MS, open)
        return
      }
      change({reconnecting: true})
      // A service that hangs up on everybody must not be called without a pause.
      const hasLived = openedAt !== undefined && clock.now() - openedAt >= RETRY_MS
      if (hasLived) open()
      else cancelRetry = clock.after(RETRY_MS, open)
    }

    const opening = openSocket(WEB_SOCKETS_URL, {
      onOpen: () => {
        openedAt = clock.now()
        retries = 0
        void signIn(opening)
      },
      onMessage: receive,
      onError: () => {
        change({reconnecting: true})
        // Its own close may come late or never; from here on we speak for it.
        opening.close()
        closed()
      },
      onClose: closed,
    })
    socket = opening
  }

  const reconnect = () => {
    change({reconnecting: true, reconnected: false})
    open()
  }

  open()
  return {
    send: frame => {
      if (!socket || !isSignedIn || isOthersSession()) return false
      socket.send(JSON.stringify(frame))
      return true
    },
    reconnect,
    wake: () => {
      if (hasGivenUp) reconnect()
    },
    close: () => {
      cancelRetry()
      socket?.close()
      socket = undefined
    },
  }
}
