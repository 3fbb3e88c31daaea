import {APP_NAME, WEB_SOCKETS_URL} from '@/buildSettings'
import {readJson, sessionOwner, sessionToken} from '@/core'
import {clock} from '@/platform/clock'
import {openSocket} from '@/platform/socket'
import type {Socket} from '@/platform/socket/types'

interface Receiver {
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
  /** It comes back only when the person, the network or a return to the app asks for it. */
  hasGivenUp: boolean
}

export interface ReplyFrame {
  success?: boolean
  action?: string
  data?: unknown
  errorMessage?: string
}

interface LineOptions {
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
  /** A line that was signed in is over. Unless it broke, the phone may still deliver what it was given. */
  onEnded: (hasBroken: boolean) => void
}

export interface ChatLine {
  /** False when no line is signed in: the frame was not written. */
  send(frame: {action: string; request?: object}): boolean
  /** The person's own attempt, once the line has given up. */
  reconnect(): void
  /** The phone has a network again, or the person is back: time for the next attempt. A quiet line may be dead. */
  wake(): void
  close(): void
}

export const LINE_CLOSED: LineState = {
  currConvId: null,
  receiverInfo: {},
  connected: false,
  reconnecting: false,
  hasGivenUp: false,
}

const RETRIES = 6
const RETRY_MS = 2000
/** Phones lose lines without a word, between two networks or in a lift: one that owes an answer for so long is dead. */
const PATIENCE_MS = 10_000

/** Whatever else the service says, these frames get an answer each. */
const ANSWERED: readonly (string | undefined)[] = ['updateLoginInfo', 'sendMessage']
/** Nobody asked for it, and nobody can do anything about its failure. */
const UNHEARD = 'readMessage'

function frameOf(text: string): ReplyFrame | undefined {
  const frame = readJson(text)
  return typeof frame === 'object' && !Array.isArray(frame) ? (frame as ReplyFrame) : undefined
}

const nothing = () => undefined as void

/** The connection to one conversation. It signs in, and comes back by itself when it breaks or falls silent. */
export function openChatLine(options: LineOptions): ChatLine {
  const {conversationId, receiver, userType, userId} = options
  let state = LINE_CLOSED
  let socket: Socket | undefined
  let isSignedIn = false
  let retries = 0
  let cancelRetry = nothing
  /** When the socket was opened, or the service last said something. */
  let provenAt = 0
  let owedAnswers = 0
  let cancelDoubt = nothing

  const change = (part: Partial<LineState>) => {
    state = {...state, ...part}
    options.onChange(state)
  }

  const giveUp = () => {
    retries = 0
    change({connected: false, reconnecting: false, hasGivenUp: true})
  }
  /** Nobody, after a session has run out, is told so by the service. */
  const isOthersSession = () => ![userId, undefined].includes(sessionOwner.get())

  const drop = (hasBroken: boolean) => {
    cancelRetry()
    cancelDoubt()
    socket?.close()
    socket = undefined
    const wasSignedIn = isSignedIn
    isSignedIn = false
    if (wasSignedIn) options.onEnded(hasBroken)
  }

  const expectAnswers = (count: number) => {
    owedAnswers = count
    cancelDoubt()
    if (count > 0) cancelDoubt = clock.after(PATIENCE_MS, () => comeBack(false))
  }

  /** At once after a line that has lived; a service that hangs up on everybody must not be called without a pause. */
  function comeBack(hasBroken: boolean, hasLived = isSignedIn) {
    drop(hasBroken)
    if (!state.reconnecting) {
      change({reconnecting: true})
      if (hasLived) return open()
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

  /** A refusal may name any action, or none: it belongs to the oldest frame that waits for an answer. */
  function withOwnAction(frame: ReplyFrame): ReplyFrame {
    if (frame.success || owedAnswers === 0 || ANSWERED.includes(frame.action)) return frame
    return {...frame, action: isSignedIn ? 'sendMessage' : 'updateLoginInfo'}
  }

  function receive(text: string) {
    provenAt = clock.now()
    retries = 0
    const said = frameOf(text)
    if (!said || (said.action === UNHEARD && !said.success)) return
    const frame = withOwnAction(said)
    if (ANSWERED.includes(frame.action)) expectAnswers(Math.max(0, owedAnswers - 1))
    if (!frame.success) {
      // Nothing else comes of a line that lets nobody in.
      if (frame.action === 'updateLoginInfo') giveUp()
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
    provenAt = clock.now()
    let openedAt = Infinity

    const opening = openSocket(WEB_SOCKETS_URL, {
      onOpen: () => {
        openedAt = clock.now()
        void signIn(opening)
      },
      onMessage: receive,
      onError: () => {
        change({reconnecting: true})
        comeBack(true)
      },
      onClose: () => comeBack(true, clock.now() - openedAt >= RETRY_MS),
    })
    socket = opening
    // The sign-in's, which includes the way to the service.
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
      if (!socket || wokenAt - provenAt >= PATIENCE_MS) {
        change({reconnecting: true})
        return open()
      }
      if (owedAnswers > 0) return
      // What was heard last may have come by a network that the phone has left since.
      cancelDoubt()
      cancelDoubt = clock.after(PATIENCE_MS, () => {
        if (provenAt <= wokenAt) comeBack(false)
      })
    },
    close: () => drop(false),
  }
}
