import {BugReporter} from '@/core'
import {storage} from '@/platform/storage'
import type {ConversationSnapshot} from './liveConversation'

const KEY = 'leftConversations'

/** A conversation with a draft or with unsent messages. */
export interface SavedConversation extends ConversationSnapshot {
  /** Missing before the first message, for example. Then the customer's id identifies the conversation. */
  conversationId?: string
  /** The customer's user id. */
  receiver?: string
}

interface SavedData {
  userId: string
  conversations: SavedConversation[]
}

/** Restores the dates, which are strings in JSON. */
const withDates = ({copies, ...rest}: SavedConversation): SavedConversation => ({
  ...rest,
  copies: copies.map(copy => ({...copy, createdAt: copy.createdAt && new Date(copy.createdAt)})),
})

/** What the storage contains, to skip writing the same again. */
let written: string | null = null
let forgetOpenConversations = () => undefined as void

/** Keeps drafts and unsent messages on the device, as a phone may end the app before everything is sent. */
export const savedConversations = {
  /** Returns what this account has saved, and deletes what another account has. */
  async read(userId: string): Promise<SavedConversation[]> {
    written = await storage.get(KEY)
    const saved = written ? (JSON.parse(written) as SavedData) : undefined
    if (saved?.userId === userId) return saved.conversations.map(withDates)
    savedConversations.write(userId, [])
    return []
  },
  write(userId: string, conversations: SavedConversation[]) {
    const text = conversations.length ? JSON.stringify({userId, conversations} satisfies SavedData) : null
    if (text === written) return
    written = text
    const writing = text === null ? storage.remove(KEY) : storage.set(KEY, text)
    writing.catch(BugReporter.logError)
  },
  /** On sign-out: deletes everything, also from memory. */
  forget() {
    forgetOpenConversations()
    written = null
    storage.remove(KEY).catch(BugReporter.logError)
  },
  /** `liveConversations` registers here, and is not imported, so that a sign-out does not load the chat's code. */
  onForget(forget: () => void) {
    forgetOpenConversations = forget
  },
}
