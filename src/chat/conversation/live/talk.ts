import type {ShownError} from '@/core'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {network} from '@/platform/network'
import {getConversationInfo} from '../../requests'
import {createVoice} from '../composer/voice'
import type {DisplayMessage} from '../messageModel'
import {toConversation, unsentFile, uploadFailure} from '../uploadFailure'
import {LINE_CLOSED, openChatSocket} from './chatLine'
import type {ChatLine, LineState} from './chatLine'
import {createExchange} from './exchange'
import type {LeftExchange} from './exchange'
import type {HistoryState} from './history'

export interface TalkIds {
  userId: string | undefined
  /** Given by links; otherwise the first sign-in reply brings it. */
  conversationId?: string
  /** The customer's user id. */
  receiver?: string
}

interface TalkState {
  line: LineState
  history: HistoryState
  messages: readonly DisplayMessage[]
}

/** What is saved of a conversation when the pro leaves: the draft and unsent messages. */
export interface LeftTalk extends LeftExchange {
  draft: string
  /** Files or a voice message are still uploading. A later run of the app can only report them as lost. */
  hasFiles: boolean
}

/** Shows an error dialog, on whatever screen the pro is by then. `secondaryAction` adds a button to it. */
export type Tell = (errorMessage?: ShownError['errorMessage'], secondaryAction?: ShownError['secondaryAction']) => void

interface TalkOptions {
  /** Something could not be sent or read. */
  onTrouble: Tell
  /** The id of the conversation has become known. */
  onNamed: (conversationId: string) => void
  /** The content to save has changed, or the conversation was opened or closed. */
  onChange: () => void
  /** The same for changes that may be saved a moment later. */
  onTyping: () => void
}

const AWAY_RETRY_MS = 30_000

/**
 * The live state of one conversation: its messages and its connection, which stays open while a screen shows the
 * conversation and, after that, until everything is sent.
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
  let openScreens = 0
  let focusedScreens = 0
  let conversationId = ids.conversationId
  let customerName: string | undefined
  let draft = ''
  /** Uploads in progress. */
  let uploads = 0
  const unsentFiles = new Set<{copies: readonly string[]; again: () => void}>()

  const rememberId = (id: string | undefined) => {
    if (id) onNamed((conversationId = id))
    return conversationId
  }
  const exchange = createExchange(ids.userId, {
    findConversation: async () =>
      ids.receiver ? rememberId((await getConversationInfo(undefined, ids.receiver)).data?.conversationId) : undefined,
    write: request => line?.send({action: 'sendMessage', request}) ?? false,
    onMessages: messages => change({messages}),
    onHistory: history => change({history}),
    onRefused: errorMessage => onTrouble(errorMessage, wayBack()),
    // Of no use to a pro who has left the conversation.
    onHistoryFailed: errorMessage => openScreens > 0 && onTrouble(errorMessage),
    onProgress: updateLine,
  })

  /** For a dialog on another screen: a button that opens the conversation. */
  const wayBack = () => (focusedScreens > 0 ? undefined : toConversation(ids))

  /** Reports files or a recording that could not be sent, with the customer's name if the pro no longer sees them. */
  const tellUnsent = (error: unknown, isInSight = true) => {
    if (isOver) return
    if (focusedScreens > 0 && isInSight) return onTrouble(uploadFailure(error))
    onTrouble(unsentFile(error, customerName), wayBack())
  }
  const voice = createVoice(tellUnsent, () => {
    // A recording may still be uploading when its pro has signed out.
    if (!isOver) onChange()
  })
  const hasFiles = () => uploads > 0 || voice.state().status !== 'idle'

  const sendReadReceipt = () => {
    if (focusedScreens > 0 && appState.current() === 'active') line?.send({action: 'readMessage'})
  }

  function connect() {
    // "inactive" does not count: then an iPhone only shows its notifications over the app, and the connection stays
    // open.
    let isInBackground = appState.current() === 'background'
    releases = [
      network.onChange(isReachable => {
        // In the background only unsent messages and files need a connection; a return to the app checks it anyway.
        if (isReachable && (!isInBackground || exchange.isSending() || hasFiles())) line?.wake()
      }),
      appState.onChange(status => {
        if (status === 'background') isInBackground = true
        if (status !== 'active') return
        sendReadReceipt()
        if (isInBackground || state.line.hasGivenUp) line?.wake()
        isInBackground = false
      }),
      // Retries for a pro who is elsewhere and sees no button to reconnect.
      clock.every(AWAY_RETRY_MS, () => {
        if ((focusedScreens === 0 || isInBackground) && state.line.hasGivenUp && exchange.isSending()) line?.wake()
      }),
    ]
    line = openChatSocket({
      ...ids,
      userType: 'S',
      onChange: next => {
        customerName = next.receiverInfo.name ?? customerName
        change({line: next})
      },
      onSignedIn: id => {
        exchange.signedIn(rememberId(id ?? undefined))
        // Messages that arrived before the socket connected.
        sendReadReceipt()
      },
      onReceived: frame => {
        exchange.received(frame)
        if (frame.action === 'receiveMessage') sendReadReceipt()
      },
      onError: frame => {
        // The chat's sign-in was refused, as after an ended session: unsent messages wait until the pro signs in again.
        if (openScreens === 0 && frame.action !== 'sendMessage') disconnect()
        // A failed reconnect concerns only a pro who is looking at the conversation.
        else if (focusedScreens > 0 || frame.action === 'sendMessage') exchange.refused(frame)
      },
      onEnded: exchange.ended,
    })
  }
  function disconnect() {
    releases.forEach(release => release())
    releases = []
    line?.close()
    line = undefined
    change({line: LINE_CLOSED})
  }
  /** While no screen is open, the connection is needed only for what is still to be sent. */
  function updateLine() {
    if (isOver) return
    if (openScreens === 0 && exchange.isSending() !== Boolean(line)) (line ? disconnect : connect)()
    onChange()
  }

  return {
    ...exchange,
    ids,
    voice,
    conversationId: () => conversationId,
    /** After opening by a link, the customer's id is known only from their messages. */
    customerId: () => ids.receiver ?? state.messages.find(({isOwner, system}) => !isOwner && !system)?.user._id,
    /** Call it when a screen opens the conversation, and the returned function when that closes. */
    enter() {
      openScreens += 1
      if (line) line.wake()
      else connect()
      onChange()
      return () => {
        openScreens -= 1
        if (openScreens === 0) voice.stopRecording()
        updateLine()
      }
    },
    /** The same for a screen in focus, where messages count as read. */
    focus() {
      focusedScreens += 1
      sendReadReceipt()
      return () => {
        focusedScreens -= 1
      }
    },
    reconnect: () => line?.reconnect(),
    tellUnsent,
    hasFiles,
    /** Keeps files that could not be uploaded, by the ids of their copies, so that the pro can try again. */
    keepFiles: (copies: readonly string[], again: () => void) => void unsentFiles.add({copies, again}),
    sendAgain(localId: string) {
      const files = [...unsentFiles].find(({copies}) => copies.includes(localId))
      if (!files) return exchange.sendAgain(localId)
      unsentFiles.delete(files)
      files.again()
    },
    /** Call it when an upload begins, and the returned function when it ends. */
    noteUpload() {
      uploads += 1
      onChange()
      return () => {
        uploads -= 1
        // Saved with a delay: a browser tab that closes aborts the upload first, which must still be reported as lost.
        onTyping()
      }
    },
    draft: () => draft,
    keepDraft(text: string) {
      draft = text
      onTyping()
    },
    /** Discards the draft and the recording when the pro goes back. */
    discardDraft() {
      // The same conversation may be open on a screen below.
      if (openScreens > 1) return
      draft = ''
      voice.discard()
    },
    /** Resumes sending after the pro has signed in. */
    resumeSending: updateLine,
    isOpen: () => openScreens > 0,
    isEmpty: () => openScreens === 0 && !draft && !hasFiles() && exchange.isSettled(),
    left: (): LeftTalk => ({...exchange.left(), draft, hasFiles: uploads > 0 || voice.state().status === 'sending'}),
    takeOver({draft: leftDraft, ...left}: LeftTalk) {
      draft ||= leftDraft
      exchange.takeOver(left)
      updateLine()
    },
    /** Ends the talk for good: nothing is sent or reported afterwards. */
    close() {
      isOver = true
      disconnect()
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    state: () => state,
  }
}

export type Talk = ReturnType<typeof createTalk>
