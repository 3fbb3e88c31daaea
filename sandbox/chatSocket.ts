import type {RawData, WebSocket} from 'ws'
import {inTimeOf} from './clock'
import {addMessage, conversationFor, kindOfFile, startedId} from './conversations'
import {toJson} from './kit'
import type {LocaleId, World} from './kit'
import type {StoredConversation, StoredMessage} from './seeds/chat'
import {accountOfToken} from './sessions'
import {speak, words} from './words'

type Json = Record<string, unknown>

/** How somebody listens: to which conversation, in which language, from where. */
interface Seat {
  conversationId?: string
  locale: LocaleId
  origin: string
}

const seats = new WeakMap<WebSocket, Seat>()

const tell = (socket: WebSocket, content: Json): void => {
  const seat = seats.get(socket)
  if (seat) socket.send(toJson(speak(content, seat.locale), seat.origin))
}

/** Tells whoever has the conversation open of a message that is new or has changed. */
export function pushMessage(world: World, {conversationId}: StoredConversation, data: StoredMessage): void {
  for (const socket of world.sockets) {
    if (seats.get(socket)?.conversationId === conversationId)
      tell(socket, {success: true, action: 'receiveMessage', data})
  }
}

/** Kinds do not travel with a message: its fields and its file tell. */
function typeOf({attachmentUrl, fileSize, duration}: Json): string {
  if (!attachmentUrl) return 'TEXT'
  if (duration !== undefined) return 'AUDIO'
  return fileSize === undefined ? kindOfFile(String(attachmentUrl)) : 'PDF'
}

/** What a pro sends to lure a customer away is kept back, as the real service does. */
const riskOf = (message: unknown) =>
  /whatsapp|wechat|微信/i.test(String(message))
    ? {
        risk: true,
        riskDesc: words(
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
  seats.set(socket, {locale, origin})
  const accept = (action: string, data: object) => tell(socket, {success: true, action, data})
  const reject = (action: string, errorMessage: object) => tell(socket, {success: false, action, errorMessage})

  const signIn = (action: string, {nftoken, conversationId, receiver}: Json) => {
    const account = accountOfToken(world, typeof nftoken === 'string' ? nftoken : undefined)
    if (!account) return reject(action, words('登入已過期，請重新登入。', 'Please sign in again.'))
    const by = {
      id: conversationId ? String(conversationId) : undefined,
      partnerId: receiver ? String(receiver) : undefined,
    }
    const conversation = conversationFor(world, account.userId, by)
    if (!conversation) return reject(action, words('找不到此對話。', 'This conversation no longer exists.'))
    const {partnerName: name, partnerLogoUrl: logoUrl} = conversation
    seats.set(socket, {conversationId: conversation.conversationId, locale, origin})
    accept(action, {conversationId: startedId(conversation), receiver: {name, logoUrl}})
  }

  const send = (action: string, conversation: StoredConversation, request: Json) => {
    const {chat} = world.data
    if (chat.failsNextMessage) {
      chat.failsNextMessage = false
      // A refusal need not say of what.
      return reject('error', words('訊息未能傳送，請稍後再試。', 'The message was not sent. Please try again later.'))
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
    const conversation = conversations[seats.get(socket)?.conversationId ?? '']
    if (!conversation) return reject(action, words('請先登入。', 'Please sign in first.'))
    frames.push({conversationId: conversation.conversationId, ...sent, action})
    if (action === 'sendMessage') send(action, conversation, request)
    if (action === 'readMessage') markRead(conversation)
  }
  socket.on('message', content => inTimeOf(world, () => receive(content)))
}
