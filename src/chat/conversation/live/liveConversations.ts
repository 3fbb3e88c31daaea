import {BugReporter} from '@/core'
import {clock} from '@/platform/clock'
import {lostFiles, openChatAction} from '../uploadFailure'
import {createLiveConversation} from './liveConversation'
import type {ConversationIds, LiveConversation, ShowError} from './liveConversation'
import {savedConversations} from './savedConversations'
import type {SavedConversation} from './savedConversations'

/*
 * "The service" is the chat's part of the back end. The modules of this folder:
 * - `liveConversation` is the state of one conversation and connects the modules below. `liveConversations` holds all
 *   that are open or have unsent content. Screens use them through `useChatMessage`.
 * - `sending` turns what the pro writes into messages. They wait in the `outbox` and are sent over the
 *   `chatConnection`, a WebSocket.
 * - `messageList` holds the messages that the screen shows: the pro's new ones, those that the socket delivers, and the
 *   pages of the `history`.
 * - `messageSync` makes sure that each message is sent once and shown once, even if the connection breaks.
 * - `savedConversations` keeps drafts and unsent messages on the device, in case the phone ends the app.
 */

/** Debounces saving while the pro types. */
const SAVE_DELAY_MS = 500

const hasContentToSave = ({draft, hasFiles, copies, known}: SavedConversation) =>
  Boolean(draft || hasFiles || copies.length || known.length)

/** The conversations that are open, or have a draft or unsent messages. All belong to one account. */
export function createLiveConversations() {
  const conversations = new Set<LiveConversation>()
  let owner: string | undefined
  /** Whether the saved conversations have been loaded. Saving before that would overwrite them. */
  let hasLoadedSaved = false
  let cancelSaving = () => undefined as void

  function save() {
    cancelSaving()
    for (const conversation of conversations) if (conversation.isEmpty()) conversations.delete(conversation)
    if (!owner || !hasLoadedSaved) return
    const snapshots = [...conversations].map(conversation => ({
      conversationId: conversation.id(),
      receiver: conversation.ids.receiver,
      ...conversation.snapshot(),
    }))
    savedConversations.write(owner, snapshots.filter(hasContentToSave))
  }

  function close(conversation: LiveConversation) {
    conversations.delete(conversation)
    conversation.close()
  }

  function switchAccount(userId: string | undefined) {
    if (userId === owner) return
    conversations.forEach(close)
    owner = userId
    hasLoadedSaved = false
  }

  function create(ids: ConversationIds, showError: ShowError): LiveConversation {
    const conversation: LiveConversation = createLiveConversation(ids, {
      showError,
      // The same conversation may have been opened by the customer's id before, and by its own id now, or vice versa.
      onIdReceived: id => {
        const duplicate = [...conversations].find(
          other =>
            // A running upload ends in the object that started it, so that one has to stay.
            other !== conversation && !other.isOpen() && !other.hasUnsentFiles() && other.id() === id,
        )
        if (!duplicate) return
        close(duplicate)
        conversation.restore(duplicate.snapshot())
      },
      onChange: () => {
        // `save` removes empty conversations, perhaps also a new one before its screen has called `enter`.
        if (ids.userId === owner && !conversation.isEmpty()) conversations.add(conversation)
        save()
      },
      saveSoon: () => {
        cancelSaving()
        cancelSaving = clock.after(SAVE_DELAY_MS, save)
      },
    })
    // A conversation without a user must not be found again after the sign-in.
    if (ids.userId) conversations.add(conversation)
    return conversation
  }

  /** After a sign-in, sends all that is still unsent, also from an earlier run of the app. No screen has to be open. */
  async function sendUnsent(userId: string, showError: ShowError) {
    switchAccount(userId)
    if (hasLoadedSaved) return conversations.forEach(conversation => conversation.resumeSending())
    const saved = await savedConversations.read(userId)
    if (hasLoadedSaved || owner !== userId) return
    hasLoadedSaved = true
    for (const {conversationId, receiver, ...snapshot} of saved) {
      findOrCreate({userId, conversationId, receiver}, showError).restore(snapshot)
      if (snapshot.hasFiles) showError(lostFiles, openChatAction({conversationId, receiver}))
    }
    save()
  }

  function findOrCreate(ids: ConversationIds, showError: ShowError): LiveConversation {
    const {conversationId, receiver} = ids
    const existing = [...conversations].find(conversation =>
      conversationId
        ? conversation.id() === conversationId
        : receiver !== undefined && conversation.customerId() === receiver,
    )
    return existing ?? create(ids, showError)
  }

  return {
    /** Returns the conversation with its draft and unsent messages, for a screen that shows it. */
    openConversation(ids: ConversationIds, showError: ShowError): LiveConversation {
      // The session has ended. After the sign-in, the screen replaces this conversation, and the others continue.
      if (!ids.userId) return create(ids, showError)
      switchAccount(ids.userId)
      if (!hasLoadedSaved) sendUnsent(ids.userId, showError).catch(BugReporter.logError)
      return findOrCreate(ids, showError)
    },
    sendUnsent,
    forget: () => switchAccount(undefined),
  }
}

const conversations = createLiveConversations()
savedConversations.onForget(conversations.forget)
export const {openConversation, sendUnsent} = conversations
