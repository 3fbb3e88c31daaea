import type {ShownError} from '@/core'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {network} from '@/platform/network'
import {getConversationInfo} from '../../requests'
import {createVoice} from '../composer/voice'
import type {DisplayMessage} from '../messageModel'
import {toConversation, unsentFile, uploadFailure} from '../uploadFailure'
import {LINE_CLOSED, openChatLine} from './chatLine'
import type {ChatLine, LineState} from './chatLine'
import {createExchange} from './exchange'
import type {LeftExchange} from './exchange'
import type {HistoryState} from './history'

export interface TalkIds {
  userId: string | undefined
  /** Given by links; else the first sign-in tells it. */
  conversationId?: string
  /** The customer's user id. */
  receiver?: string
}

interface TalkState {
  line: LineState
  history: HistoryState
  messages: readonly DisplayMessage[]
}

/** What a pro leaves in a conversation: typed, or still to be sent. */
export interface LeftTalk extends LeftExchange {
  draft: string
  /** Only this run of the app has them: they can be named, but not sent, by a later one. */
  hasFiles: boolean
}

/** Tells the pro, wherever the pro is by then. */
export type Tell = (errorMessage?: ShownError['errorMessage'], wayOn?: ShownError['wayOn']) => void

interface TalkOptions {
  /** The service refused something. */
  onTrouble: Tell
  /** A sign-in has told which conversation it is. */
  onNamed: (conversationId: string) => void
  /** What would be left has changed, or who is there. */
  onChange: () => void
  onTyping: () => void
}

const AWAY_RETRY_MS = 30_000

/**
 * What a pro has going with one customer: the messages, and the line that takes and brings them. It is open while
 * somebody looks at it, and then until everything has gone out.
 */
export function createTalk(ids: TalkIds, {onTrouble, onNamed, onChange, onTyping}: TalkOptions) {
  const listeners = new Set<() => void>()
  let state: TalkState = {line: LINE_CLOSED, history: {isFetching: false, error: null}, messages: []}
  const change = (part: Partial<TalkState>) => {
    state = {...state, ...part}
    listeners.forEach(listener => listener())
  }

  let line: ChatLine | undefined
  let releases: (() => void)[] = []
  let isOver = false
  let guests = 0
  let readers = 0
  let conversationId = ids.conversationId
  let customerName: string | undefined
  let draft = ''
  /** Files that the pro has sent and that are not stored yet. */
  let uploads = 0
  const unsentFiles = new Set<{copies: readonly string[]; again: () => void}>()

  const name = (id: string | undefined) => {
    if (id) onNamed((conversationId = id))
    return conversationId
  }
  const exchange = createExchange(ids.userId, {
    findConversation: async () =>
      ids.receiver ? name((await getConversationInfo(undefined, ids.receiver)).data?.conversationId) : undefined,
    write: request => line?.send({action: 'sendMessage', request}) ?? false,
    onMessages: messages => change({messages}),
    onHistory: history => change({history}),
    onRefused: errorMessage => onTrouble(errorMessage, wayBack()),
    // Whoever is elsewhere has nothing to do about it.
    onUnread: errorMessage => guests > 0 && onTrouble(errorMessage),
    onProgress: rest,
  })

  /** For whoever is elsewhere by then. */
  const wayBack = () => (readers > 0 ? undefined : toConversation(ids))

  /** Whoever has the files or the recording still before them only needs the reason. */
  const tellUnsent = (error: unknown, isInSight = true) => {
    if (isOver) return
    if (readers > 0 && isInSight) return onTrouble(uploadFailure(error))
    onTrouble(unsentFile(error, customerName), wayBack())
  }
  const voice = createVoice(tellUnsent, () => {
    // A recording may still be uploading when its pro has signed out.
    if (!isOver) onChange()
  })
  const hasFiles = () => uploads > 0 || voice.state().status !== 'idle'

  const tellRead = () => {
    if (readers > 0 && appState.current() === 'active') line?.send({action: 'readMessage'})
  }

  function call() {
    // Not for a glance at an iPhone's notifications, during which a line lives on.
    let isInBackground = appState.current() === 'background'
    releases = [
      network.onChange(isReachable => {
        // Whoever comes back gets a line that lives. Until then only what was written needs one.
        if (isReachable && (!isInBackground || exchange.isSending() || hasFiles())) line?.wake()
      }),
      appState.onChange(status => {
        if (status === 'background') isInBackground = true
        if (status !== 'active') return
        tellRead()
        if (isInBackground || state.line.hasGivenUp) line?.wake()
        isInBackground = false
      }),
      // Whoever is elsewhere sees no button to connect again.
      clock.every(AWAY_RETRY_MS, () => {
        if ((readers === 0 || isInBackground) && state.line.hasGivenUp && exchange.isSending()) line?.wake()
      }),
    ]
    line = openChatLine({
      ...ids,
      userType: 'S',
      onChange: next => {
        customerName = next.receiverInfo.name ?? customerName
        change({line: next})
      },
      onSignedIn: id => {
        exchange.signedIn(name(id ?? undefined))
        // What came before the line did.
        tellRead()
      },
      onReceived: frame => {
        exchange.received(frame)
        if (frame.action === 'receiveMessage') tellRead()
      },
      onError: frame => {
        // A session has ended meanwhile: the rest waits for the next one.
        if (guests === 0 && frame.action !== 'sendMessage') hangUp()
        else exchange.refused(frame)
      },
      onEnded: exchange.ended,
    })
  }
  function hangUp() {
    releases.forEach(release => release())
    releases = []
    line?.close()
    line = undefined
    change({line: LINE_CLOSED})
  }
  /** With nobody there the line is for what is still to be sent. */
  function rest() {
    if (isOver) return
    if (guests === 0 && exchange.isSending() !== Boolean(line)) (line ? hangUp : call)()
    onChange()
  }

  return {
    ...exchange,
    ids,
    voice,
    conversationId: () => conversationId,
    /** Who came by a link learns from the messages whose conversation it is. */
    customerId: () => ids.receiver ?? state.messages.find(({isOwner, system}) => !isOwner && !system)?.user._id,
    /** Somebody has the conversation open, until the answer is called. */
    enter() {
      guests += 1
      if (line) line.wake()
      else call()
      onChange()
      return () => {
        guests -= 1
        if (guests === 0) voice.letGo()
        rest()
      }
    },
    /** Somebody looks at it, and so reads what comes. */
    look() {
      readers += 1
      tellRead()
      return () => {
        readers -= 1
      }
    },
    reconnect: () => line?.reconnect(),
    tellUnsent,
    hasFiles,
    /** Files that could not be sent, by the ids of their copies: the pro may try them again. */
    keepFiles: (copies: readonly string[], again: () => void) => void unsentFiles.add({copies, again}),
    sendAgain(localId: string) {
      const files = [...unsentFiles].find(({copies}) => copies.includes(localId))
      if (!files) return exchange.sendAgain(localId)
      unsentFiles.delete(files)
      files.again()
    },
    /** Files are on their way into the conversation, until the answer is called. */
    noteUpload() {
      uploads += 1
      onChange()
      return () => {
        uploads -= 1
        // Not at once: a browser that is being closed ends the upload first.
        onTyping()
      }
    },
    draft: () => draft,
    keepDraft(text: string) {
      draft = text
      onTyping()
    },
    /** Whoever goes back drops what was only begun. */
    dropBegun() {
      // The same conversation may still be open below.
      if (guests > 1) return
      draft = ''
      voice.discard()
    },
    /** Once more after a sign-in. */
    sendOn: rest,
    hasGuests: () => guests > 0,
    isEmpty: () => guests === 0 && !draft && !hasFiles() && exchange.isSettled(),
    left: (): LeftTalk => ({...exchange.left(), draft, hasFiles: uploads > 0 || voice.state().status === 'sending'}),
    takeOver({draft: leftDraft, ...left}: LeftTalk) {
      draft ||= leftDraft
      exchange.takeOver(left)
      rest()
    },
    /** For good. */
    close() {
      isOver = true
      hangUp()
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    state: () => state,
  }
}

export type Talk = ReturnType<typeof createTalk>
