import {extname} from 'node:path'
import type {WebSocket} from 'ws'
import {localTime, ok, refuse, say, signedOut, text} from '../kit'
import type {Call, Feature, LocaleId, Routes, World} from '../kit'
import type {StoredConversation, StoredMessage} from '../seeds/chat'
import {accountOfToken} from '../sessions'
import {speak} from '../words'

type Json = Record<string, unknown>

const conversationsOf = (world: World) => Object.values(world.data.chat.conversations)

/** The customer's newest request, which tells the quote as well. */
const requestOf = (world: World, {partnerId}: Pick<StoredConversation, 'partnerId'>) =>
  Object.values(world.data.leads.requests).find(({consumerId}) => consumerId === partnerId)

/** Writes a message into a conversation; what is left out is filled in. */
export function addMessage(world: World, conversation: StoredConversation, message: Partial<StoredMessage>): StoredMessage {
  const stored: StoredMessage = {
    messageId: 900_000 + world.nextId('message'),
    senderId: conversation.partnerId,
    system: false,
    status: '',
    type: 'TEXT',
    message: '',
    created: localTime(),
    timestamp: Math.floor(Date.now() / 1000),
    viewed: false,
    deleted: false,
    ...message,
  }
  conversation.messages.push(stored)
  return stored
}

/** By its id, or by the customer. The first word to a customer whose request is known begins a new one. */
export function conversationFor(world: World, ownerId: string, id: string, partnerId: string): StoredConversation | undefined {
  const known = conversationsOf(world).find(conversation =>
    conversation.ownerId === ownerId && (id ? conversation.conversationId === id : conversation.partnerId === partnerId))
  const request = requestOf(world, {partnerId})
  if (known || id || !request) return known

  const conversation: StoredConversation = {
    conversationId: `C${8000 + world.nextId('conversation')}`,
    ownerId,
    partnerId,
    partnerName: request.consumerName,
    partnerLogoUrl: request.logoUrl,
    categoryLabel: request.categoryLabel,
    profileId: 'P1',
    countryCode: '+852',
    phone: request.phoneNumber.replace(/\s/g, ''),
    phoneShared: false,
    unreadCount: 0,
    messages: [],
  }
  world.data.chat.conversations[conversation.conversationId] = conversation
  const {id: entityId, description, details, categoryLabel: subject} = request
  addMessage(world, conversation, {
    created: request.lastModified,
    viewed: true,
    richMessage: {entityType: 'REQ', entityId, subject, description: description ?? details[0]?.value?.[0]},
  })
  const quote = request.quoteId ? world.data.leads.quotes[request.quoteId] : undefined
  if (quote?.comment) {
    addMessage(world, conversation, {senderId: ownerId, created: quote.created, message: quote.comment, viewed: quote.status === 'VIEWED'})
  }
  return conversation
}

const noConversation = (call: Call) => refuse('00404', say(call, '找不到此對話。', 'This conversation no longer exists.'))

const fromPath = (call: Call) =>
  call.userId ? conversationFor(call.world, call.userId, call.params.id ?? '', '') : undefined

export const chatRoutes: Routes = {
  'GET /api/conversation': call => {
    if (!call.userId) return signedOut()
    const conversation = conversationFor(call.world, call.userId, text(call, 'id'), text(call, 'targetUserId'))
    if (!conversation) return noConversation(call)
    const {conversationId, dealTransId, countryCode, phone, phoneShared} = conversation
    const request = requestOf(call.world, conversation)
    return ok({
      conversationId,
      projectId: request?.id,
      quoteId: request?.quoteId,
      dealTransId,
      ...(phoneShared && {countryCode, phone}),
    })
  },

  'GET /api/conversation/:id/chat/messages': call => {
    if (!call.userId) return signedOut()
    const conversation = fromPath(call)
    if (!conversation) return noConversation(call)
    const offset = Number(text(call, 'offset')) || 0
    const limit = Number(text(call, 'limit')) || 40
    const newestFirst = conversation.messages.toReversed()
    return ok({
      messages: speak(newestFirst.slice(offset, offset + limit), call.locale),
      senders: [],
      totalCount: newestFirst.length,
      offset,
    })
  },

  'POST /api/conversation/:id/chat/message/delete': call => {
    if (!call.userId) return signedOut()
    const message = fromPath(call)?.messages.find(({messageId, senderId}) =>
      String(messageId) === text(call, 'messageId') && senderId === call.userId)
    if (!message) return refuse('00405', say(call, '找不到此訊息。', 'This message no longer exists.'))
    message.deleted = true
    return ok()
  },

  'GET /api/supplier/deal/trans/:id': call => {
    if (!call.userId) return signedOut()
    const conversation = conversationsOf(call.world).find(({dealTransId}) => dealTransId === call.params.id)
    return conversation
      ? ok({id: conversation.dealTransId, consumerPhone: conversation.phone})
      : refuse('00404', say(call, '找不到此訂單。', 'This order no longer exists.'))
  },
}

interface Seat {
  conversationId: string
  locale: LocaleId
  origin: string
}

const seats = new WeakMap<WebSocket, Seat>()

const frame = ({locale, origin}: Pick<Seat, 'locale' | 'origin'>, content: Json) =>
  JSON.stringify(speak(content, locale), (_key, part: unknown) =>
    typeof part === 'string' && /^\/(pictures|uploads)\//.test(part) ? origin + part : part)

/** Tells whoever has the conversation open. */
export function pushMessage(world: World, {conversationId}: StoredConversation, data: StoredMessage): void {
  for (const socket of world.sockets) {
    const seat = seats.get(socket)
    if (seat?.conversationId === conversationId) socket.send(frame(seat, {success: true, action: 'receiveMessage', data}))
  }
}

/** The customer writes; who is not looking hears of it by the next events. */
function customerSays(world: World, conversation: StoredConversation, message: Partial<StoredMessage>): void {
  const stored = addMessage(world, conversation, message)
  conversation.unreadCount += 1
  // Whoever answers has read.
  for (const own of conversation.messages) own.viewed ||= own.senderId === conversation.ownerId
  pushMessage(world, conversation, stored)
  world.pushEvent({type: 'NCM', quoteId: requestOf(world, conversation)?.quoteId, timestamp: stored.timestamp})
}

/** Kinds do not travel with a message: the file tells. */
function typeOf({attachmentUrl, filename, duration}: Json): string {
  if (!attachmentUrl) return 'TEXT'
  if (duration !== undefined) return 'AUDIO'
  const ending = extname(String(filename ?? attachmentUrl)).toLowerCase()
  if (ending === '.pdf') return 'PDF'
  return ['.mp4', '.mov', '.webm'].includes(ending) ? 'VIDEO' : 'IMAGE'
}

/** What a pro sends to lure a customer away is kept back, as the real service does. */
const riskOf = (message: unknown) => /whatsapp|wechat|微信/i.test(String(message))
  ? {risk: true, riskDesc: {zh: '此訊息含平台以外的聯絡方式，未有傳送', en: 'Not sent: it names a way to talk outside the platform'}}
  : {}

export const onChatSocket: Feature['onSocket'] = (socket, world, {cookies, origin}) => {
  const locale = (cookies.localeId || 'zh-hk') as LocaleId
  const answer = (content: Json) => socket.send(frame({locale, origin}, content))

  const read = (conversation: StoredConversation) => {
    conversation.unreadCount = 0
    for (const message of conversation.messages) if (message.senderId === conversation.partnerId) message.viewed = true
  }

  const signIn = (request: Json) => {
    const account = accountOfToken(world, typeof request.nftoken === 'string' ? request.nftoken : undefined)
    const conversation = account &&
      conversationFor(world, account.userId, String(request.conversationId ?? ''), String(request.receiver ?? ''))
    if (!conversation) {
      const reason = account
        ? {zh: '找不到此對話。', en: 'This conversation no longer exists.'}
        : {zh: '登入已過期，請重新登入。', en: 'Please sign in again.'}
      return answer({success: false, action: 'updateLoginInfo', errorMessage: reason})
    }
    const {conversationId, partnerName: name, partnerLogoUrl: logoUrl} = conversation
    seats.set(socket, {conversationId, locale, origin})
    read(conversation)
    answer({success: true, action: 'updateLoginInfo', data: {conversationId, receiver: {name, logoUrl}}})
  }

  const send = (conversation: StoredConversation, request: Json) => {
    if (world.data.chat.failsNextMessage) {
      world.data.chat.failsNextMessage = false
      const errorMessage = {zh: '訊息未能傳送，請稍後再試。', en: 'The message was not sent. Please try again later.'}
      return answer({success: false, action: 'sendMessage', errorMessage})
    }
    const attachmentUrl = request.attachmentUrl ? String(request.attachmentUrl) : undefined
    const data = addMessage(world, conversation, {
      senderId: conversation.ownerId,
      type: typeOf(request),
      message: String(request.message ?? ''),
      attachmentUrl,
      duration: typeof request.duration === 'number' ? request.duration : undefined,
      ...riskOf(request.message),
    })
    answer({success: true, action: 'sendMessage', data})
  }

  socket.on('message', content => {
    let sent: {action?: string; request?: Json}
    try {
      sent = JSON.parse(String(content)) as typeof sent
    } catch {
      return
    }
    const {action = '', request = {}} = sent
    if (action === 'updateLoginInfo') return signIn(request)
    const conversation = world.data.chat.conversations[seats.get(socket)?.conversationId ?? '']
    if (!conversation) return answer({success: false, action, errorMessage: {zh: '請先登入。', en: 'Please sign in first.'}})
    world.data.chat.frames.push({conversationId: conversation.conversationId, ...sent, action})
    if (action === 'sendMessage') send(conversation, request)
    if (action === 'readMessage') read(conversation)
  })
}

/** The customer's side, for tests and for people who try things. */
export const chatControls: Routes = {
  'POST /sandbox/chat': call => {
    const {world, body} = call
    const {drop, refuse: refuses, failNext, conversationId, message, read, phone, count} = body
    if (drop === true) world.sockets.forEach(socket => socket.close())
    if (typeof refuses === 'boolean') world.refusesSockets = refuses
    if (failNext === 'message') world.data.chat.failsNextMessage = true
    if (conversationId === undefined) return ok()

    const conversation = world.data.chat.conversations[String(conversationId)]
    if (!conversation) return refuse('404', `There is no conversation ${String(conversationId)}.`)
    // For tests of long conversations.
    for (let at = conversation.messages.length; at < Math.min(Number(count) || 0, 5000); at++) {
      const model = conversation.messages[at % 7]
      if (model) conversation.messages.unshift({...model, messageId: 10_000_000 - at, created: localTime(-60 * 24 * 60 - at * 90)})
    }
    if (message) customerSays(world, conversation, typeof message === 'string' ? {message} : (message as Partial<StoredMessage>))
    if (read === true) {
      for (const own of conversation.messages.filter(({senderId, viewed}) => senderId === conversation.ownerId && !viewed)) {
        own.viewed = true
        pushMessage(world, conversation, own)
      }
    }
    if (phone === 'yes' || phone === 'no') {
      const asked = conversation.messages.findLast(({status, senderId}) =>
        status === 'SHARE_PHONE' && senderId === conversation.ownerId)
      if (!asked) return refuse('409', 'Nobody asked for the phone number.')
      conversation.phoneShared = phone === 'yes'
      const answer = {...(JSON.parse(String(asked.message)) as Json), status: phone}
      customerSays(world, conversation, {system: true, status: 'SHARE_PHONE', message: JSON.stringify(answer)})
    }
    return ok()
  },
}
