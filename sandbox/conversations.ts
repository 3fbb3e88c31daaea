/** Conversations with customers: shared by the routes, the chat socket and the simulated customer. */
import {extname} from 'node:path'
import {now} from './clock'
import {localTime} from './kit'
import type {World} from './kit'
import {profileFor, sentAt} from './seeds/chat'
import type {StoredConversation, StoredMessage} from './seeds/chat'
import type {CustomerRequest, SentQuote} from './seeds/leads'

export const conversationsOf = (world: World, ownerId: string): StoredConversation[] =>
  Object.values(world.data.chat.conversations).filter(conversation => conversation.ownerId === ownerId)

/** The customer's request, and the pro's quote for it. */
export const subjectOf = (
  {data}: World,
  {partnerId}: Pick<StoredConversation, 'partnerId'>,
): {request?: CustomerRequest; quote?: SentQuote} => {
  const request = Object.values(data.leads.requests).find(({consumerId}) => consumerId === partnerId)
  return {request, quote: request?.quoteId ? data.leads.quotes[request.quoteId] : undefined}
}

/** The customer's number; a pro who may not call sees only its first digit. */
export const phoneFor = ({phoneNumber, consumerPhoneShared}: CustomerRequest, quote: SentQuote | undefined): string =>
  consumerPhoneShared || (quote?.viewPhone && quote.consumerPhoneShared !== false)
    ? phoneNumber
    : `${phoneNumber.slice(0, 1)}*** ****`

/** The message type for a file. */
export function kindOfFile(address: string): 'PDF' | 'VIDEO' | 'IMAGE' {
  const ending = extname(address).toLowerCase()
  if (ending === '.pdf') return 'PDF'
  return ['.mp4', '.mov', '.webm'].includes(ending) ? 'VIDEO' : 'IMAGE'
}

/** A quote as chat messages: its text, then its files, oldest first (the quote lists the newest first). */
export const messagesOf = ({comment, attachmentUrls = []}: SentQuote): Partial<StoredMessage>[] => [
  ...(comment ? [{message: comment}] : []),
  ...[...attachmentUrls].reverse().map(attachmentUrl => ({type: kindOfFile(attachmentUrl), attachmentUrl})),
]

/** Adds a message to a conversation, with defaults for missing fields. */
export function addMessage(
  world: World,
  conversation: StoredConversation,
  message: Partial<StoredMessage>,
  moment = now(),
): StoredMessage {
  const stored: StoredMessage = {
    messageId: 900_000 + world.nextId('message'),
    senderId: conversation.partnerId,
    system: false,
    status: '',
    type: 'TEXT',
    message: '',
    ...sentAt(moment),
    viewed: false,
    deleted: false,
    ...message,
  }
  conversation.messages.push(stored)
  return stored
}

type Partner = Pick<
  StoredConversation,
  'ownerId' | 'partnerId' | 'partnerName' | 'categoryLabel' | 'profileId' | 'phone'
>

const openConversation = (world: World, details: Partner & Partial<StoredConversation>): StoredConversation => {
  const conversationId = `C${8000 + world.nextId('conversation')}`
  const defaults = {countryCode: '+852', phoneShared: false, unreadCount: 0, messages: []}
  return (world.data.chat.conversations[conversationId] = {conversationId, ...defaults, ...details})
}

const beginConversation = (world: World, ownerId: string, request: CustomerRequest): StoredConversation => {
  const {id, consumerId, consumerName, logoUrl, categoryId, categoryLabel, phoneNumber, description, details} = request
  const conversation = openConversation(world, {
    ownerId,
    partnerId: consumerId,
    partnerName: consumerName,
    partnerLogoUrl: logoUrl,
    categoryLabel,
    profileId: profileFor(categoryId),
    phone: phoneNumber.replace(/\s/g, ''),
  })
  const richMessage = {
    entityType: 'REQ',
    entityId: id,
    subject: categoryLabel,
    description: description ?? details[0]?.value?.[0],
  }
  addMessage(world, conversation, {viewed: true, richMessage}, Date.parse(request.lastModified))
  const {quote} = subjectOf(world, conversation)
  if (quote) {
    const viewed = quote.status === 'VIEWED'
    for (const message of messagesOf(quote)) {
      addMessage(world, conversation, {senderId: ownerId, viewed, ...message}, quote.created)
    }
  }
  return conversation
}

/** The conversation's id for the app, which gets none before the first message. */
export const visibleId = ({conversationId, messages}: StoredConversation): string | undefined =>
  messages.length ? conversationId : undefined

/** Finds a conversation by id or by customer. One is created for a customer with a request or an order. */
export function conversationFor(
  world: World,
  ownerId: string,
  by: {id?: string; partnerId?: string},
): StoredConversation | undefined {
  const existing = conversationsOf(world, ownerId).find(({conversationId, partnerId}) =>
    by.id ? conversationId === by.id : partnerId === by.partnerId,
  )
  if (existing || by.id || !by.partnerId) return existing
  const {request} = subjectOf(world, {partnerId: by.partnerId})
  if (request) return beginConversation(world, ownerId, request)
  const order = Object.values(world.data.deals.orders).find(({consumerId}) => consumerId === by.partnerId)
  return (
    order &&
    openConversation(world, {
      ownerId,
      partnerId: order.consumerId,
      partnerName: order.consumerName,
      categoryLabel: order.dealTitle,
      profileId: order.storeId,
      dealTransId: order.id,
      phone: order.consumerPhone.replace(/\s/g, ''),
      phoneShared: true,
    })
  )
}

/** Asks the customer for the phone number, and records that on the request and its quote. */
export function askForPhone(world: World, conversation: StoredConversation) {
  const phoneRequest = {status: 'wait', txCreatedTime: localTime(), txId: 88_100 + world.nextId('phoneRequest')}
  addMessage(world, conversation, {
    senderId: conversation.ownerId,
    system: true,
    status: 'SHARE_PHONE',
    message: JSON.stringify({...phoneRequest, systemMessageType: 'viewPhoneStatus'}),
  })
  const {request, quote} = subjectOf(world, conversation)
  if (request && quote) {
    Object.assign(quote, {viewPhone: true, consumerPhoneShared: false})
    Object.assign(request, {askViewPhone: true, askViewPhoneBefore: true, consumerPhoneShared: false})
  }
  return phoneRequest
}

/** Records the customer's answer and returns it as a message; undefined if the pro never asked. */
export function answerPhone(world: World, conversation: StoredConversation, status: 'yes' | 'no') {
  const phoneRequest = conversation.messages.findLast(
    ({status: kind, senderId}) => kind === 'SHARE_PHONE' && senderId === conversation.ownerId,
  )
  if (!phoneRequest) return undefined
  const isShared = status === 'yes'
  conversation.phoneShared = isShared
  const {request, quote} = subjectOf(world, conversation)
  // After a "no" the pro may ask again.
  if (quote) Object.assign(quote, {viewPhone: isShared, consumerPhoneShared: isShared})
  if (request) request.consumerPhoneShared = isShared
  const answer = {...(JSON.parse(String(phoneRequest.message)) as object), status}
  return {system: true, status: 'SHARE_PHONE', message: JSON.stringify(answer)}
}
