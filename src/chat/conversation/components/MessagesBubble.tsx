import {memo} from 'react'
import {PhoneRequestBubble} from '../../tools/PhoneRequestBubble'
import type {DisplayMessage} from '../messageModel'
import type {ConversationRow} from '../rows'
import {AudioBubble} from './AudioBubble'
import {BaseBubble} from './BaseBubble'
import {PDFMessageBubble} from './PDFMessageBubble'
import {RequestItemBubble} from './RequestItemBubble'
import {SupplierItemMessageBubble} from './SupplierItemMessageBubble'
import {SystemNotice} from './SystemNotice'

/** What a phone request's bubble needs besides its message. */
export interface PhoneBubbleInputs {
  consumerInfo: {consumerId: string; countryCode: string; phone: string}
  /** After the dialler has opened. */
  onCallPress: () => void
  onPhoneCopied: () => void
}

type MessageKind = 'item' | 'request' | 'document' | 'voice' | 'phone' | 'notice' | 'message'

/** While scrolling, the list reuses the views of rows of the same kind. */
export function kindOf({richMessage, type, audio, viewPhoneStatus, system}: DisplayMessage): MessageKind {
  if (richMessage?.entityType === 'SI') return 'item'
  if (richMessage?.entityType === 'REQ') return 'request'
  if (type === 'PDF') return 'document'
  if (type === 'AUDIO' || audio) return 'voice'
  if (viewPhoneStatus) return 'phone'
  return system ? 'notice' : 'message'
}

/** Renders a message according to its kind. */
export const MessagesBubble = memo(function MessagesBubble({
  row,
  phone,
}: {
  row: ConversationRow
  phone: PhoneBubbleInputs
}) {
  switch (kindOf(row.message)) {
    case 'item':
      return <SupplierItemMessageBubble key={row.key} row={row} />
    case 'request':
      return <BaseBubble row={row} content={requestItem} />
    case 'document':
      return <BaseBubble row={row} content={document} />
    case 'voice':
      return <BaseBubble row={row} content={voice} />
    case 'phone':
      return <PhoneRequestBubble key={row.key} row={row} {...phone} />
    case 'notice':
      return <SystemNotice row={row} />
    default:
      return <BaseBubble row={row} />
  }
})

type Content = (message: DisplayMessage, onLongPress: () => void) => React.ReactNode

const requestItem: Content = (message, onLongPress) => <RequestItemBubble message={message} onLongPress={onLongPress} />
// Keyed by file: a view that is reused for another message must not keep the previous one's player or headers.
const document: Content = (message, onLongPress) => (
  <PDFMessageBubble key={message.attachmentUrl} message={message} onLongPress={onLongPress} />
)
const voice: Content = (message, onLongPress) => (
  <AudioBubble key={message.attachmentUrl} message={message} onLongPress={onLongPress} />
)
