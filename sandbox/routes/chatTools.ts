import {localTime, ok, refuse, say, signedOut, text} from '../kit'
import type {Call, Envelope, Routes} from '../kit'
import type {SentQuote} from '../seeds/leads'
import {addMessage, conversationFor} from './chat'
import {hasPrice, priceOf} from './quotes'

const MAX_TAGS = 5

/** Runs for a quote of the signed-in pro. */
const withQuote = (change: (call: Call, quote: SentQuote) => Envelope) => (call: Call): Envelope => {
  if (!call.userId) return signedOut()
  const {quotes} = call.world.data.leads
  const id = text(call, 'quoteId')
  const quote = Object.hasOwn(quotes, id) ? quotes[id] : undefined
  return quote ? change(call, quote) : refuse('00404', say(call, '找不到此報價。', 'This quote no longer exists.'))
}

const tagsOf = (call: Call) => [...new Set(Object.values(call.world.data.leads.quotes).flatMap(({quoteTags}) => quoteTags))]

/** What a pro does to a quote and asks of a customer from within a conversation. */
export const chatToolsRoutes: Routes = {
  'GET /api/view/phone': call => {
    if (!call.userId) return signedOut()
    const conversation = conversationFor(call.world, call.userId, text(call, 'conversationId'), '')
    if (!conversation) return refuse('00404', say(call, '找不到此對話。', 'This conversation no longer exists.'))
    const request = {status: 'wait', txCreatedTime: localTime(), txId: 88_100 + call.world.nextId('phoneRequest')}
    addMessage(call.world, conversation, {
      senderId: call.userId,
      system: true,
      status: 'SHARE_PHONE',
      message: JSON.stringify({...request, systemMessageType: 'viewPhoneStatus'}),
    })
    return ok({...request, sender: call.userId})
  },

  'POST /api/quote/event': withQuote((call, quote) => {
    const {eventType, value} = (call.body.event ?? {}) as {eventType?: string; value?: string}
    if (!eventType || !value) return refuse('00400', 'An event needs its type and its value.')
    quote.events.push({eventType})
    return ok()
  }),

  'POST /api/updatequote': withQuote((call, quote) => {
    if (!hasPrice(call.body)) return refuse('00020', say(call, '請輸入正確金額', 'Please enter correct price'))
    Object.assign(quote, priceOf(call.body))
    return ok()
  }),

  'GET /api/quotetag': call => {
    if (!call.userId) return signedOut()
    return ok(tagsOf(call))
  },

  'POST /api/quotetag': withQuote((call, quote) => {
    const tag = text(call, 'tag')
    if (quote.quoteTags.length >= MAX_TAGS) return refuse('00024', say(call, '最多5個標籤。', 'A quote has up to 5 tags.'))
    if (!quote.quoteTags.includes(tag)) quote.quoteTags.push(tag)
    return ok()
  }),

  'POST /api/quotetag/delete': withQuote((call, quote) => {
    quote.quoteTags = quote.quoteTags.filter(tag => tag !== text(call, 'tag'))
    return ok()
  }),
}
