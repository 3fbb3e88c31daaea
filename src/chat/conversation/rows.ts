import {isSameDay} from 'date-fns/isSameDay'
import type {DisplayMessage} from './messageModel'

/**
 * A message and how it is shown among its neighbours; the same object as long as nothing in it changes. The gap and the
 * date between two messages belong to the older one, so that no row changes its height when older messages load above.
 */
export interface ConversationRow {
  key: string
  message: DisplayMessage
  /** In one group with the older message above it. */
  joinsOlder: boolean
  /** In one group with the newer message below it. */
  joinsNewer: boolean
  gapBelow: number
  /** The date of the next message if that begins a new day: it is shown between the two. */
  nextDay: Date | undefined
}

type Neighbour = DisplayMessage | undefined

const onSameDay = (one: DisplayMessage, other: DisplayMessage) =>
  one.createdAt !== undefined && other.createdAt !== undefined && isSameDay(one.createdAt, other.createdAt)

const areGrouped = (message: DisplayMessage, other: DisplayMessage) =>
  !message.system && !other.system && message.isOwner === other.isOwner && onSameDay(message, other)

/** An answered phone request and a flagged message are not grouped with what follows them. */
export function checkPreviousIsSameUser(message: DisplayMessage, older: Neighbour): boolean {
  if (!older || older.risk) return false
  const phone = older.viewPhoneStatus?.status
  return (!phone || phone === 'wait') && areGrouped(message, older)
}

export const checkNextIsSameUser = (message: DisplayMessage, newer: Neighbour): boolean =>
  newer !== undefined && areGrouped(message, newer)

export const showNextSeparatorMargin = (message: DisplayMessage, newer: Neighbour): boolean =>
  newer === undefined || (message.system && !newer.system) || !onSameDay(message, newer)

const isItem = ({richMessage}: DisplayMessage) => richMessage?.entityType === 'SI'

function gapBelow(message: DisplayMessage, newer: Neighbour): number {
  if (message.system && newer?.system && onSameDay(message, newer)) return 4
  const aboveNotice = newer?.system ? 12 : 0
  if (message.system || isItem(message)) return 16 + aboveNotice
  // The reason under a flagged message has its own margin.
  if (message.isOwner && message.risk) return aboveNotice
  return (showNextSeparatorMargin(message, newer) ? 8 : 4) + aboveNotice
}

/** The date to show above a message. An offered service has none. */
export const dayAbove = (message: DisplayMessage): Date | undefined => (isItem(message) ? undefined : message.createdAt)

const keyOf = ({rowKey, messageId, _id}: DisplayMessage): string => rowKey ?? String(messageId ?? _id)

const isSameRow = (one: ConversationRow, other: ConversationRow) =>
  (Object.keys(one) as (keyof ConversationRow)[]).every(field => one[field] === other[field])

/**
 * Turns messages, newest first, into rows, oldest first. Unchanged rows of the previous call are reused, so that a new
 * message re-renders only its neighbour.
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
