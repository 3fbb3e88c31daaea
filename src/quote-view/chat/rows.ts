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

const MS_PER_SECOND = 1000

/**
 * Turns messages, newest first, into rows, oldest first. Unchanged rows of the previous call are reused, so that a new
 * message doesn't re-render thousands of others.
 */
export function createRowMaker(userId: string | undefined) {
  let previousRows = new Map<string, ChatRow>()

  return (messages: readonly QuoteChatMessage[]): ChatRow[] => {
    const rows = new Map<string, ChatRow>()
    let dayEnds = -Infinity
    for (let index = messages.length - 1; index >= 0; index--) {
      const message = messages[index]!
      const {senderId, timestamp} = message
      const startsDay = timestamp * MS_PER_SECOND >= dayEnds
      if (startsDay) dayEnds = new Date(timestamp * MS_PER_SECOND).setHours(24, 0, 0, 0)

      // Messages have no ids. If one sender wrote several in the same second, their order distinguishes them.
      let key = `${timestamp}/${senderId}`
      while (rows.has(key)) key += '+'
      const previous = previousRows.get(key)
      const isUnchanged = previous?.message === message && previous.startsDay === startsDay
      rows.set(key, isUnchanged ? previous : {key, message, isOwn: senderId === userId, startsDay})
    }
    previousRows = rows
    return [...rows.values()]
  }
}
