import {BugReporter} from '@/core'
import {clock} from '@/platform/clock'
import {lostFiles, toConversation} from '../uploadFailure'
import {leftConversations} from './left'
import type {LeftConversation} from './left'
import {createTalk} from './talk'
import type {Talk, TalkIds, Tell} from './talk'

/*
 * Live talk with customers. `talks` knows every open `talk`. What the pro writes (`sending`) waits in the `outbox`, goes out on
 * the `chatLine`, and stands in the `messageList` beside what the line brings and the `history` holds; the `exchange` sees to it
 * that each message is sent and shown once. What has not gone out as the phone ends the app is `left` for the next start.
 */

/** Typing need not wait for the device. */
const REST_MS = 500

/** The talks that somebody has open, and those in which something was left. All are one person's. */
export function createTalks() {
  const talks = new Set<Talk>()
  let owner: string | undefined
  /** Before the device was read, writing would wipe out what an earlier run of the app left there. */
  let isRead = false
  let cancelKeeping = () => undefined as void

  function keep() {
    cancelKeeping()
    for (const talk of talks) if (talk.isEmpty()) talks.delete(talk)
    if (!owner || !isRead) return
    leftConversations.write(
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

  function belongTo(userId: string | undefined) {
    if (userId === owner) return
    talks.forEach(close)
    owner = userId
    isRead = false
  }

  function begin(ids: TalkIds, onTrouble: Tell): Talk {
    const talk: Talk = createTalk(ids, {
      onTrouble,
      // It may have been left under the customer's name and opened by a link, or the other way round.
      onNamed: conversationId => {
        const left = [...talks].find(
          other =>
            // Files go out from where they were sent.
            other !== talk && !other.hasGuests() && !other.hasFiles() && other.conversationId() === conversationId,
        )
        if (!left) return
        close(left)
        talk.takeOver(left.left())
      },
      onChange: () => {
        // An upload may end after everybody has left.
        if (ids.userId === owner && !talk.isEmpty()) talks.add(talk)
        keep()
      },
      onTyping: () => {
        cancelKeeping()
        cancelKeeping = clock.after(REST_MS, keep)
      },
    })
    talks.add(talk)
    return talk
  }

  /** What an earlier run of the app left goes out, whether or not somebody opens the conversation. */
  async function sendLeft(userId: string, onTrouble: Tell) {
    belongTo(userId)
    if (isRead) return talks.forEach(talk => talk.sendOn())
    const left = await leftConversations.read(userId)
    if (isRead || owner !== userId) return
    isRead = true
    for (const {conversationId, receiver, ...rest} of left) {
      talkOf({userId, conversationId, receiver}, onTrouble).takeOver(rest)
      if (rest.hasFiles) onTrouble(lostFiles, toConversation({conversationId, receiver}))
    }
    keep()
  }

  function talkOf(ids: TalkIds, onTrouble: Tell): Talk {
    const {conversationId, receiver} = ids
    const known = [...talks].find(talk =>
      conversationId
        ? talk.conversationId() === conversationId
        : receiver !== undefined && talk.customerId() === receiver,
    )
    return known ?? begin(ids, onTrouble)
  }

  return {
    /** The talk of a conversation, with whatever was left in it. */
    openTalk(ids: TalkIds, onTrouble: Tell): Talk {
      belongTo(ids.userId)
      if (ids.userId && !isRead) sendLeft(ids.userId, onTrouble).catch(BugReporter.logError)
      return talkOf(ids, onTrouble)
    },
    sendLeft,
    forget: () => belongTo(undefined),
  }
}

const talks = createTalks()
leftConversations.onForget(talks.forget)
export const {openTalk, sendLeft} = talks
