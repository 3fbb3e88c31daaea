import {isFromPreviousSession, isSessionOver, UploadError} from '@/core'
import type {ShownError} from '@/core'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {network} from '@/platform/network'
import {getConversationInfo} from '../../requests'
import {createVoice} from '../composer/voice'
import type {DisplayMessage} from '../messageModel'
import {openChatAction, unsentFile, uploadFailure} from '../uploadFailure'
import {DISCONNECTED, openChatConnection} from './chatConnection'
import type {ChatConnection, ConnectionState} from './chatConnection'
import type {HistoryState} from './history'
import {createMessageSync} from './messageSync'
import type {SyncSnapshot} from './messageSync'

export interface ConversationIds {
  userId: string | undefined
  /** Known from a link or an earlier visit; otherwise the reply to the chat's sign-in contains it. */
  conversationId?: string
  /** The customer's user id. */
  receiver?: string
}

interface ConversationState {
  connection: ConnectionState
  history: HistoryState
  messages: readonly DisplayMessage[]
}

/** The draft and unsent messages, as they are saved on the device or handed over to another object. */
export interface ConversationSnapshot extends SyncSnapshot {
  draft: string
  /** Files or a voice message that the pro has sent are not uploaded yet. After a restart they are reported as lost. */
  hasFiles: boolean
}

/** Shows an error dialog, even when the pro has left the conversation. `secondaryAction` adds a button to it. */
export type ShowError = (
  errorMessage?: ShownError['errorMessage'],
  secondaryAction?: ShownError['secondaryAction'],
) => void

interface ConversationOptions {
  showError: ShowError
  /** Called whenever the back end returns the conversation's id: at first, and after each reconnect. */
  onIdReceived: (conversationId: string) => void
  /** The content to save has changed, or a screen was opened or closed. */
  onChange: () => void
  /** For content that changes often, such as the draft: saves it a moment later. */
  saveSoon: () => void
}

const AWAY_RETRY_MS = 30_000

/**
 * The live state of one conversation: its messages and its connection. The connection stays open while a screen shows
 * the conversation and, after that, until everything is sent.
 */
export function createLiveConversation(
  ids: ConversationIds,
  {showError, onIdReceived, onChange, saveSoon}: ConversationOptions,
) {
  const listeners = new Set<() => void>()
  let state: ConversationState = {connection: DISCONNECTED, history: {isFetching: false, error: null}, messages: []}
  const change = (part: Partial<ConversationState>) => {
    state = {...state, ...part}
    listeners.forEach(listener => listener())
  }

  let connection: ChatConnection | undefined
  let subscriptions: (() => void)[] = []
  let isClosed = false
  let openScreens = 0
  let focusedScreens = 0
  let conversationId = ids.conversationId
  let customerName: string | undefined
  let draft = ''
  /** Uploads in progress, and failed ones that the pro can retry. */
  let uploads = 0
  const failedUploads = new Set<{localIds: readonly string[]; retry: () => void}>()

  const rememberId = (id: string | undefined) => {
    if (id) {
      conversationId = id
      onIdReceived(id)
    }
    return conversationId
  }
  const sync = createMessageSync(ids.userId, {
    findConversation: async () =>
      ids.receiver ? rememberId((await getConversationInfo(undefined, ids.receiver)).data?.conversationId) : undefined,
    write: request => connection?.send({action: 'sendMessage', request}) ?? false,
    onMessages: messages => change({messages}),
    onHistory: history => change({history}),
    onRefused: errorMessage => showError(errorMessage, openChatButton()),
    // A pro who has left the conversation does not need its history.
    onHistoryFailed: errorMessage => openScreens > 0 && showError(errorMessage),
    onProgress: updateConnection,
  })

  /** For an error dialog: a button that opens the conversation, unless the pro is looking at it. */
  const openChatButton = () => (focusedScreens > 0 ? undefined : openChatAction(ids))

  /** Reports files or a recording that could not be sent, with the customer's name if the pro no longer sees them. */
  const reportUnsent = (error: unknown, isVisible = true) => {
    const {requestError} = error instanceof UploadError ? error : {}
    // After signing in again, the pro returns to the conversation and finds the files there.
    if (isClosed || (openScreens > 0 && isFromPreviousSession(requestError))) return
    // The request itself reports an ended session. With the same text, only one dialog opens.
    if (focusedScreens > 0 && (isVisible || isSessionOver(requestError))) return showError(uploadFailure(error))
    showError(unsentFile(error, customerName), openChatButton())
  }
  const voice = createVoice(reportUnsent, () => {
    // A recording may still be uploading when the pro signs out.
    if (!isClosed) onChange()
  })
  /** Includes a voice message that is still being recorded, or waits for the pro to press "send". */
  const hasUnsentFiles = () => uploads > 0 || voice.state().status !== 'idle'

  const sendReadReceipt = () => {
    if (focusedScreens > 0 && appState.current() === 'active') connection?.send({action: 'readMessage'})
  }

  function connect() {
    // "inactive" does not count: an iPhone is in this state while its notifications cover the app, and keeps the
    // connection open.
    let isInBackground = appState.current() === 'background'
    subscriptions = [
      network.onChange(isReachable => {
        // In the background only unsent messages and files need a connection; a return to the app checks it anyway.
        if (isReachable && (!isInBackground || sync.isSending() || hasUnsentFiles())) connection?.wake()
      }),
      appState.onChange(status => {
        if (status === 'background') isInBackground = true
        if (status !== 'active') return
        sendReadReceipt()
        if (isInBackground || state.connection.hasGivenUp) connection?.wake()
        isInBackground = false
      }),
      // A pro who has left the screen or the app does not see the button to reconnect.
      clock.every(AWAY_RETRY_MS, () => {
        if ((focusedScreens === 0 || isInBackground) && state.connection.hasGivenUp && sync.isSending())
          connection?.wake()
      }),
    ]
    connection = openChatConnection({
      ...ids,
      userType: 'S',
      onChange: next => {
        customerName = next.receiverInfo.name ?? customerName
        change({connection: next})
      },
      onSignedIn: id => {
        sync.signedIn(rememberId(id ?? undefined))
        // For messages that arrived before the socket connected.
        sendReadReceipt()
      },
      onReceived: frame => {
        sync.received(frame)
        if (frame.action === 'receiveMessage') sendReadReceipt()
      },
      onError: frame => {
        if (frame.action === 'sendMessage') return sync.refused(frame)
        // Otherwise the sign-in was refused, for example because the session has ended. Unsent messages wait until the
        // pro signs in again, and only a pro who is looking at the conversation sees the error.
        if (openScreens === 0) disconnect()
        else if (focusedScreens > 0) sync.refused(frame)
      },
      onEnded: sync.ended,
    })
  }
  function disconnect() {
    subscriptions.forEach(release => release())
    subscriptions = []
    connection?.close()
    connection = undefined
    change({connection: DISCONNECTED})
  }
  /** While no screen is open, the connection is needed only for what is still to be sent. */
  function updateConnection() {
    if (isClosed) return
    if (openScreens === 0) {
      if (sync.isSending() && !connection) connect()
      else if (!sync.isSending() && connection) disconnect()
    }
    onChange()
  }

  return {
    ...sync,
    ids,
    voice,
    id: () => conversationId,
    /** In a conversation that was opened by a link, the customer's id is known only from their messages. */
    customerId: () => ids.receiver ?? state.messages.find(({isOwner, system}) => !isOwner && !system)?.user._id,
    /** Call this when a screen opens the conversation, and the returned function when that screen closes. */
    enter() {
      openScreens += 1
      if (connection) connection.wake()
      else connect()
      onChange()
      return () => {
        openScreens -= 1
        if (openScreens === 0) voice.stopRecording()
        updateConnection()
      }
    },
    /** The same for a screen that gains and loses focus. Messages count as read only in focus. */
    focus() {
      focusedScreens += 1
      sendReadReceipt()
      return () => {
        focusedScreens -= 1
      }
    },
    reconnect: () => connection?.reconnect(),
    wake: () => connection?.wake(),
    reportUnsent,
    hasUnsentFiles,
    /** Remembers how to retry a failed upload, and the local ids of the messages that belong to it. */
    addFailedUpload: (localIds: readonly string[], retry: () => void) => void failedUploads.add({localIds, retry}),
    /** Retries a message that the service refused, or that may have been lost, or whose upload failed. */
    sendAgain(localId: string) {
      const upload = [...failedUploads].find(({localIds}) => localIds.includes(localId))
      if (!upload) return sync.sendAgain(localId)
      failedUploads.delete(upload)
      upload.retry()
    },
    /** Call this when an upload begins, and the returned function when it ends. */
    trackUpload() {
      uploads += 1
      onChange()
      return () => {
        uploads -= 1
        // Not saved at once: when a browser tab is closed, it first aborts the upload, which must still be reported as
        // lost at the next start.
        saveSoon()
      }
    },
    draft: () => draft,
    saveDraft(text: string) {
      draft = text
      saveSoon()
    },
    /** Discards the draft and the recording when the pro goes back. */
    discardDraft() {
      // The same conversation may be open on a screen below.
      if (openScreens > 1) return
      draft = ''
      voice.discard()
    },
    /** Resumes sending after the pro has signed in. */
    resumeSending() {
      if (state.connection.hasGivenUp) connection?.wake()
      updateConnection()
    },
    isOpen: () => openScreens > 0,
    /** Whether the conversation can be removed from memory: no screen shows it, and nothing is left to send or save. */
    isEmpty: () => openScreens === 0 && !draft && !hasUnsentFiles() && sync.isSettled(),
    snapshot: (): ConversationSnapshot => ({
      ...sync.snapshot(),
      draft,
      hasFiles: uploads > 0 || voice.state().status === 'sending',
    }),
    /** Adds the content of a snapshot. */
    restore({draft: savedDraft, ...unsent}: ConversationSnapshot) {
      draft ||= savedDraft
      sync.restore(unsent)
      updateConnection()
    },
    /** Ends the conversation for good: nothing is sent or reported afterwards. */
    close() {
      isClosed = true
      disconnect()
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    state: () => state,
  }
}

export type LiveConversation = ReturnType<typeof createLiveConversation>
