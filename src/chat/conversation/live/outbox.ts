import {clock} from '@/platform/clock'
import {HISTORY_BEHIND_MS} from './history'

/** The request of a "sendMessage" frame: a text, or an uploaded file. */
export type MessageRequest = {message: string} | {attachmentUrl: string; [field: string]: unknown}

export interface OwnMessage {
  id: string
  request: MessageRequest
  /** When it was written to a socket. */
  writtenAt?: number
  /** By the service's clock. A message that was stored earlier can't be this one. */
  after?: number
}

export interface LeftMessages {
  /** Written to a socket, but without a reply. */
  unsure: readonly OwnMessage[]
  waiting: readonly OwnMessage[]
  refused: readonly OwnMessage[]
}

/** Whatever reached the service before the connection broke is stored within this time. */
const STORED_MS = 5000
/**
 * What was written to a dead connection may still arrive, even after it was closed: the phone retransmits it, and each
 * pause is about as long as all the time before.
 */
const SHORTEST_REPEAT_MS = 5000
const LONGEST_REPEAT_MS = 30_000
const REPEATS_END_MS = 120_000

const contentOf = ({request}: OwnMessage) => ('message' in request ? request.message : request.attachmentUrl)
const isTwin = (one: OwnMessage, other: OwnMessage) => contentOf(one) === contentOf(other)

/**
 * The queue of outgoing messages. The service replies in order but without our ids, so a reply belongs to the oldest
 * message with the same content on the current connection. `write` returns false if nothing was written. `storedUntil`
 * is the time, by the service's clock, up to which stored messages are known.
 */
export function createOutbox(write: (request: MessageRequest) => boolean, storedUntil: () => number) {
  let waiting: OwnMessage[] = []
  let written: OwnMessage[] = []
  /** Their connection ended before the reply came: only the history can tell whether they arrived. */
  let unsure: OwnMessage[] = []
  /** Refused by the service; the pro may send them again. */
  const refused = new Map<string, OwnMessage>()
  /** Since when the phone may be retransmitting messages that were written to a dead connection. */
  let repeatedSince: number | undefined
  /** If the history is read after this time, an unsure message that is missing from it counts as lost. */
  let conclusiveFrom = 0
  /** Nothing is sent before the history has been read: afterwards it would be unclear which messages in it are new. */
  let isHeld = true

  /** An equal message waits as long as the first one is unsure: in the history the two could not be told apart. */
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
    /** Whether any message is still to be sent, or has no reply yet. */
    isSending: () => waiting.length + written.length + unsure.length > 0,
    /** The same, refused messages included. */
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
    /**
     * Takes out the message that a reply belongs to. It may be one that counts as refused: a refusal that names no
     * action may have been meant for something else.
     */
    answered(isAnswered: (message: OwnMessage) => boolean): string | undefined {
      const message = written.find(isAnswered) ?? [...refused.values()].find(isAnswered)
      written = written.filter(other => other !== message)
      if (message) refused.delete(message.id)
      return message?.id
    },
    /** The same for a reply whose content matches no message: it belongs to the oldest one. */
    oldestAnswered: (): string | undefined => written.shift()?.id,
    /**
     * The same for a refusal. If the history has already matched the refused message with an equal one that was stored,
     * the other one is shown as refused.
     */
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
      if (hasBroken) conclusiveFrom = Math.max(conclusiveFrom, clock.now() + STORED_MS + HISTORY_BEHIND_MS)
      else repeatedSince ??= written[0]?.writtenAt
      unsure.push(...written)
      written = []
    },
    /** On a new connection, new messages wait until the history has shown what became of the unsure ones. */
    signedIn() {
      if (repeatedSince !== undefined) {
        const age = clock.now() - repeatedSince
        const repeat = Math.min(Math.max(age, SHORTEST_REPEAT_MS), LONGEST_REPEAT_MS)
        if (age < REPEATS_END_MS) conclusiveFrom = Math.max(conclusiveFrom, clock.now() + repeat + HISTORY_BEHIND_MS)
        repeatedSince = undefined
      }
      isHeld ||= unsure.length > 0
      flush()
    },
    unsure: (): readonly OwnMessage[] => unsure,
    /** Oldest first. Any of them may be in the history already, even refused ones. */
    unanswered: (): readonly OwnMessage[] => [...unsure, ...written, ...refused.values()],
    /**
     * After the history was read: resends unsure messages that are missing from it or, while they may still arrive,
     * returns in how many ms to read it again. Without `askedAt`, the reading proves nothing about missing messages.
     */
    settle(isStored: (id: string) => boolean, askedAt?: number): number | undefined {
      unsure = unsure.filter(({id}) => !isStored(id))
      for (const id of refused.keys()) if (isStored(id)) refused.delete(id)
      if (askedAt !== undefined && askedAt >= conclusiveFrom) {
        waiting = [...unsure, ...waiting]
        unsure = []
      }
      isHeld &&= unsure.length > 0
      flush()
      return unsure.length ? conclusiveFrom - clock.now() : undefined
    },
    /**
     * When the history can't be read: new messages go out; unsure ones are not sent again, as they may have arrived.
     */
    release() {
      isHeld = false
      flush()
    },
  }
}
