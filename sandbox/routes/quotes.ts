import {localTime, ok, refuse, say, signedOut, text} from '../kit'
import type {Call, Envelope, Handler, Routes} from '../kit'
import type {CustomerRequest, SentQuote} from '../seeds/leads'
import type {SavedTemplate} from '../seeds/quotes'
import {speak} from '../words'
import {addMessage, conversationFor, pushMessage} from './chat'
import {categoryTree} from './reference'

const TOO_FEW_CREDITS = '00018'

const amount = (value: unknown) => (typeof value === 'number' && value > 0 ? value : undefined)
const words = (value: unknown) => (typeof value === 'string' ? value : '')
const addresses = (value: unknown) => (Array.isArray(value) ? value.map(String) : [])

/** Whether the amounts fit the kind of price. */
export const hasPrice = ({priceType, price, minPrice, maxPrice}: Record<string, unknown>): boolean => {
  if (priceType === 'FIXED') return amount(price) !== undefined
  if (priceType === 'RANGE') return (amount(minPrice) ?? Infinity) < (amount(maxPrice) ?? 0)
  return priceType === 'NMI'
}

export const priceOf = ({priceType, price, minPrice, maxPrice, priceUnit, priceInfo}: Record<string, unknown>) => ({
  priceType: words(priceType),
  price: amount(price),
  minPrice: amount(minPrice),
  maxPrice: amount(maxPrice),
  priceUnit: words(priceUnit) || undefined,
  priceInfo: words(priceInfo) || undefined,
})

/** Nothing when the quote can be taken. */
const complaint = (call: Call): Envelope | undefined => {
  const {comment, createNewTemplate, templateName} = call.body
  if (!hasPrice(call.body)) return refuse('00020', say(call, '請輸入正確金額', 'Please enter correct price'))
  if (words(comment).length < 10 || words(comment).length > 1000) {
    return refuse('00021', say(call, '報價說明須為10至1000個字。', 'The description needs 10 to 1000 characters.'))
  }
  if (createNewTemplate === true && !words(templateName)) {
    return refuse('00022', say(call, '請輸入範本名稱', 'Please enter a template name'))
  }
  return undefined
}

const isFree = ({chargeVersion, allowDirectContact, recommendReqPro}: CustomerRequest) =>
  recommendReqPro === true || (chargeVersion === 2 && !allowDirectContact)

const saveTemplate = (call: Call, template: Omit<SavedTemplate, 'id'> & {id?: string}): SavedTemplate => {
  const id = template.id ?? `T${100 + call.world.nextId('template')}`
  const saved = {...template, id}
  call.world.data.quotes.templates[id] = saved
  return saved
}

/** The quote is the pro's first word to the customer, or the next one where they talk already. */
const tellCustomer = (call: Call, ownerId: string, {consumerId, comment, viewPhone}: SentQuote) => {
  const {conversations} = call.world.data.chat
  const known = new Set(Object.keys(conversations))
  const conversation = conversationFor(call.world, ownerId, '', consumerId)
  if (conversation && viewPhone) conversation.phoneShared = true
  if (!conversation || !known.has(conversation.conversationId)) return
  pushMessage(call.world, conversation, addMessage(call.world, conversation, {senderId: ownerId, message: comment}))
}

const sendQuote: Handler = call => {
  if (!call.userId) return signedOut()
  const {leads, quotes} = call.world.data
  const request = Object.values(leads.requests).find(({id}) => id === text(call, 'reqId'))
  if (request?.lead !== 'WAIT_QUOTED') {
    return refuse('00404', say(call, '此客戶需求已不接受報價。', 'This request takes no more quotes.'))
  }
  const refusal = complaint(call)
  if (refusal) return refusal
  const cost = isFree(request) ? 0 : request.requireCredit
  if (cost > quotes.credits) return refuse(TOO_FEW_CREDITS, say(call, '金幣不足', 'Not enough credits'))
  quotes.credits -= cost

  const {comment, attachmentUrls, createNewTemplate, templateName} = call.body
  const quote: SentQuote = {
    id: `Q${request.id.slice(1)}`,
    requestId: request.id,
    consumerId: request.consumerId,
    categoryName: request.categoryLabel,
    status: 'READY_VIEW',
    created: localTime(),
    ...priceOf(call.body),
    comment: words(comment),
    attachmentUrls: addresses(attachmentUrls),
    events: [],
    // Whoever pays for the quote may call the customer at once.
    viewPhone: cost > 0,
    quoteTags: [],
  }
  leads.quotes[quote.id] = quote
  Object.assign(request, {
    lead: 'QUOTED',
    quoteId: quote.id,
    quoteReceived: request.quoteReceived + 1,
    ...(quote.viewPhone && {askViewPhone: true}),
  })
  tellCustomer(call, call.userId, quote)
  if (createNewTemplate === true) {
    saveTemplate(call, {
      ...priceOf(call.body),
      name: words(templateName).slice(0, 50),
      categories: [request.categoryId],
      comment: words(comment),
      attachments: addresses(attachmentUrls),
    })
  }
  return ok({id: quote.id})
}

const ownTemplate = (call: Call, id: string | undefined): SavedTemplate | undefined => {
  const {templates} = call.world.data.quotes
  return id !== undefined && Object.hasOwn(templates, id) ? templates[id] : undefined
}
const noTemplate = (call: Call) =>
  refuse('00404', say(call, '找不到此報價模本。', 'This quote template no longer exists.'))

export const quotesRoutes: Routes = {
  'POST /api/quote': sendQuote,

  'GET /api/quotetemplate': call =>
    call.userId ? ok(speak(Object.values(call.world.data.quotes.templates), call.locale)) : signedOut(),

  'GET /api/quotetemplate/:id': call => {
    if (!call.userId) return signedOut()
    const template = ownTemplate(call, call.params.id)
    return template ? ok(speak(template, call.locale)) : noTemplate(call)
  },

  'POST /api/quotetemplate': call => {
    if (!call.userId) return signedOut()
    const {id, name, comment, attachments, categories, ...rest} = call.body
    const known = ownTemplate(call, id === undefined ? undefined : String(id))
    if (id !== undefined && !known) return noTemplate(call)
    if (!words(name) || !hasPrice(rest)) {
      return refuse('00023', say(call, '請填寫模本名稱和正確金額。', 'The template needs a name and a correct price.'))
    }
    const saved = saveTemplate(call, {
      ...priceOf(rest),
      id: known?.id,
      name: words(name),
      comment: words(comment),
      categories: addresses(categories),
      attachments: addresses(attachments),
    })
    return ok(speak(saved, call.locale))
  },

  'POST /api/quotetemplate/delete': call => {
    if (!call.userId) return signedOut()
    const template = ownTemplate(call, text(call, 'id'))
    if (!template) return noTemplate(call)
    delete call.world.data.quotes.templates[template.id]
    return ok()
  },

  'GET /api/profile/category': call => {
    if (!call.userId) return signedOut()
    const labels = new Map(
      categoryTree(call)
        .flatMap(({occupations}) => occupations)
        .flatMap(({occupation, label, categories}) => [[occupation, label] as const, ...Object.entries(categories)]),
    )
    return ok(
      call.world.data.quotes.profileCategories.map(categoryId => ({
        categoryId,
        categoryLabel: labels.get(categoryId) ?? categoryId,
      })),
    )
  },
}
