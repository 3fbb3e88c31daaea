import {BugReporter} from '@/core'
import {storage} from '@/platform/storage'
import type {LeftTalk} from './talk'

const KEY = 'leftConversations'

/** A conversation with a draft or with unsent messages. */
export interface LeftConversation extends LeftTalk {
  /** Missing before the first message. Until then, `receiver`, the customer, identifies the conversation. */
  conversationId?: string
  receiver?: string
}

interface Left {
  userId: string
  conversations: LeftConversation[]
}

/** Restores the dates, which are strings in JSON. */
const revived = ({copies, ...left}: LeftConversation): LeftConversation => ({
  ...left,
  copies: copies.map(copy => ({...copy, createdAt: copy.createdAt && new Date(copy.createdAt)})),
})

let written: string | null = null
let forgetOpenOnes = () => undefined as void

/** Keeps drafts and unsent messages on the device, as a phone may end the app before everything is sent. */
export const savedConversations = {
  /** Returns what this account has saved, and deletes what another account has. */
  async read(userId: string): Promise<LeftConversation[]> {
    written = await storage.get(KEY)
    const left = written ? (JSON.parse(written) as Left) : undefined
    if (left?.userId === userId) return left.conversations.map(revived)
    savedConversations.write(userId, [])
    return []
  },
  write(userId: string, conversations: LeftConversation[]) {
    const text = conversations.length ? JSON.stringify({userId, conversations} satisfies Left) : null
    if (text === written) return
    written = text
    const saved = text === null ? storage.remove(KEY) : storage.set(KEY, text)
    saved.catch(BugReporter.logError)
  },
  /** On sign-out: nothing is kept. */
  forget() {
    forgetOpenOnes()
    written = null
    storage.remove(KEY).catch(BugReporter.logError)
  },
  onForget(forget: () => void) {
    forgetOpenOnes = forget
  },
}
