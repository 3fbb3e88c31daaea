import {getUnixTime} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {clock} from '@/platform/clock'
import type {ChatAttachment, PhoneRequest, ViewPhoneStatus} from '../../requests'
import type {DisplayMessage} from '../messageModel'
import type {Talk} from './talk'

let copies = 0

/** What the pro adds to the conversation. Each message shows at once and is marked when the service has it. */
export function createSending(talk: Talk) {
  const {list, ids: {userId = ''}} = talk
  const own = (fields: Partial<DisplayMessage>): DisplayMessage => {
    const _id = `own-${clock.now()}-${copies++}`
    return {
      _id,
      rowKey: _id,
      system: false,
      createdAt: new Date(clock.now()),
      sent: false,
      received: false,
      isOwner: true,
      user: {_id: userId},
      ...fields,
    }
  }

  const textOf = (text: string) => ({copy: own({text}), request: {message: text}})

  const fileOf = ({attachmentUrl, data}: ChatAttachment) => {
    const {type, thumbnail, ...details}: Partial<NonNullable<typeof data>> = data ?? {}
    const copy = own({
      type,
      attachmentUrl,
      image: type === 'IMAGE' ? attachmentUrl : undefined,
      video: type === 'VIDEO' ? attachmentUrl : undefined,
      audio: type === 'AUDIO' ? attachmentUrl : undefined,
      thumbnailUrl: thumbnail,
      duration: details.duration,
    })
    return {copy, request: {attachmentUrl, ...details}}
  }

  const appendPhoneBubble = (senderId: string, status: ViewPhoneStatus, viewed: boolean) => {
    const now = new Date(clock.now())
    list.addPhoneBubble({
      senderId,
      type: 'TEXT',
      system: true,
      status: 'SHARE_PHONE',
      message: JSON.stringify(status),
      created: formatDate(now, 'yyyy-MM-dd HH:mm:ss'),
      timestamp: getUnixTime(now),
      viewed,
    })
  }

  return {
    onSend: (text: string) => {
      if (text) talk.send([textOf(text)])
    },
    /** The files in their order, then the caption. */
    onSendAttachment: (attachments: readonly ChatAttachment[], caption?: string) =>
      talk.send([...attachments.map(fileOf), ...(caption ? [textOf(caption)] : [])]),
    updateDeletedMessage: list.markDeleted,
    /** Shows the number that is known already. */
    appendPhoneRequestApprovedMessage: () => appendPhoneBubble(userId, {
      status: 'yes',
      systemMessageType: 'viewPhoneStatus',
      txCreatedTime: '2999-12-31 23:59:59',
      txId: getUnixTime(new Date(clock.now())),
    }, true),
    appendPhoneRequestWaitingMessage: ({sender, status, txCreatedTime, txId}: PhoneRequest) =>
      appendPhoneBubble(sender, {status, systemMessageType: 'viewPhoneStatus', txCreatedTime, txId}, false),
  }
}
