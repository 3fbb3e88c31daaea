import type {QuoteChatMessage} from '../messages'

/** One row of the list. It stays the same object as long as nothing in it changes. */
export interface ChatRow {
  key: string
  message: QuoteChatMessage
  /** Sent by the pro. */
  isOwn: boolean
  /** The first message of its day, with the date above it. */
  startsDay: boolean
}

const SECOND = 1000

/**
 * Turns messages, newest first, into rows, oldest first. Unchanged rows are reused from the last call, so that a new
 * message doesn't re-render thousands of others.
 */
export function createRowMaker(userId: string | undefined) {
  let last = new Map<string, ChatRow>()

  return (messages: readonly QuoteChatMessage[]): ChatRow[] => {
    const rows = new Map<string, ChatRow>()
    let dayEnds = -Infinity
    for (let at = messages.length - 1; at >= 0; at--) {
      const message = messages[at]!
      const {senderId, timestamp} = message
      const startsDay = timestamp * SECOND >= dayEnds
      if (startsDay) dayEnds = new Date(timestamp * SECOND).setHours(24, 0, 0, 0)

      // Messages have no ids. Those of one sender in the same second are told apart by their order, oldest first.
      let key = `${timestamp}/${senderId}`
      while (rows.has(key)) key += '+'
      const before = last.get(key)
      rows.set(
        key,
        before?.message === message && before.startsDay === startsDay
          ? before
          : {key, message, isOwn: senderId === userId, startsDay},
      )
    }
    last = rows
    return [...rows.values()]
  }
}
