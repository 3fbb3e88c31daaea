import {pushMessage} from '../chatSocket'
import {now} from '../clock'
import {
  addMessage,
  answerPhone,
  askForPhone,
  conversationFor,
  conversationsOf,
  visibleId,
  subjectOf,
} from '../conversations'
import {requireSession, ok, pageOf, refuse, localized, paramOf, queryValues} from '../kit'
import type {Call, Envelope, Routes, UserCall, World} from '../kit'
import {sentAt} from '../seeds/chat'
import type {StoredConversation, StoredMessage} from '../seeds/chat'
import {localize, bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'

const fileSummaries: Record<string, BilingualText> = {
  IMAGE: bilingual('[相片]', '[Photo]'),
  VIDEO: bilingual('[影片]', '[Video]'),
  AUDIO: bilingual('[語音訊息]', '[Voice message]'),
  PDF: bilingual('[文件]', '[Document]'),
}

const summaryOf = ({deleted, status, type, message, richMessage}: StoredMessage) => {
  if (deleted) return bilingual('此訊息已刪除', 'This message was deleted')
  if (status === 'SHARE_PHONE') return bilingual('[電話號碼查詢]', '[Phone number request]')
  if (richMessage) return bilingual('[服務資料]', '[Service details]')
  return fileSummaries[type] ?? message
}

const asRow = (conversation: StoredConversation) => {
  const {conversationId, partnerId, partnerName, partnerLogoUrl, categoryLabel, unreadCount, messages} = conversation
  const last = messages.at(-1)
  return {
    conversationId,
    partnerId,
    partnerName,
    partnerLogoUrl,
    categoryLabel,
    unreadCount,
    lastMessage: last && summaryOf(last),
    lastMessageSendDate: last?.created,
    lastMessageViewed: last?.viewed,
  }
}

/** Wraps a handler that needs one of the pro's conversations. */
const inConversation =
  (
    find: (call: Call) => {id?: string; partnerId?: string},
    run: (call: UserCall, conversation: StoredConversation) => Envelope,
  ) =>
  (call: UserCall): Envelope => {
    const conversation = conversationFor(call.world, call.user.userId, find(call))
    return conversation
      ? run(call, conversation)
      : refuse('00404', localized(call, '找不到此對話。', 'This conversation no longer exists.'))
  }
const idInPath = ({params}: Call) => ({id: params.id ?? ''})

export const chatRoutes = requireSession({
  'GET /api/history/conversation': call => {
    const keywords = paramOf(call, 'keywords').trim().toLowerCase()
    const profiles = queryValues(call, 'profileId').filter(Boolean)
    const found = conversationsOf(call.world, call.user.userId)
      .filter(({profileId}) => !profiles.length || profiles.includes(profileId))
      .filter(({partnerName, categoryLabel}) =>
        [partnerName.zh, partnerName.en, categoryLabel.zh, categoryLabel.en].some(name =>
          name.toLowerCase().includes(keywords),
        ),
      )
      .map(asRow)
      .sort((a, b) => (b.lastMessageSendDate ?? '').localeCompare(a.lastMessageSendDate ?? ''))
    return pageOf(localize(found, call.locale), call, 20)
  },

  'GET /api/conversation': inConversation(
    call => ({id: paramOf(call, 'id'), partnerId: paramOf(call, 'targetUserId')}),
    ({world}, conversation) => {
      const {dealTransId, countryCode, phone, phoneShared} = conversation
      const {request, quote} = subjectOf(world, conversation)
      return ok({
        conversationId: visibleId(conversation),
        projectId: request?.id,
        quoteId: quote?.id,
        dealTransId,
        ...(phoneShared && {countryCode, phone}),
      })
    },
  ),

  'GET /api/conversation/:id/chat/messages': inConversation(idInPath, (call, {messages}) => {
    const {data, offset, totalCount} = pageOf(messages.toReversed(), call, 40)
    return ok({messages: localize(data, call.locale), senders: [], offset, totalCount})
  }),

  'POST /api/conversation/:id/chat/message/delete': inConversation(idInPath, (call, {messages, ownerId}) => {
    const message = messages.find(
      ({messageId, senderId}) => senderId === ownerId && String(messageId) === paramOf(call, 'messageId'),
    )
    if (!message) return refuse('00405', localized(call, '找不到此訊息。', 'This message no longer exists.'))
    message.deleted = true
    return ok()
  }),

  'GET /api/view/phone': inConversation(
    call => ({id: paramOf(call, 'conversationId')}),
    ({world, user}, conversation) => ok({...askForPhone(world, conversation), sender: user.userId}),
  ),
})

/** The customer writes or changes a message. A new one also raises an event, for a pro on another screen. */
function customerSays(world: World, conversation: StoredConversation, message: Partial<StoredMessage>): void {
  const existing = conversation.messages.find(({messageId}) => messageId === message.messageId)
  if (existing) return pushMessage(world, conversation, Object.assign(existing, message))
  const stored = addMessage(world, conversation, message)
  conversation.unreadCount += 1
  // A customer who answers has read the pro's messages.
  for (const earlier of conversation.messages) earlier.viewed ||= earlier.senderId === conversation.ownerId
  pushMessage(world, conversation, stored)
  world.pushEvent({type: 'NCM', quoteId: subjectOf(world, conversation).quote?.id, timestamp: stored.timestamp})
}

/** Adds older messages at the start, for tests of long conversations. */
function lengthen({messages}: StoredConversation, count: number): void {
  const models = messages.slice(0, 7)
  for (let index = messages.length; models.length && index < Math.min(count, 5000); index++) {
    const moment = now() - (60 * 24 * 60 + index * 90) * 60_000
    messages.unshift({...models[index % models.length]!, messageId: 10_000_000 - index, ...sentAt(moment)})
  }
}

/** Plays the customer and breaks the chat service, for tests and manual use. */
export const chatControls: Routes = {
  'POST /sandbox/chat': ({world, body}) => {
    const {drop, refuse: refuses, failNext, conversationId, message, read, phone, count} = body
    if (drop === true) world.sockets.forEach(socket => socket.close())
    if (typeof refuses === 'boolean') world.refusesSockets = refuses
    if (failNext === 'message') world.data.chat.failsNextMessage = true
    if (conversationId === undefined) return ok()

    const conversation = world.data.chat.conversations[String(conversationId)]
    if (!conversation) return refuse('404', `There is no conversation ${String(conversationId)}.`)
    if (count) lengthen(conversation, Number(count))
    if (message)
      customerSays(world, conversation, typeof message === 'string' ? {message} : (message as Partial<StoredMessage>))
    if (read === true) {
      for (const unread of conversation.messages.filter(
        ({senderId, viewed}) => senderId === conversation.ownerId && !viewed,
      )) {
        unread.viewed = true
        pushMessage(world, conversation, unread)
      }
    }
    if (phone === 'yes' || phone === 'no') {
      const answer = answerPhone(world, conversation, phone)
      if (!answer) return refuse('409', 'Nobody asked for the phone number.')
      customerSays(world, conversation, answer)
    }
    return ok()
  },
}
