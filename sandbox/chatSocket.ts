import type {RawData, WebSocket} from 'ws'
import {withClockOf} from './clock'
import {addMessage, conversationFor, kindOfFile, visibleId} from './conversations'
import {toJson} from './kit'
import type {LocaleId, World} from './kit'
import type {StoredConversation, StoredMessage} from './seeds/chat'
import {accountOfToken} from './sessions'
import {localize, bilingual} from './bilingual'

type Json = Record<string, unknown>

/** The conversation open on a chat socket, and the locale and origin for messages sent to it. */
interface Listener {
  conversationId?: string
  locale: LocaleId
  origin: string
}

const listeners = new WeakMap<WebSocket, Listener>()

const sendTo = (socket: WebSocket, content: Json): void => {
  const listener = listeners.get(socket)
  if (listener) socket.send(toJson(localize(content, listener.locale), listener.origin))
}

/** Sends a new or changed message to every socket that has the conversation open. */
export function pushMessage(world: World, {conversationId}: StoredConversation, data: StoredMessage): void {
  for (const socket of world.sockets) {
    if (listeners.get(socket)?.conversationId === conversationId)
      sendTo(socket, {success: true, action: 'receiveMessage', data})
  }
}

/** The app does not send a message's type: it follows from the fields and the file. */
function typeOf({attachmentUrl, fileSize, duration}: Json): string {
  if (!attachmentUrl) return 'TEXT'
  if (duration !== undefined) return 'AUDIO'
  return fileSize === undefined ? kindOfFile(String(attachmentUrl)) : 'PDF'
}

/** Flags messages that name another chat service, as if they had been withheld. */
const riskOf = (message: unknown) =>
  /whatsapp|wechat|微信/i.test(String(message))
    ? {
        risk: true,
        riskDesc: bilingual(
          '此訊息含平台以外的聯絡方式，未有傳送',
          'Not sent: it names a way to talk outside the platform',
        ),
      }
    : {}

const markRead = (conversation: StoredConversation): void => {
  conversation.unreadCount = 0
  for (const message of conversation.messages) if (message.senderId === conversation.partnerId) message.viewed = true
}

export const onChatSocket = (socket: WebSocket, world: World, locale: LocaleId, origin: string): void => {
  listeners.set(socket, {locale, origin})
  const accept = (action: string, data: object) => sendTo(socket, {success: true, action, data})
  const reject = (action: string, errorMessage: object) => sendTo(socket, {success: false, action, errorMessage})

  const signIn = (action: string, {nftoken, conversationId, receiver}: Json) => {
    const account = accountOfToken(world, typeof nftoken === 'string' ? nftoken : undefined)
    if (!account) return reject(action, bilingual('登入已過期，請重新登入。', 'Please sign in again.'))
    const by = {
      id: conversationId ? String(conversationId) : undefined,
      partnerId: receiver ? String(receiver) : undefined,
    }
    const conversation = conversationFor(world, account.userId, by)
    if (!conversation) return reject(action, bilingual('找不到此對話。', 'This conversation no longer exists.'))
    const {partnerName: name, partnerLogoUrl: logoUrl} = conversation
    listeners.set(socket, {conversationId: conversation.conversationId, locale, origin})
    accept(action, {conversationId: visibleId(conversation), receiver: {name, logoUrl}})
  }

  const send = (action: string, conversation: StoredConversation, request: Json) => {
    const {chat} = world.data
    if (chat.failsNextMessage) {
      chat.failsNextMessage = false
      // An error reply does not always name the action that failed.
      return reject(
        'error',
        bilingual('訊息未能傳送，請稍後再試。', 'The message was not sent. Please try again later.'),
      )
    }
    const {message, attachmentUrl, duration} = request
    accept(
      action,
      addMessage(world, conversation, {
        senderId: conversation.ownerId,
        type: typeOf(request),
        message: String(message ?? ''),
        attachmentUrl: attachmentUrl ? String(attachmentUrl) : undefined,
        duration: typeof duration === 'number' ? duration : undefined,
        ...riskOf(message),
      }),
    )
  }

  const receive = (content: RawData) => {
    let sent: {action?: string; request?: Json}
    try {
      sent = JSON.parse(String(content)) as typeof sent
    } catch {
      return
    }
    const {action = '', request = {}} = sent
    if (action === 'updateLoginInfo') return signIn(action, request)
    const {conversations, frames} = world.data.chat
    const conversation = conversations[listeners.get(socket)?.conversationId ?? '']
    if (!conversation) return reject(action, bilingual('請先登入。', 'Please sign in first.'))
    frames.push({conversationId: conversation.conversationId, ...sent, action})
    if (action === 'sendMessage') send(action, conversation, request)
    if (action === 'readMessage') markRead(conversation)
  }
  socket.on('message', content => withClockOf(world, () => receive(content)))
}
