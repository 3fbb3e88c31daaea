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

export interface FilesToSend {
  files: readonly OutgoingFile[]
  caption?: string
  /** Resolves with the URLs of the uploaded files in the same order, or with undefined if the pro has cancelled. */
  upload: () => Promise<readonly string[] | undefined>
  /** Whether the preview of the files is still open, so that the pro can try again there. */
  isPreviewOpen: () => boolean
}

/** Makes the ids of copies unique that are created in the same millisecond. */
let copyCount = 0

/** Sends what the pro writes, records or attaches. Each message shows at once, and is marked when it was accepted. */
export function createSending(conversation: LiveConversation) {
  const {
    list,
    ids: {userId = ''},
  } = conversation
  /** The local version of a message, which shows until the service has stored it. */
  const createCopy = (fields: Partial<DisplayMessage>): DisplayMessage => {
    const _id = `own-${clock.now()}-${copyCount++}`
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

  const textMessage = (text: string) => ({copy: createCopy({text}), request: {message: text}})

  const fileMessage = ({attachmentUrl, data}: ChatAttachment) => {
    const {type, thumbnail, ...details}: Partial<NonNullable<typeof data>> = data ?? {}
    const copy = createCopy({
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

  /** One message for each file, in their order, then one for the caption. */
  const messagesOf = (attachments: readonly ChatAttachment[], caption?: string) => [
    ...attachments.map(fileMessage),
    ...(caption ? [textMessage(caption)] : []),
  ]

  /**
   * Shows the files at once, and sends them when they are uploaded, even if the pro has left the conversation. Resolves
   * with whether that worked. If the upload fails after the preview was closed, the files stay in the conversation,
   * where the pro can retry it.
   */
  function sendFiles({files, caption, upload, isPreviewOpen}: FilesToSend): Promise<boolean> {
    const copies = messagesOf(
      files.map(({uri, data}) => ({attachmentUrl: uri, data})),
      caption,
    ).map(({copy}) => ({...copy, isUploading: true}))
    list.addNewest(copies.toReversed())
    const endUpload = conversation.trackUpload()
    const ids = copies.map(({_id}) => _id)
    const removeCopies = () => {
      list.remove(copies)
      endUpload()
      return false
    }
    const run = async () => {
      try {
        const urls = await upload()
        if (!urls) return removeCopies()
        const messages = messagesOf(
          files.map(({data}, index) => ({attachmentUrl: urls[index] ?? '', data})),
          caption,
        )
        conversation.send(
          messages.map(({copy, request}, index) => ({
            request,
            // With the ids of the first copies, which show the local files, these replace them.
            copy: {...copy, _id: copies[index]!._id, rowKey: copies[index]!.rowKey},
          })),
        )
        endUpload()
        return true
      } catch (error) {
        if (isPreviewOpen()) removeCopies()
        else {
          list.setRefused(ids, true)
          conversation.addFailedUpload(ids, () => {
            list.setRefused(ids, false)
            void run()
          })
        }
        conversation.reportUnsent(error, isPreviewOpen())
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
      if (text) conversation.send([textMessage(text)])
    },
    /** For files that are already uploaded. */
    onSendAttachment: (attachments: readonly ChatAttachment[], caption?: string) =>
      conversation.send(messagesOf(attachments, caption)),
    sendFiles,
    updateDeletedMessage: list.markDeleted,
    /** Adds a bubble that shows the customer's number, when that is known already. */
    appendPhoneRequestApprovedMessage: () =>
      appendPhoneBubble(
        userId,
        {
          status: 'yes',
          systemMessageType: 'viewPhoneStatus',
          // There was no request that could expire.
          txCreatedTime: '2999-12-31 23:59:59',
          txId: getUnixTime(new Date(clock.now())),
        },
        true,
      ),
    appendPhoneRequestWaitingMessage: ({sender, status, txCreatedTime, txId}: PhoneRequest) =>
      appendPhoneBubble(sender, {status, systemMessageType: 'viewPhoneStatus', txCreatedTime, txId}, false),
  }
}
