import type {ChatMessageToSend} from '@/core'
import {clock} from '@/platform/clock'
import type {QuoteChatMessage} from './messages'

type Content = Omit<ChatMessageToSend, 'quoteId'>

/** A message being sent, with what is needed to distinguish it from earlier ones with the same content. */
export interface SendAttempt {
  quoteId: string | number
  content: Content
  userId: string | undefined
  /** Time of the newest message before this one, in Unix seconds. */
  since: number
  /** How many messages with the same content the chat already had from that time on. */
  countBefore: number
}

/** By how much the phone's clock may be wrong. This only matters if the history has not been fetched yet. */
const CLOCK_ERROR_SECONDS = 60

export const isSameAttempt = ({quoteId, content}: SendAttempt, otherQuoteId: string | number, other: Content) =>
  String(quoteId) === String(otherQuoteId) &&
  content.message === other.message &&
  content.attachmentUrl === other.attachmentUrl &&
  content.entityId === other.entityId

const countOf = (messages: readonly QuoteChatMessage[], {content, userId, since}: Omit<SendAttempt, 'countBefore'>) =>
  messages.filter(
    ({senderId, system, timestamp, message, attachmentUrl}) =>
      senderId === userId &&
      !system &&
      timestamp >= since &&
      (content.message ? message === content.message : attachmentUrl === content.attachmentUrl),
  ).length

export function startAttempt(
  quoteId: string | number,
  content: Content,
  userId: string | undefined,
  messages: readonly QuoteChatMessage[],
): SendAttempt {
  const since = messages[0]?.timestamp ?? Math.floor(clock.now() / 1000) - CLOCK_ERROR_SECONDS
  const attempt = {quoteId, content, userId, since}
  return {...attempt, countBefore: countOf(messages, attempt)}
}

/** Whether the chat now has more messages with the same content than before the attempt. */
export const hasArrived = (attempt: SendAttempt, messages: readonly QuoteChatMessage[]) =>
  countOf(messages, attempt) > attempt.countBefore
