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
  /** The same by the phone's own clock, which may be fast or in another zone. Only of messages that were written here. */
  writtenAt?: Date
  /** "system" for a system notice, else the author's user id. */
  user: {_id: string}
  text?: string
  image?: string
  video?: string
  audio?: string
  /** Local still of a video on its way. */
  thumbnail?: string
  /** Of a document on its way. */
  fileName?: string
  viewPhoneStatus?: ViewPhoneStatus
  /** Its text is the new price of the quote in a form for machines. */
  isQuotePrice?: boolean
  /** Own message whose file is not stored yet, or that goes out together with one. */
  isUploading?: boolean
  /** Own message that the service would not take. */
  refused?: boolean
  /** Keeps the row of an own message in place once the service has given the message its id. */
  rowKey?: string
}

/** Of phone requests and their answers, which are messages of their authors and no system notices. */
export const SHARE_PHONE_KEYS: readonly (string | undefined)[] = ['SHARE_PHONE']

function parsed(text: string | undefined): Record<string, unknown> | undefined {
  // Most messages are plain words: no need to let the parser fail on them.
  return text?.trimStart().startsWith('{') ? (readJson(text) as Record<string, unknown> | undefined) : undefined
}

const isVoice = ({type, attachmentUrl = ''}: ChatMessage) =>
  type === 'AUDIO' || attachmentUrl.includes('.mp3') || attachmentUrl.includes('.m4a')

/** The index only tells equal ids apart. */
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
    // A price that is still to be discussed has no unit.
    isQuotePrice: content !== undefined && ('priceUnit' in content || 'priceType' in content),
    isOwner: sent,
    duration: rest.duration ?? (voice ? (content?.duration as number | undefined) : undefined),
  }
}

/** One that can't be shown must not take the others with it. */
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

/** Shows the customer's answer in the pro's own phone request, and not as a message of its own. */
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

/** Customers who never signed up; their ids tell. */
export function checkIsAnonymousUser(userId: string | number | undefined): boolean {
  const mark = String(userId ?? '').slice(8, 10)
  return !mark || mark === '99'
}
