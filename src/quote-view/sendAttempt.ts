import type {ChatMessageToSend} from '@/core'
import {clock} from '@/platform/clock'
import type {QuoteChatMessage} from './messages'

type Content = Omit<ChatMessageToSend, 'quoteId'>

/** A message on its way, and how to tell it later from equal ones that were there before. */
export interface SendAttempt {
  quoteId: string | number
  content: Content
  userId: string | undefined
  /** Unix seconds of the newest message then. */
  since: number
  /** Equal messages of that time. */
  known: number
}

/** For a history that has not been read yet: the phone's clock may be wrong by so much. */
const CLOCK_ERROR = 60

export const isSameAttempt = ({quoteId, content}: SendAttempt, otherQuoteId: string | number, other: Content) =>
  String(quoteId) === String(otherQuoteId) &&
  content.message === other.message &&
  content.attachmentUrl === other.attachmentUrl &&
  content.entityId === other.entityId

const countOf = (messages: readonly QuoteChatMessage[], {content, userId, since}: Omit<SendAttempt, 'known'>) =>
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
  const since = messages[0]?.timestamp ?? Math.floor(clock.now() / 1000) - CLOCK_ERROR
  const attempt = {quoteId, content, userId, since}
  return {...attempt, known: countOf(messages, attempt)}
}

/** Whether the chat, as it is now since the attempt, holds one more of it. */
export const hasArrived = (attempt: SendAttempt, messages: readonly QuoteChatMessage[]) =>
  countOf(messages, attempt) > attempt.known
