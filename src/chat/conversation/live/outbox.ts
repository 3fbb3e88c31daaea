import {clock} from '@/platform/clock'
import {HISTORY_BEHIND_MS} from './history'

/** What a "sendMessage" frame asks for: a text, or an uploaded file. */
export type MessageRequest = {message: string} | {attachmentUrl: string; [field: string]: unknown}

export interface OwnMessage {
  id: string
  request: MessageRequest
  /** When it was written to a line. */
  writtenAt?: number
  /** By the service's clock: what was stored earlier is another message. */
  after?: number
}

export interface LeftMessages {
  /** Written to a line, without an answer. */
  unsure: readonly OwnMessage[]
  waiting: readonly OwnMessage[]
  refused: readonly OwnMessage[]
}

/** What a line had taken over before it broke is stored by then. */
const STORED_MS = 5000
/** What a line did not take the phone repeats, also after we left it: at intervals as long as it has tried so far. */
const SHORTEST_REPEAT_MS = 5000
const LONGEST_REPEAT_MS = 30_000
const REPEATS_END_MS = 120_000

const contentOf = ({request}: OwnMessage) => ('message' in request ? request.message : request.attachmentUrl)
const isTwin = (one: OwnMessage, other: OwnMessage) => contentOf(one) === contentOf(other)

/**
 * The pro's messages on their way, in order. The service answers in the same order and without our ids, so
 * each answer belongs to the oldest message on the present line that says the same. `write` answers false when no
 * line took the message; `storedUntil` is the time, by the service's clock, up to which its messages are known.
 */
export function createOutbox(write: (request: MessageRequest) => boolean, storedUntil: () => number) {
  let waiting: OwnMessage[] = []
  let written: OwnMessage[] = []
  /** Written on a line that ended before the answer: only the history can tell whether they arrived. */
  let unsure: OwnMessage[] = []
  /** The service would not take them; the pro may try again. */
  const refused = new Map<string, OwnMessage>()
  /** Since when a dead line may hold messages that the phone still repeats. */
  let repeatedSince: number | undefined
  /** From then on a history without an unsure message proves that it did not arrive. */
  let tellsFrom = 0
  /** Nothing goes out before the history was read: else nobody could tell later what is new in it. */
  let isHeld = true

  /** Two equal messages could not be told apart, should both be looked for: the second waits for news of the first. */
  const hasUnsureTwin = (message: OwnMessage) => unsure.some(other => isTwin(other, message))

  function flush() {
    if (isHeld) return
    waiting = waiting.filter(message => {
      if (hasUnsureTwin(message) || !write(message.request)) return true
      written.push({...message, writtenAt: clock.now(), after: storedUntil()})
      return false
    })
  }

  return {
    /** Whether a message is still to be sent, or to be answered. */
    isSending: () => waiting.length + written.length + unsure.length > 0,
    /** The same, or refused. */
    isUnsent: () => waiting.length + written.length + unsure.length + refused.size > 0,

    /** For another outbox, or a later run of the app. */
    left: (): LeftMessages => ({unsure: [...unsure, ...written], waiting, refused: [...refused.values()]}),
    takeOver(left: LeftMessages) {
      unsure.push(...left.unsure)
      waiting.push(...left.waiting)
      for (const message of left.refused) refused.set(message.id, message)
      repeatedSince = unsure[0]?.writtenAt
    },

    send(request: MessageRequest, id: string) {
      waiting.push({id, request})
      flush()
    },
    /** The message that an answer is of. Also one that was refused: a refusal that named nothing was of something else. */
    answered(isAnswered: (message: OwnMessage) => boolean): string | undefined {
      const message = written.find(isAnswered) ?? [...refused.values()].find(isAnswered)
      written = written.filter(other => other !== message)
      if (message) refused.delete(message.id)
      return message?.id
    },
    /** The same for an answer in other words than the message. */
    oldestAnswered: (): string | undefined => written.shift()?.id,
    /** The same for a refusal. Where the history has given its place to an equal message, that one's stays unsent. */
    refused(isStored: (id: string) => boolean): string | undefined {
      const message = written.shift()
      if (!message) return undefined
      const twin = isStored(message.id)
        ? written.find(other => isTwin(other, message) && !isStored(other.id))
        : undefined
      if (twin) [message.id, twin.id] = [twin.id, message.id]
      refused.set(message.id, message)
      return message.id
    },
    sendAgain(id: string) {
      const message = refused.get(id)
      if (!message) return
      refused.delete(id)
      waiting.push(message)
      flush()
    },

    lineEnded(hasBroken: boolean) {
      if (!written.length) return
      if (hasBroken) tellsFrom = Math.max(tellsFrom, clock.now() + STORED_MS + HISTORY_BEHIND_MS)
      else repeatedSince ??= written[0]?.writtenAt
      unsure.push(...written)
      written = []
    },
    /** A new line: the history has to be read before anything goes out that could be mistaken. */
    signedIn() {
      if (repeatedSince !== undefined) {
        const age = clock.now() - repeatedSince
        const repeat = Math.min(Math.max(age, SHORTEST_REPEAT_MS), LONGEST_REPEAT_MS)
        if (age < REPEATS_END_MS) tellsFrom = Math.max(tellsFrom, clock.now() + repeat + HISTORY_BEHIND_MS)
        repeatedSince = undefined
      }
      isHeld ||= unsure.length > 0
      flush()
    },
    unsure: (): readonly OwnMessage[] => unsure,
    /** Oldest first. The history may hold them already, even what the service said it would not take. */
    unanswered: (): readonly OwnMessage[] => [...unsure, ...written, ...refused.values()],
    /**
     * The history as it stood when it was asked for on the present line. What it does not hold is sent again, or
     * looked for once more while it may still arrive: the answer is how long from now.
     */
    settle(isStored: (id: string) => boolean, askedAt?: number): number | undefined {
      unsure = unsure.filter(({id}) => !isStored(id))
      for (const id of refused.keys()) if (isStored(id)) refused.delete(id)
      if (askedAt !== undefined && askedAt >= tellsFrom) {
        waiting = [...unsure, ...waiting]
        unsure = []
      }
      isHeld &&= unsure.length > 0
      flush()
      return unsure.length ? tellsFrom - clock.now() : undefined
    },
    /** The history could not be read. Rather unsent for now than sent twice; new messages go out. */
    release() {
      isHeld = false
      flush()
    },
  }
}
