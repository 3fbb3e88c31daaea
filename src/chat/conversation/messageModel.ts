import {isValid} from 'date-fns/isValid'
import {parsedDateType} from '@/Component/texts/dateUtils'
import {BugReporter, readJson} from '@/core'
import type {ChatMessage, ViewPhoneStatus} from '../requests'

/** A message as the conversation shows it. Lists of them are ordered newest first. */
export interface DisplayMessage extends Partial<Omit<ChatMessage, 'senderId' | 'message'>> {
  _id: string
  /** The pro's message, and the service has accepted it. */
  sent: boolean
  /** The pro's message, and the customer has read it. */
  received: boolean
  /** Written by the pro. */
  isOwner: boolean
  system: boolean
  /** By the service's clock, once it has stored the message. Missing if its time can't be parsed. */
  createdAt?: Date
  /** By the phone's clock, which may be wrong. Only for messages that were written on this device. */
  writtenAt?: Date
  /** "system" for a system notice, else the author's user id. */
  user: {_id: string}
  text?: string
  image?: string
  video?: string
  audio?: string
  /** Name of a document that was sent from this device. */
  fileName?: string
  viewPhoneStatus?: ViewPhoneStatus
  /** Its text is the new price of the quote as JSON, which is not shown. */
  isQuotePrice?: boolean
  /** The pro's file that is still uploading, or its caption. */
  isUploading?: boolean
  /** The pro's message could not be sent, and can be retried. */
  refused?: boolean
  /** List key of a message that was written on this device. It stays when the service gives the message an id. */
  rowKey?: string
}

/** Status of phone requests and their answers, which are shown as messages of their authors, not as system notices. */
export const SHARE_PHONE_KEYS: readonly (string | undefined)[] = ['SHARE_PHONE']

function parseJsonText(text: string | undefined): Record<string, unknown> | undefined {
  // Most messages are plain text, for which parsing would only fail.
  return text?.trimStart().startsWith('{') ? (readJson(text) as Record<string, unknown> | undefined) : undefined
}

const isVoice = ({type, attachmentUrl = ''}: ChatMessage) =>
  type === 'AUDIO' || attachmentUrl.includes('.mp3') || attachmentUrl.includes('.m4a')

/** Converts a message of the service. The index only makes `_id` unique. */
export function mapMessageFormat(chatMessage: ChatMessage, index: number, userId: string | undefined): DisplayMessage {
  const {senderId, system, created, message, viewed, status, ...rest} = chatMessage
  const {type, attachmentUrl, messageId} = rest
  const isOwner = senderId === userId
  const voice = isVoice(chatMessage)
  const isPhone = SHARE_PHONE_KEYS.includes(status)
  const isNotice = Boolean(system) && !isPhone
  const content = parseJsonText(message)
  const sentAt = parsedDateType(created)
  return {
    _id: `${senderId}${messageId}${index}`,
    created,
    text: voice ? undefined : message,
    sent: isOwner,
    received: isOwner && Boolean(viewed),
    viewed: Boolean(viewed),
    system: isNotice,
    image: type === 'IMAGE' ? attachmentUrl : undefined,
    video: (type === 'FILE' || type === 'VIDEO') && !voice ? attachmentUrl : undefined,
    audio: voice ? attachmentUrl : undefined,
    status,
    ...rest,
    createdAt: isValid(sentAt) ? sentAt : undefined,
    user: {_id: isNotice ? 'system' : senderId},
    // Anybody can type such a text; only the service can give it the status.
    viewPhoneStatus: isPhone && content?.txId ? (content as unknown as ViewPhoneStatus) : undefined,
    // A price that is still to be discussed has no `priceUnit`.
    isQuotePrice: content !== undefined && ('priceUnit' in content || 'priceType' in content),
    isOwner,
    duration: rest.duration ?? (voice ? (content?.duration as number | undefined) : undefined),
  }
}

/** Whether a message can be shown. A malformed one is left out, instead of breaking the whole conversation. */
export function isReadable(message: ChatMessage): boolean {
  try {
    return Boolean(mapMessageFormat(message, 0, undefined))
  } catch (error) {
    BugReporter.logError(error)
    return false
  }
}

/** Shows the customer's answer to a phone request in the request itself, not as a separate message. */
export function handleMessageResort(list: readonly DisplayMessage[] = []): DisplayMessage[] {
  const answers = new Map<number, ViewPhoneStatus>()
  for (const {viewPhoneStatus} of list) {
    if (!viewPhoneStatus || viewPhoneStatus.status === 'wait') continue
    // The list begins with the newest message, and the latest answer counts.
    if (!answers.has(viewPhoneStatus.txId)) answers.set(viewPhoneStatus.txId, viewPhoneStatus)
  }
  return list.flatMap(item => {
    const {viewPhoneStatus} = item
    if (!viewPhoneStatus) return [item]
    if (!item.isOwner) return []
    const answer = viewPhoneStatus.status === 'wait' ? answers.get(viewPhoneStatus.txId) : undefined
    return [answer ? {...item, viewPhoneStatus: answer} : item]
  })
}

/** Whether a customer never signed up: then characters 9 and 10 of the id are "99", or missing. */
export function checkIsAnonymousUser(userId: string | number | undefined): boolean {
  const mark = String(userId ?? '').slice(8, 10)
  return !mark || mark === '99'
}
