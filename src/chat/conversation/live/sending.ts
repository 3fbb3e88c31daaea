import {getUnixTime, serviceNow} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {clock} from '@/platform/clock'
import type {ChatAttachment, PhoneRequest, ViewPhoneStatus} from '../../requests'
import type {DisplayMessage} from '../messageModel'
import type {LiveConversation} from './liveConversation'

/** A file on the phone, with the details for its message. */
export interface OutgoingFile {
  uri: string
  data: NonNullable<ChatAttachment['data']>
}

export interface Upload {
  files: readonly OutgoingFile[]
  caption?: string
  /** Uploads the files and resolves with their URLs in order, or with undefined if the pro has cancelled. */
  store: () => Promise<readonly string[] | undefined>
  /** Whether the preview of the files is still open, so that the pro can try again there. */
  isInSight: () => boolean
}

let copies = 0

/** Sends what the pro writes, records or attaches. Each message shows at once, and is marked when it was accepted. */
export function createSending(conversation: LiveConversation) {
  const {
    list,
    ids: {userId = ''},
  } = conversation
  const own = (fields: Partial<DisplayMessage>): DisplayMessage => {
    const _id = `own-${clock.now()}-${copies++}`
    return {
      _id,
      rowKey: _id,
      system: false,
      createdAt: serviceNow(),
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
      fileName: details.filename,
      duration: details.duration,
    })
    return {copy, request: {attachmentUrl, ...details}}
  }

  const contentsOf = (attachments: readonly ChatAttachment[], caption?: string) => [
    ...attachments.map(fileOf),
    ...(caption ? [textOf(caption)] : []),
  ]

  /**
   * Shows the files at once, and sends them when they are uploaded, even if the pro has left the conversation. Resolves
   * with whether that worked. If the upload fails after the preview was closed, the files stay in the conversation,
   * where the pro can retry it.
   */
  function sendFiles({files, caption, store, isInSight}: Upload): Promise<boolean> {
    const shown = contentsOf(
      files.map(({uri, data}) => ({attachmentUrl: uri, data})),
      caption,
    ).map(({copy}) => ({...copy, isUploading: true}))
    list.addOnTop(shown.toReversed())
    const endUpload = conversation.trackUpload()
    const ids = shown.map(({_id}) => _id)
    const removeCopies = () => {
      list.remove(shown)
      endUpload()
      return false
    }
    const run = async () => {
      try {
        const addresses = await store()
        if (!addresses) return removeCopies()
        const stored = contentsOf(
          files.map(({data}, at) => ({attachmentUrl: addresses[at] ?? '', data})),
          caption,
        )
        conversation.send(
          stored.map(({copy, request}, at) => ({
            request,
            copy: {...copy, _id: shown[at]!._id, rowKey: shown[at]!.rowKey},
          })),
        )
        endUpload()
        return true
      } catch (error) {
        if (isInSight()) removeCopies()
        else {
          list.setRefused(ids, true)
          conversation.keepFailedUpload(ids, () => {
            list.setRefused(ids, false)
            void run()
          })
        }
        conversation.reportUnsent(error, isInSight())
        return false
      }
    }
    return run()
  }

  const appendPhoneBubble = (senderId: string, status: ViewPhoneStatus, viewed: boolean) => {
    const now = serviceNow()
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
      if (text) conversation.send([textOf(text)])
    },
    /** The files in their order, then the caption. */
    onSendAttachment: (attachments: readonly ChatAttachment[], caption?: string) =>
      conversation.send(contentsOf(attachments, caption)),
    sendFiles,
    updateDeletedMessage: list.markDeleted,
    /** Adds a bubble that shows the customer's number, when that is known already. */
    appendPhoneRequestApprovedMessage: () =>
      appendPhoneBubble(
        userId,
        {
          status: 'yes',
          systemMessageType: 'viewPhoneStatus',
          txCreatedTime: '2999-12-31 23:59:59',
          txId: getUnixTime(new Date(clock.now())),
        },
        true,
      ),
    appendPhoneRequestWaitingMessage: ({sender, status, txCreatedTime, txId}: PhoneRequest) =>
      appendPhoneBubble(sender, {status, systemMessageType: 'viewPhoneStatus', txCreatedTime, txId}, false),
  }
}
