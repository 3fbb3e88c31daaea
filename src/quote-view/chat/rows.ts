import type {QuoteChatMessage} from '../messages'

/** A message in the list. It stays the same object while nothing of it changes. */
export interface ChatRow {
  key: string
  message: QuoteChatMessage
  /** The pro's own. */
  isOwn: boolean
  /** First of its day, whose name stands above it. */
  startsDay: boolean
}

const SECOND = 1000

/**
 * Makes the rows of messages that come newest first: oldest on top. Rows of the last time are taken over, so that
 * a new message redraws itself and leaves two thousand alone.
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

      // Messages have no ids; of one person's in one second the older was there first.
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
