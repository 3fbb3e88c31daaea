import {pushMessage} from '../chatSocket'
import {now} from '../clock'
import {addMessage, askForPhone, conversationFor, conversationsOf, messagesOf, phoneFor} from '../conversations'
import {moveCredits, payForMatch, purseOf} from '../credits'
import {requireSession, itemOf, ok, refuse, localized, paramOf} from '../kit'
import type {Call, Envelope, UserCall} from '../kit'
import {hasPrice, listOf, priceOf, stringOf} from '../prices'
import type {CustomerRequest, SentQuote} from '../seeds/leads'
import {localize, bilingual} from '../bilingual'
import {saveTemplate} from './templates'

const MAX_TAGS = 5

/** Wraps a handler that needs a quote and its request. */
const withQuote =
  (run: (call: UserCall, quote: SentQuote, request: CustomerRequest) => Envelope) =>
  (call: UserCall): Envelope => {
    const {quotes, requests} = call.world.data.leads
    const quote = itemOf(quotes, call.params.quoteId ?? paramOf(call, 'quoteId'))
    const request = itemOf(requests, quote?.requestId)
    return quote && request
      ? run(call, quote, request)
      : refuse('00404', localized(call, '找不到此報價。', 'This quote no longer exists.'))
  }

/** The refusal of an invalid quote; undefined if it is valid. */
const refusalOf = (call: Call): Envelope | undefined => {
  const {comment, createNewTemplate, templateName} = call.body
  if (!hasPrice(call.body)) return refuse('00020', localized(call, '請輸入正確金額', 'Please enter correct price'))
  if (stringOf(comment).length < 10 || stringOf(comment).length > 1000) {
    return refuse(
      '00021',
      localized(call, '報價說明須為10至1000個字。', 'The description needs 10 to 1000 characters.'),
    )
  }
  if (createNewTemplate === true && !stringOf(templateName)) {
    return refuse('00022', localized(call, '請輸入範本名稱', 'Please enter a template name'))
  }
  return undefined
}

const quoteFor = ({categoryLabel: {zh, en}}: CustomerRequest) => bilingual(`報價：${zh}`, `Quote: ${en}`)

const isFree = ({chargeVersion, allowDirectContact, recommendReqPro}: CustomerRequest) =>
  recommendReqPro === true || (chargeVersion === 2 && !allowDirectContact)

/** Writes the quote into the conversation with the customer, and starts one if there is none. */
const addToConversation = ({user, world}: UserCall, quote: SentQuote) => {
  const {consumerId, viewPhone} = quote
  const existing = conversationsOf(world, user.userId).find(({partnerId}) => partnerId === consumerId)
  if (existing) {
    for (const message of messagesOf(quote)) {
      pushMessage(world, existing, addMessage(world, existing, {senderId: user.userId, ...message}))
    }
  }
  // A new conversation begins with the messages of the quote.
  const conversation = existing ?? conversationFor(world, user.userId, {partnerId: consumerId})
  if (conversation && viewPhone) conversation.phoneShared = true
}

const sendQuote = (call: UserCall): Envelope => {
  const {leads} = call.world.data
  const request = itemOf(leads.requests, paramOf(call, 'reqId'))
  if (!request) return refuse('00404', localized(call, '找不到此客戶需求。', 'This request no longer exists.'))
  // The pro may quote on a skipped lead, from its conversation. A second quote is accepted and charged like the first.
  const refusal = refusalOf(call)
  if (refusal) return refusal
  const cost = isFree(request) ? 0 : request.requireCredit
  if (cost > purseOf(call.world, call.user.userId).credits)
    return refuse('00018', localized(call, '金幣不足', 'Not enough credits'))
  moveCredits(call.world, call.user.userId, -cost, quoteFor(request))

  const {comment, attachmentUrls, createNewTemplate, templateName} = call.body
  const price = priceOf(call.body)
  const quote: SentQuote = {
    id: `Q${request.id.slice(1)}${request.quoteId ? `-${call.world.nextId('quote')}` : ''}`,
    ownerId: call.user.userId,
    requestId: request.id,
    consumerId: request.consumerId,
    categoryName: request.categoryLabel,
    status: 'READY_VIEW',
    created: now(),
    ...price,
    comment: stringOf(comment),
    attachmentUrls: listOf(attachmentUrls),
    events: [],
    // A paid quote includes the customer's phone number.
    viewPhone: cost > 0,
    quoteTags: [],
  }
  leads.quotes[quote.id] = quote
  request.lead = 'QUOTED'
  request.quoteId = quote.id
  request.quoteReceived += 1
  if (quote.viewPhone) request.askViewPhone = true
  addToConversation(call, quote)
  if (createNewTemplate === true) {
    saveTemplate(call, {
      ...price,
      name: stringOf(templateName).slice(0, 50),
      categories: [request.categoryId],
      comment: stringOf(comment),
      attachments: listOf(attachmentUrls),
    })
  }
  return ok({id: quote.id})
}

export const quotesRoutes = requireSession({
  'POST /api/quote': sendQuote,

  'GET /api/quote/:quoteId': withQuote((call, quote, request) =>
    ok({...localize(quote, call.locale), phone: phoneFor(request, quote)}),
  ),

  'POST /api/quote/askViewPhone': withQuote(({world, user}, quote) => {
    payForMatch(world, user.userId, quote)
    const conversation = conversationFor(world, user.userId, {partnerId: quote.consumerId})
    if (conversation) askForPhone(world, conversation)
    return ok()
  }),

  'POST /api/quote/event': withQuote((call, quote) => {
    const {eventType, value} = (call.body.event ?? {}) as {eventType?: string; value?: string}
    if (!eventType || !value) return refuse('00400', 'An event needs its type and its value.')
    quote.events.push({eventType})
    return ok()
  }),

  'POST /api/updatequote': withQuote((call, quote) => {
    if (!hasPrice(call.body)) return refuse('00020', localized(call, '請輸入正確金額', 'Please enter correct price'))
    const {world, user} = call
    const price = priceOf(call.body)
    Object.assign(quote, price, call.body.comment !== undefined && {comment: stringOf(call.body.comment)})
    payForMatch(world, user.userId, quote)
    const conversation = conversationFor(world, user.userId, {partnerId: quote.consumerId})
    if (conversation) {
      const notice = {senderId: user.userId, system: true, status: 'QUOTE_UPDATED', message: JSON.stringify(price)}
      pushMessage(world, conversation, addMessage(world, conversation, notice))
    }
    return ok()
  }),

  'GET /api/quotetag': ({world}) =>
    ok([...new Set(Object.values(world.data.leads.quotes).flatMap(({quoteTags}) => quoteTags))]),

  'POST /api/quotetag': withQuote((call, quote) => {
    const tag = paramOf(call, 'tag')
    if (quote.quoteTags.length >= MAX_TAGS)
      return refuse('00024', localized(call, '最多5個標籤。', 'A quote has up to 5 tags.'))
    if (!quote.quoteTags.includes(tag)) quote.quoteTags.push(tag)
    return ok()
  }),

  'POST /api/quotetag/delete': withQuote((call, quote) => {
    quote.quoteTags = quote.quoteTags.filter(tag => tag !== paramOf(call, 'tag'))
    return ok()
  }),
})
