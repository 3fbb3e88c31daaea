import {clock} from '@/platform/clock'
import {HISTORY_LAG_MS} from './history'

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

export interface UnsentMessages {
  /** Written to a socket, but without a reply: they may have arrived. */
  unsure: readonly OwnMessage[]
  waiting: readonly OwnMessage[]
  refused: readonly OwnMessage[]
}

/** Whatever reached the service before the connection broke is stored within this time. */
const STORED_MS = 5000
/**
 * What was written to a dead connection may still arrive, even after that was closed: the phone (TCP) retransmits it
 * for a while, and each pause is about as long as all the time before.
 */
const SHORTEST_PAUSE_MS = 5000
const LONGEST_PAUSE_MS = 30_000
const RETRANSMISSION_MS = 120_000

const contentOf = ({request}: OwnMessage) => ('message' in request ? request.message : request.attachmentUrl)
const isTwin = (one: OwnMessage, other: OwnMessage) => contentOf(one) === contentOf(other)

/**
 * The queue of outgoing messages. The service replies in order but without our ids, so a reply belongs to the oldest
 * message with the same content on the current connection. `write` returns false if nothing was written. `storedUntil`
 * is the time, by the service's clock, up to which stored messages are known.
 */
export function createOutbox(write: (request: MessageRequest) => boolean, storedUntil: () => number) {
  let waiting: OwnMessage[] = []
  /** Written to the current connection, and waiting for their replies. */
  let written: OwnMessage[] = []
  /** Their connection ended before the reply came: only the history can show whether they arrived. */
  let unsure: OwnMessage[] = []
  /** Refused by the service; the pro may send them again. */
  const refused = new Map<string, OwnMessage>()
  /** Since when the phone may be retransmitting messages that were written to a dead connection. */
  let retransmittedSince: number | undefined
  /** If the history is read after this time and an unsure message is missing from it, that message is lost. */
  let conclusiveFrom = 0
  /**
   * While paused, messages wait. It starts like this because messages that are sent before the history was first read
   * could not be told apart from older ones in it.
   */
  let isPaused = true

  /** A message waits while an equal one is unsure: in the history the two could not be told apart. */
  const hasUnsureTwin = (message: OwnMessage) => unsure.some(other => isTwin(other, message))

  function flush() {
    if (isPaused) return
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

    /** For another outbox, perhaps in a later run of the app. */
    snapshot: (): UnsentMessages => ({unsure: [...unsure, ...written], waiting, refused: [...refused.values()]}),
    /** Adds the content of a snapshot. */
    restore(snapshot: UnsentMessages) {
      unsure.push(...snapshot.unsure)
      waiting.push(...snapshot.waiting)
      for (const message of snapshot.refused) refused.set(message.id, message)
      retransmittedSince = unsure[0]?.writtenAt
    },

    send(request: MessageRequest, id: string) {
      waiting.push({id, request})
      flush()
    },
    /**
     * Removes the message that a reply belongs to, and returns its id. That message may count as refused: a refusal
     * that names no action may have been meant for something else.
     */
    answered(isAnswered: (message: OwnMessage) => boolean): string | undefined {
      const message = written.find(isAnswered) ?? [...refused.values()].find(isAnswered)
      written = written.filter(other => other !== message)
      if (message) refused.delete(message.id)
      return message?.id
    },
    /** The same for a reply whose content matches no message: such a reply belongs to the oldest one. */
    oldestAnswered: (): string | undefined => written.shift()?.id,
    /**
     * Marks the oldest message as refused, and returns its id. If the service refuses the first of two equal messages
     * and stores the second, the history may already have been matched with the first. Then the two swap their ids, so
     * that the second shows as refused.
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

    connectionEnded(hasBroken: boolean) {
      if (!written.length) return
      if (hasBroken) conclusiveFrom = Math.max(conclusiveFrom, clock.now() + STORED_MS + HISTORY_LAG_MS)
      else retransmittedSince ??= written[0]?.writtenAt
      unsure.push(...written)
      written = []
    },
    /** On a new connection, new messages wait until the history has shown what became of the unsure ones. */
    signedIn() {
      if (retransmittedSince !== undefined) {
        const age = clock.now() - retransmittedSince
        const pause = Math.min(Math.max(age, SHORTEST_PAUSE_MS), LONGEST_PAUSE_MS)
        if (age < RETRANSMISSION_MS) conclusiveFrom = Math.max(conclusiveFrom, clock.now() + pause + HISTORY_LAG_MS)
        retransmittedSince = undefined
      }
      isPaused ||= unsure.length > 0
      flush()
    },
    unsure: (): readonly OwnMessage[] => unsure,
    /** Messages that the history may contain, oldest first. That includes refused ones, see `answered`. */
    unanswered: (): readonly OwnMessage[] => [...unsure, ...written, ...refused.values()],
    /**
     * Call this after the history was read. Resends unsure messages that are missing from it. While they may still
     * arrive, returns in how many ms to read it again instead. `askedAt` is the time of the request, or undefined if
     * the reply proves nothing about missing messages.
     */
    settle(isStored: (id: string) => boolean, askedAt?: number): number | undefined {
      unsure = unsure.filter(({id}) => !isStored(id))
      for (const id of refused.keys()) if (isStored(id)) refused.delete(id)
      if (askedAt !== undefined && askedAt >= conclusiveFrom) {
        waiting = [...unsure, ...waiting]
        unsure = []
      }
      isPaused &&= unsure.length > 0
      flush()
      return unsure.length ? conclusiveFrom - clock.now() : undefined
    },
    /** When the history can't be read: sends new messages, but no unsure ones again, as they may have arrived. */
    resume() {
      isPaused = false
      flush()
    },
  }
}
