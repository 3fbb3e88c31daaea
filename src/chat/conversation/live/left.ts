import {BugReporter} from '@/core'
import {storage} from '@/platform/storage'
import type {LeftTalk} from './talk'

const KEY = 'leftConversations'

/** One conversation in which a pro has typed something, or has not sent everything yet. */
export interface LeftConversation extends LeftTalk {
  /** Before the first message there is only the customer. */
  conversationId?: string
  receiver?: string
}

interface Left {
  userId: string
  conversations: LeftConversation[]
}

/** Times travel as texts. */
const revived = ({copies, ...left}: LeftConversation): LeftConversation => ({
  ...left,
  copies: copies.map(copy => ({...copy, createdAt: copy.createdAt && new Date(copy.createdAt)})),
})

let written: string | null = null
let forgetOpenOnes = () => undefined as void

/** What was left, on the device: a phone may end the app before everything has gone out. */
export const leftConversations = {
  /** Nothing of other people: what they left goes as somebody else signs in. */
  async read(userId: string): Promise<LeftConversation[]> {
    written = await storage.get(KEY)
    const left = written ? (JSON.parse(written) as Left) : undefined
    if (left?.userId === userId) return left.conversations.map(revived)
    leftConversations.write(userId, [])
    return []
  },
  write(userId: string, conversations: LeftConversation[]) {
    const text = conversations.length ? JSON.stringify({userId, conversations} satisfies Left) : null
    if (text === written) return
    written = text
    const saved = text === null ? storage.remove(KEY) : storage.set(KEY, text)
    saved.catch(BugReporter.logError)
  },
  /** Whoever signs out leaves nothing. */
  forget() {
    forgetOpenOnes()
    written = null
    storage.remove(KEY).catch(BugReporter.logError)
  },
  onForget(forget: () => void) {
    forgetOpenOnes = forget
  },
}
