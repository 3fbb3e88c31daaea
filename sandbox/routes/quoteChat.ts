import {pushMessage} from '../chatSocket'
import {now} from '../clock'
import {addMessage, askForPhone, conversationFor, kindOfFile} from '../conversations'
import {payForMatch} from '../credits'
import {requireSession, itemOf, ok, refuse, localized, paramOf} from '../kit'
import type {Call, Envelope, UserCall} from '../kit'
import type {StoredConversation, StoredMessage} from '../seeds/chat'
import {localize, bilingual} from '../bilingual'

const notices = {
  wait: bilingual('專家查詢客戶電話號碼', 'The pro asked for the customer’s phone number'),
  yes: bilingual('客戶同意分享電話號碼', 'The customer shares the phone number'),
  no: bilingual('客戶拒絕分享電話號碼', 'The customer keeps the phone number'),
}

const noticeOf = ({status, message}: StoredMessage) => {
  if (status === 'QUOTE_UPDATED') return {status, message: bilingual('專家已更新報價', 'The pro has updated the quote')}
  if (status !== 'SHARE_PHONE') return {status, message}
  const answer = (JSON.parse(String(message)) as {status: keyof typeof notices}).status
  return {status: answer === 'wait' ? 'SUPPLIER_ASK_VIEW_PHONE' : 'SUPPLIER_ASK_VIEW_PHONE_A', message: notices[answer]}
}

/** The chat on a quote's page is another view of the same conversation, with fewer kinds of message. */
const asQuoteMessage = (stored: StoredMessage) => {
  const {senderId, timestamp, viewed, system, type, message, attachmentUrl, richMessage} = stored
  const common = {senderId, timestamp, viewed, system}
  if (system) return {...common, ...noticeOf(stored)}
  return {...common, type: richMessage ? 'RICH_TEXT' : type, message, attachmentUrl, richMessage}
}
const kinds = ['TEXT', 'IMAGE', 'PDF']

/** Wraps a handler that needs the pro's conversation with a customer. */
const withCustomer =
  (consumerOf: (call: Call) => string | undefined, run: (call: UserCall, chat: StoredConversation) => Envelope) =>
  (call: UserCall): Envelope => {
    const chat = conversationFor(call.world, call.user.userId, {partnerId: consumerOf(call)})
    return chat
      ? run(call, chat)
      : refuse('00404', localized(call, '找不到此對話。', 'This conversation no longer exists.'))
  }

const byQuote = ({world, params}: Call) => itemOf(world.data.leads.quotes, params.quoteId)?.consumerId
const requestOf = ({world, params}: Call) => itemOf(world.data.leads.requests, params.projectId)
const byRequest = (call: Call) => requestOf(call)?.consumerId

const writeMessage = ({world, user}: UserCall, chat: StoredConversation, message: Partial<StoredMessage>) => {
  const stored = addMessage(world, chat, {senderId: user.userId, ...message})
  pushMessage(world, chat, stored)
  return stored
}

export const quoteChatRoutes = requireSession({
  'GET /api/quote/:quoteId/chat/messages': withCustomer(byQuote, (call, {messages, partnerId, partnerLogoUrl}) => {
    const since = Number(paramOf(call, 'startts')) || 0
    const shown = messages
      .filter(({timestamp, type, deleted}) => timestamp >= since && kinds.includes(type) && !deleted)
      .map(asQuoteMessage)
      .reverse()
    return ok({
      messages: localize(shown, call.locale),
      senders: [{id: partnerId, logoUrl: partnerLogoUrl}],
      totalCount: shown.length,
      offset: 0,
      timestamp: Math.floor(now() / 1000),
    })
  }),

  'POST /api/quote/:quoteId/chat/send': withCustomer(byQuote, (call, chat) => {
    const attachmentUrl = paramOf(call, 'attachmentUrl') || undefined
    const type = attachmentUrl ? kindOfFile(attachmentUrl) : 'TEXT'
    payForMatch(call.world, call.user.userId, itemOf(call.world.data.leads.quotes, call.params.quoteId))
    return ok([asQuoteMessage(writeMessage(call, chat, {message: paramOf(call, 'message'), attachmentUrl, type}))])
  }),

  'POST /api/quote/:quoteId/inviterate': withCustomer(byQuote, (call, chat) => {
    writeMessage(call, chat, {
      system: true,
      status: 'INVITE_RATE',
      message: bilingual('專家邀請你評價', 'The pro asks for your review'),
    })
    return ok()
  }),

  'POST /api/supplier/quoteinvitation/accept': ({world, body}) => {
    const request = itemOf(world.data.leads.requests, String(body.reqId))
    const quote = itemOf(world.data.leads.quotes, request?.quoteId)
    if (!request || !quote) return refuse('00404', 'There is no such request.')
    request.quoteStatus = 'QUOTED'
    quote.status = 'QUOTED'
    return ok()
  },

  'GET /api/quote/consumer/recommend/messages': call =>
    ok([
      localized(call, '你好，請問你想何時開始？', 'Hello, when would you like to start?'),
      localized(call, '我這星期有空，可以先通個電話。', 'I am free this week. Shall we have a call?'),
    ]),

  'POST /api/project/:projectId/im/supplier/:supplierId/sendMessage': withCustomer(byRequest, (call, chat) => {
    writeMessage(call, chat, {message: paramOf(call, 'message')})
    return ok({quoteId: requestOf(call)?.quoteId})
  }),

  'POST /api/project/:projectId/im/supplier/:supplierId/askViewPhone': withCustomer(byRequest, (call, chat) => {
    askForPhone(call.world, chat)
    return ok({quoteId: requestOf(call)?.quoteId})
  }),

  'GET /api/user/checkonline': () => ok({online: true}),
})
