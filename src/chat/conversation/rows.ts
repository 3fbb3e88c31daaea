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

/** A message is not grouped with an answered phone request or a flagged message above it. */
export function checkPreviousIsSameUser(message: DisplayMessage, older: Neighbour): boolean {
  if (!older || older.risk) return false
  const phoneStatus = older.viewPhoneStatus?.status
  return (!phoneStatus || phoneStatus === 'wait') && areGrouped(message, older)
}

export const checkNextIsSameUser = (message: DisplayMessage, newer: Neighbour): boolean =>
  newer !== undefined && areGrouped(message, newer)

export const showNextSeparatorMargin = (message: DisplayMessage, newer: Neighbour): boolean =>
  newer === undefined || (message.system && !newer.system) || !onSameDay(message, newer)

const isOfferedService = ({richMessage}: DisplayMessage) => richMessage?.entityType === 'SI'

function gapBelow(message: DisplayMessage, newer: Neighbour): number {
  if (message.system && newer?.system && onSameDay(message, newer)) return 4
  const extraAboveNotice = newer?.system ? 12 : 0
  if (message.system || isOfferedService(message)) return 16 + extraAboveNotice
  // The reason under a flagged message has its own margin.
  if (message.isOwner && message.risk) return extraAboveNotice
  return (showNextSeparatorMargin(message, newer) ? 8 : 4) + extraAboveNotice
}

/** The date to show above a message. An offered service has none. */
export const dayAbove = (message: DisplayMessage): Date | undefined =>
  isOfferedService(message) ? undefined : message.createdAt

const keyOf = ({rowKey, messageId, _id}: DisplayMessage): string => rowKey ?? String(messageId ?? _id)

const isSameRow = (one: ConversationRow, other: ConversationRow) =>
  (Object.keys(one) as (keyof ConversationRow)[]).every(field => one[field] === other[field])

/**
 * Turns messages, newest first, into rows, oldest first. Unchanged rows of the previous call are reused, so that a new
 * message re-renders only its neighbour.
 */
export function createRowMaker() {
  let previousRows = new Map<string, ConversationRow>()

  return (messages: readonly DisplayMessage[]): ConversationRow[] => {
    const rows = new Map<string, ConversationRow>()
    for (let index = messages.length - 1; index >= 0; index--) {
      const message = messages[index]!
      const older = messages[index + 1]
      const newer = messages[index - 1]
      const row: ConversationRow = {
        key: keyOf(message),
        message,
        joinsOlder: checkPreviousIsSameUser(message, older),
        joinsNewer: checkNextIsSameUser(message, newer),
        gapBelow: gapBelow(message, newer),
        nextDay: newer && !onSameDay(message, newer) ? dayAbove(newer) : undefined,
      }
      const previous = previousRows.get(row.key)
      rows.set(row.key, previous && isSameRow(previous, row) ? previous : row)
    }
    previousRows = rows
    return [...rows.values()]
  }
}
