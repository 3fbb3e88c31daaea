import {isValid} from 'date-fns/isValid'
import {parsedDateType} from '@/Component/texts/dateUtils'
import {BugReporter, readJson} from '@/core'
import type {ChatMessage, MessageKey, ViewPhoneStatus} from '../requests'

/** One row of the conversation. Lists of them are ordered newest first. */
export interface DisplayMessage extends Partial<Omit<ChatMessage, 'senderId' | 'message'>> {
  _id: string
  /** Own message that the service has accepted. */
  sent: boolean
  /** Own message that the customer has read. */
  received: boolean
  isOwner: boolean
  system: boolean
  /** Absent when the service gave no readable time. */
  createdAt?: Date
  /** The same by the phone's own clock, which may be wrong. Only for messages that were written here. */
  writtenAt?: Date
  /** "system" for a system notice, else the author's user id. */
  user: {_id: string}
  text?: string
  image?: string
  video?: string
  audio?: string
  /** Name of a document that was sent from here. */
  fileName?: string
  viewPhoneStatus?: ViewPhoneStatus
  /** Its text is the new price of the quote as JSON, which is not shown. */
  isQuotePrice?: boolean
  /** Own message whose file is still uploading, or the caption of such a file. */
  isUploading?: boolean
  /** Own message that could not be sent; the pro can try again. */
  refused?: boolean
  /** List key of a message that was written here: it stays the same when the service gives the message an id. */
  rowKey?: string
}

/** Status of phone requests and their answers, which are shown as messages of their authors, not as system notices. */
export const SHARE_PHONE_KEYS: readonly (string | undefined)[] = ['SHARE_PHONE']

function parsed(text: string | undefined): Record<string, unknown> | undefined {
  // Most messages are plain text, for which parsing would only fail.
  return text?.trimStart().startsWith('{') ? (readJson(text) as Record<string, unknown> | undefined) : undefined
}

const isVoice = ({type, attachmentUrl = ''}: ChatMessage) =>
  type === 'AUDIO' || attachmentUrl.includes('.mp3') || attachmentUrl.includes('.m4a')

/** Turns a message of the service into a row. The index only makes `_id` unique. */
export function mapMessageFormat(chatMessage: ChatMessage, index: number, userId: string | undefined): DisplayMessage {
  const {senderId, system, created, message, viewed, status, ...rest} = chatMessage
  const {type, attachmentUrl, messageId} = rest
  const sent = senderId === userId
  const voice = isVoice(chatMessage)
  const isPhone = SHARE_PHONE_KEYS.includes(status)
  const isNotice = Boolean(system) && !isPhone
  const content = parsed(message)
  const sentAt = parsedDateType(created)
  return {
    _id: `${senderId}${messageId}${index}`,
    created,
    text: voice ? undefined : message,
    sent,
    received: sent && Boolean(viewed),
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
    isOwner: sent,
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

const isAnswered = ({viewPhoneStatus}: DisplayMessage) =>
  viewPhoneStatus !== undefined && viewPhoneStatus.status !== 'wait'

/** Shows the customer's answer to a phone request in the request itself, not as a separate message. */
export function handleMessageResort(list: readonly DisplayMessage[] = []): DisplayMessage[] {
  const answers = new Map<MessageKey, ViewPhoneStatus>()
  for (const item of list) {
    const {viewPhoneStatus} = item
    // Newest first: the latest answer counts.
    if (viewPhoneStatus && isAnswered(item) && !answers.has(viewPhoneStatus.txId)) {
      answers.set(viewPhoneStatus.txId, viewPhoneStatus)
    }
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
