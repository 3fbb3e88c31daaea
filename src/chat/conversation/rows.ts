import {isSameDay} from 'date-fns/isSameDay'
import type {DisplayMessage} from './messageModel'

/**
 * A message and how it stands among its neighbours. It stays the same object while nothing of it changes. What
 * stands between two messages belongs to the older one, so that nothing moves when older ones join above.
 */
export interface ConversationRow {
  key: string
  message: DisplayMessage
  /** One run with the older message above it. */
  joinsOlder: boolean
  /** One run with the newer message below it. */
  joinsNewer: boolean
  gapBelow: number
  /** The next message begins this day, whose name stands between them. */
  nextDay: Date | undefined
}

type Neighbour = DisplayMessage | undefined

const onSameDay = (one: DisplayMessage, other: DisplayMessage) =>
  one.createdAt !== undefined && other.createdAt !== undefined && isSameDay(one.createdAt, other.createdAt)

const isOneRun = (message: DisplayMessage, other: DisplayMessage) =>
  !message.system && !other.system && message.isOwner === other.isOwner && onSameDay(message, other)

/** An answered phone request and a flagged message end a run for what follows them. */
export function checkPreviousIsSameUser(message: DisplayMessage, older: Neighbour): boolean {
  if (!older || older.risk) return false
  const phone = older.viewPhoneStatus?.status
  return (!phone || phone === 'wait') && isOneRun(message, older)
}

export const checkNextIsSameUser = (message: DisplayMessage, newer: Neighbour): boolean =>
  newer !== undefined && isOneRun(message, newer)

export const showNextSeparatorMargin = (message: DisplayMessage, newer: Neighbour): boolean =>
  newer === undefined || (message.system && !newer.system) || !onSameDay(message, newer)

const isItem = ({richMessage}: DisplayMessage) => richMessage?.entityType === 'SI'

function gapBelow(message: DisplayMessage, newer: Neighbour): number {
  if (message.system && newer?.system && onSameDay(message, newer)) return 4
  const aboveNotice = newer?.system ? 12 : 0
  if (message.system || isItem(message)) return 16 + aboveNotice
  // The reason under a flagged message brings its own room.
  if (message.isOwner && message.risk) return aboveNotice
  return (showNextSeparatorMargin(message, newer) ? 8 : 4) + aboveNotice
}

/** An offer stands without a date. */
export const dayAbove = (message: DisplayMessage): Date | undefined => (isItem(message) ? undefined : message.createdAt)

const keyOf = ({rowKey, messageId, _id}: DisplayMessage): string => rowKey ?? String(messageId ?? _id)

const isSameRow = (one: ConversationRow, other: ConversationRow) =>
  (Object.keys(one) as (keyof ConversationRow)[]).every(field => one[field] === other[field])

/**
 * Makes the rows of a list that is ordered newest first: oldest on top. Rows of the last time are taken over
 * where nothing changed, so that a new message redraws its neighbour and itself and leaves a thousand alone.
 */
export function createRowMaker() {
  let last = new Map<string, ConversationRow>()

  return (messages: readonly DisplayMessage[]): ConversationRow[] => {
    const rows = new Map<string, ConversationRow>()
    for (let at = messages.length - 1; at >= 0; at--) {
      const message = messages[at]!
      const older = messages[at + 1]
      const newer = messages[at - 1]
      const row: ConversationRow = {
        key: keyOf(message),
        message,
        joinsOlder: checkPreviousIsSameUser(message, older),
        joinsNewer: checkNextIsSameUser(message, newer),
        gapBelow: gapBelow(message, newer),
        nextDay: newer && !onSameDay(message, newer) ? dayAbove(newer) : undefined,
      }
      const before = last.get(row.key)
      rows.set(row.key, before && isSameRow(before, row) ? before : row)
    }
    last = rows
    return [...rows.values()]
  }
}
