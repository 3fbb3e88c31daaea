import {ok, refuse, say, signedOut, text} from '../kit'
import type {Call, Envelope, Routes} from '../kit'
import type {StoredConversation, StoredMessage} from '../seeds/chat'
import {speak} from '../words'
import {addMessage, conversationFor, pushMessage} from './chat'

/** The quote's own chat is another view of the conversation with its customer; it knows fewer kinds of message. */
const asQuoteMessage = ({senderId, timestamp, viewed, system, status, type, message, attachmentUrl, richMessage}: StoredMessage) => {
  const common = {senderId, timestamp, viewed}
  if (status === 'SHARE_PHONE') {
    const isAgreed = String(message).includes('"yes"')
    return {...common, system: true, status: isAgreed ? 'SUPPLIER_ASK_VIEW_PHONE_A' : 'SUPPLIER_ASK_VIEW_PHONE', message: phoneLine}
  }
  if (system) return {...common, system, status, message}
  return {...common, system, type: richMessage ? 'RICH_TEXT' : type, message, attachmentUrl, richMessage}
}

const phoneLine = {zh: '專家查詢客戶電話號碼', en: 'The pro asked for the customer’s phone number'}
const kinds = ['TEXT', 'IMAGE', 'PDF']

/** Runs for the conversation about a quote, or about a request, of the signed-in pro. */
const withCustomer = (consumerOf: (call: Call) => string | undefined, run: (call: Call, chat: StoredConversation) => Envelope) =>
  (call: Call): Envelope => {
    if (!call.userId) return signedOut()
    const consumerId = consumerOf(call)
    const chat = consumerId && conversationFor(call.world, call.userId, '', consumerId)
    return chat ? run(call, chat) : refuse('00404', say(call, '找不到此對話。', 'This conversation no longer exists.'))
  }

const byQuote = ({world, params}: Call) => world.data.leads.quotes[params.quoteId ?? '']?.consumerId
const requestOf = ({world, params}: Call) => world.data.leads.requests[params.projectId ?? '']
const byRequest = (call: Call) => requestOf(call)?.consumerId

const write = (call: Call, chat: StoredConversation, said: Partial<StoredMessage>) => {
  const stored = addMessage(call.world, chat, {senderId: call.userId, ...said})
  pushMessage(call.world, chat, stored)
  return stored
}

export const quoteChatRoutes: Routes = {
  'GET /api/quote/:quoteId/chat/messages': withCustomer(byQuote, (call, {messages, partnerId, partnerLogoUrl}) => {
    const since = Number(text(call, 'startts')) || 0
    const wanted = messages
      .filter(({timestamp, type, deleted}) => timestamp >= since && kinds.includes(type) && !deleted)
      .map(asQuoteMessage)
      .reverse()
    return ok({
      messages: speak(wanted, call.locale),
      senders: [{id: partnerId, logoUrl: partnerLogoUrl}],
      totalCount: wanted.length,
      offset: 0,
      timestamp: Math.floor(Date.now() / 1000),
    })
  }),

  'POST /api/quote/:quoteId/chat/send': withCustomer(byQuote, (call, chat) => {
    const attachmentUrl = text(call, 'attachmentUrl') || undefined
    const type = !attachmentUrl ? 'TEXT' : attachmentUrl.endsWith('.pdf') ? 'PDF' : 'IMAGE'
    return ok([asQuoteMessage(write(call, chat, {message: text(call, 'message'), attachmentUrl, type}))])
  }),

  'GET /api/quote/consumer/recommend/messages': call => (call.userId
    ? ok([
      say(call, '你好，請問你想何時開始？', 'Hello, when would you like to start?'),
      say(call, '我這星期有空，可以先通個電話。', 'I am free this week. Shall we have a call?'),
    ])
    : signedOut()),

  'POST /api/project/:projectId/im/supplier/:supplierId/sendMessage': withCustomer(byRequest, (call, chat) => {
    write(call, chat, {message: text(call, 'message')})
    return ok({quoteId: requestOf(call)?.quoteId})
  }),

  'POST /api/project/:projectId/im/supplier/:supplierId/askViewPhone':
    withCustomer(byRequest, call => ok({quoteId: requestOf(call)?.quoteId})),

  'GET /api/user/checkonline': call => (call.userId ? ok({online: true}) : signedOut()),
}
