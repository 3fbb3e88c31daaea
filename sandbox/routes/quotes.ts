import {pushMessage} from '../chatSocket'
import {now} from '../clock'
import {addMessage, askForPhone, conversationFor, conversationsOf, messagesOf, phoneFor} from '../conversations'
import {moveCredits, payForMatch, purseOf} from '../credits'
import {forUsers, itemOf, ok, refuse, say, text} from '../kit'
import type {Call, Envelope, UserCall} from '../kit'
import {hasPrice, listOf, priceOf, wordsOf} from '../prices'
import type {CustomerRequest, SentQuote} from '../seeds/leads'
import {speak, words} from '../words'
import {saveTemplate} from './templates'

const MAX_TAGS = 5

/** Runs for one quote and its request. */
const withQuote =
  (run: (call: UserCall, quote: SentQuote, request: CustomerRequest) => Envelope) =>
  (call: UserCall): Envelope => {
    const {quotes, requests} = call.world.data.leads
    const quote = itemOf(quotes, call.params.quoteId ?? text(call, 'quoteId'))
    const request = itemOf(requests, quote?.requestId)
    return quote && request
      ? run(call, quote, request)
      : refuse('00404', say(call, '找不到此報價。', 'This quote no longer exists.'))
  }

/** Nothing when the quote can be taken. */
const complaint = (call: Call): Envelope | undefined => {
  const {comment, createNewTemplate, templateName} = call.body
  if (!hasPrice(call.body)) return refuse('00020', say(call, '請輸入正確金額', 'Please enter correct price'))
  if (wordsOf(comment).length < 10 || wordsOf(comment).length > 1000) {
    return refuse('00021', say(call, '報價說明須為10至1000個字。', 'The description needs 10 to 1000 characters.'))
  }
  if (createNewTemplate === true && !wordsOf(templateName)) {
    return refuse('00022', say(call, '請輸入範本名稱', 'Please enter a template name'))
  }
  return undefined
}

const quoteFor = ({categoryLabel: {zh, en}}: CustomerRequest) => words(`報價：${zh}`, `Quote: ${en}`)

const isFree = ({chargeVersion, allowDirectContact, recommendReqPro}: CustomerRequest) =>
  recommendReqPro === true || (chargeVersion === 2 && !allowDirectContact)

/** The quote is the pro's first word to the customer, or the next one where they talk already. */
const tellCustomer = ({user, world}: UserCall, quote: SentQuote) => {
  const {consumerId, viewPhone} = quote
  const talk = conversationsOf(world, user.userId).find(({partnerId}) => partnerId === consumerId)
  if (talk) {
    for (const message of messagesOf(quote)) {
      pushMessage(world, talk, addMessage(world, talk, {senderId: user.userId, ...message}))
    }
  }
  const conversation = talk ?? conversationFor(world, user.userId, {partnerId: consumerId})
  if (conversation && viewPhone) conversation.phoneShared = true
}

const sendQuote = (call: UserCall): Envelope => {
  const {leads} = call.world.data
  const request = itemOf(leads.requests, text(call, 'reqId'))
  // A lead that was skipped may still ask for a quote in a conversation. A second quote is taken, and paid, like the first.
  if (!request) return refuse('00404', say(call, '找不到此客戶需求。', 'This request no longer exists.'))
  const refusal = complaint(call)
  if (refusal) return refusal
  const cost = isFree(request) ? 0 : request.requireCredit
  if (cost > purseOf(call.world, call.user.userId).credits)
    return refuse('00018', say(call, '金幣不足', 'Not enough credits'))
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
    comment: wordsOf(comment),
    attachmentUrls: listOf(attachmentUrls),
    events: [],
    // Whoever pays for the quote may call the customer at once.
    viewPhone: cost > 0,
    quoteTags: [],
  }
  leads.quotes[quote.id] = quote
  request.lead = 'QUOTED'
  request.quoteId = quote.id
  request.quoteReceived += 1
  if (quote.viewPhone) request.askViewPhone = true
  tellCustomer(call, quote)
  if (createNewTemplate === true) {
    saveTemplate(call, {
      ...price,
      name: wordsOf(templateName).slice(0, 50),
      categories: [request.categoryId],
      comment: wordsOf(comment),
      attachments: listOf(attachmentUrls),
    })
  }
  return ok({id: quote.id})
}

export const quotesRoutes = forUsers({
  'POST /api/quote': sendQuote,

  'GET /api/quote/:quoteId': withQuote((call, quote, request) =>
    ok({...speak(quote, call.locale), phone: phoneFor(request, quote)}),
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
    if (!hasPrice(call.body)) return refuse('00020', say(call, '請輸入正確金額', 'Please enter correct price'))
    const {world, user} = call
    const price = priceOf(call.body)
    Object.assign(quote, price, call.body.comment !== undefined && {comment: wordsOf(call.body.comment)})
    payForMatch(world, user.userId, quote)
    const conversation = conversationFor(world, user.userId, {partnerId: quote.consumerId})
    if (conversation) {
      const news = {senderId: user.userId, system: true, status: 'QUOTE_UPDATED', message: JSON.stringify(price)}
      pushMessage(world, conversation, addMessage(world, conversation, news))
    }
    return ok()
  }),

  'GET /api/quotetag': ({world}) =>
    ok([...new Set(Object.values(world.data.leads.quotes).flatMap(({quoteTags}) => quoteTags))]),

  'POST /api/quotetag': withQuote((call, quote) => {
    const tag = text(call, 'tag')
    if (quote.quoteTags.length >= MAX_TAGS)
      return refuse('00024', say(call, '最多5個標籤。', 'A quote has up to 5 tags.'))
    if (!quote.quoteTags.includes(tag)) quote.quoteTags.push(tag)
    return ok()
  }),

  'POST /api/quotetag/delete': withQuote((call, quote) => {
    quote.quoteTags = quote.quoteTags.filter(tag => tag !== text(call, 'tag'))
    return ok()
  }),
})
