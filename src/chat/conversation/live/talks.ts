import {BugReporter} from '@/core'
import {clock} from '@/platform/clock'
import {lostFiles, toConversation} from '../uploadFailure'
import {savedConversations} from './savedConversations'
import type {LeftConversation} from './savedConversations'
import {createTalk} from './talk'
import type {Talk, TalkIds, Tell} from './talk'

/*
 * The modules of this folder: `talks` holds every `talk`, the live state of one conversation. What the pro writes
 * (`sending`) waits in the `outbox`, goes out over the `chatLine`, a WebSocket, and shows in the `messageList` together
 * with what the socket and the `history` deliver. The `exchange` makes sure that each message is sent and shown once.
 * `left` saves drafts and unsent messages on the device, in case the phone ends the app. Screens use all this through
 * `useChatMessage`.
 */

/** Debounces saving while the pro types. */
const SAVE_DELAY_MS = 500

/** The conversations that are open, or in which something is unsent. All belong to one account. */
export function createTalks() {
  const talks = new Set<Talk>()
  let owner: string | undefined
  /** Whether the saved conversations have been read. Writing before that would wipe them out. */
  let isRead = false
  let cancelSaving = () => undefined as void

  function save() {
    cancelSaving()
    for (const talk of talks) if (talk.isEmpty()) talks.delete(talk)
    if (!owner || !isRead) return
    savedConversations.write(
      owner,
      [...talks].flatMap((talk): LeftConversation[] => {
        const left = talk.left()
        return left.draft || left.hasFiles || left.copies.length || left.known.length
          ? [{conversationId: talk.conversationId(), receiver: talk.ids.receiver, ...left}]
          : []
      }),
    )
  }

  function close(talk: Talk) {
    talks.delete(talk)
    talk.close()
  }

  function switchAccount(userId: string | undefined) {
    if (userId === owner) return
    talks.forEach(close)
    owner = userId
    isRead = false
  }

  function addTalk(ids: TalkIds, onTrouble: Tell): Talk {
    const talk: Talk = createTalk(ids, {
      onTrouble,
      // The same conversation may have been left under the customer's id and reopened by its own, or vice versa.
      onNamed: conversationId => {
        const left = [...talks].find(
          other =>
            // An upload ends in the talk that started it, so that one has to stay.
            other !== talk && !other.isOpen() && !other.hasFiles() && other.conversationId() === conversationId,
        )
        if (!left) return
        close(left)
        talk.takeOver(left.left())
      },
      onChange: () => {
        // An upload may end after the talk was removed here.
        if (ids.userId === owner && !talk.isEmpty()) talks.add(talk)
        save()
      },
      onTyping: () => {
        cancelSaving()
        cancelSaving = clock.after(SAVE_DELAY_MS, save)
      },
    })
    talks.add(talk)
    return talk
  }

  /** Sends what an earlier run of the app left unsent, whether or not the pro opens the conversation. */
  async function sendLeft(userId: string, onTrouble: Tell) {
    switchAccount(userId)
    if (isRead) return talks.forEach(talk => talk.resumeSending())
    const left = await savedConversations.read(userId)
    if (isRead || owner !== userId) return
    isRead = true
    for (const {conversationId, receiver, ...rest} of left) {
      talkOf({userId, conversationId, receiver}, onTrouble).takeOver(rest)
      if (rest.hasFiles) onTrouble(lostFiles, toConversation({conversationId, receiver}))
    }
    save()
  }

  function talkOf(ids: TalkIds, onTrouble: Tell): Talk {
    const {conversationId, receiver} = ids
    const known = [...talks].find(talk =>
      conversationId
        ? talk.conversationId() === conversationId
        : receiver !== undefined && talk.customerId() === receiver,
    )
    return known ?? addTalk(ids, onTrouble)
  }

  return {
    /** The talk of a conversation, with its draft and unsent messages. */
    openTalk(ids: TalkIds, onTrouble: Tell): Talk {
      switchAccount(ids.userId)
      if (ids.userId && !isRead) sendLeft(ids.userId, onTrouble).catch(BugReporter.logError)
      return talkOf(ids, onTrouble)
    },
    sendLeft,
    forget: () => switchAccount(undefined),
  }
}

const talks = createTalks()
savedConversations.onForget(talks.forget)
export const {openTalk, sendLeft} = talks
