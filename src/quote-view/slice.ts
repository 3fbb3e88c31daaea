import {
  CLEAR_REFRESH_CONTENT_STATUS,
  CONNECT_CHAT,
  DISCONNECT_CHAT,
  FETCH_CHAT,
  FETCH_RECOMMEND_MESSAGES,
  IM_SEND_CHAT,
  IM_SEND_SUPPLIER_ITEM,
  NEW_CHAT_MESSAGE,
  SEND_CHAT,
} from '@/core'
import type {Action, ChatCallback, ErrorRecord} from '@/core'
import {mergeMessages} from './messages'
import type {QuoteChatMessage} from './messages'
import type {SendAttempt} from './sendAttempt'

declare module '@/core/state' {
  interface RootState {
    chat: QuoteChatState
  }
}

type Id = string | number

interface QuoteChatState {
  /** The quote whose chat is open. Empty if there is none, null while a conversation of `src/chat/` is open instead. */
  connectedChatQuoteId: Id | null
  /** Newest first. */
  chatMessage: QuoteChatMessage[]
  fetchingChatHistory: boolean
  /** The last request for the history has failed. */
  historyFailed: boolean
  /** The first page has arrived, even if it was empty. */
  historyFetched: boolean
  /** The time up to which the history is known, in Unix seconds. Empty until it has loaded. */
  lastTimestamp: number | ''
  totalCount: number
  offset: number
  sendingChat: boolean
  /** An empty record while a message is in flight and after it has arrived. Undefined after a failed `SEND_CHAT`. */
  sendMessageError?: ErrorRecord
  /** The last message, if it got no reply: it may have arrived. */
  unansweredSend?: SendAttempt
  messageType: string
  /** Pictures by sender id. They are kept when the chat of another quote opens. */
  sendersLogoUrl: Record<string, string | undefined>
  /** A new message says that the request has changed, so that its page has to be re-fetched. */
  triggerContentRefresh: boolean
  /** Suggested replies. */
  recReplies: string[]
  fetchingRecommendMessage: boolean
  /** Receives the live events about new messages in place of this feature's saga. */
  chatCallback?: ChatCallback
  newMessageTimeStamp?: number
}

const initial: QuoteChatState = {
  connectedChatQuoteId: '',
  chatMessage: [],
  fetchingChatHistory: false,
  historyFailed: false,
  historyFetched: false,
  lastTimestamp: '',
  totalCount: 0,
  offset: 0,
  sendingChat: false,
  sendMessageError: {},
  messageType: '',
  sendersLogoUrl: {},
  triggerContentRefresh: false,
  recReplies: [],
  fetchingRecommendMessage: false,
}

/** The part of the root state that the selectors below need. */
interface WithQuoteChat {
  chat: QuoteChatState
}
export const getCurrentChatQuoteId = ({chat}: WithQuoteChat) => chat.connectedChatQuoteId
export const getLastChatTimestamp = ({chat}: WithQuoteChat) => chat.lastTimestamp
export const getChatMessages = ({chat}: WithQuoteChat) => chat.chatMessage
export const getUnansweredSend = ({chat}: WithQuoteChat) => chat.unansweredSend

interface ChatPage {
  messages?: QuoteChatMessage[]
  senders?: {id: string; logoUrl?: string}[]
  totalCount?: number
  offset?: number
  timestamp?: number
}

const listOf = <Item>(value: unknown): Item[] => (Array.isArray(value) ? (value as Item[]) : [])

const PHONE_STATUSES = ['SUPPLIER_ASK_VIEW_PHONE', 'SUPPLIER_ASK_VIEW_PHONE_A']
const isAboutPhone = ({system, status = ''}: QuoteChatMessage) => Boolean(system) && PHONE_STATUSES.includes(status)

/** A reply may arrive after the pro has opened another chat. */
const isForOpenChat = (state: QuoteChatState, {quoteId}: Action) =>
  state.connectedChatQuoteId !== null && String(quoteId) === String(state.connectedChatQuoteId)

function withPage(state: QuoteChatState, page: ChatPage): QuoteChatState {
  const arrived = listOf<QuoteChatMessage>(page.messages)
  const {messages, added} = mergeMessages(state.chatMessage, arrived)
  const sendersLogoUrl = {...state.sendersLogoUrl}
  for (const {id, logoUrl} of listOf<{id: string; logoUrl?: string}>(page.senders)) sendersLogoUrl[id] ||= logoUrl
  return {
    ...state,
    historyFetched: true,
    chatMessage: messages,
    sendersLogoUrl,
    // The messages of the first page are old ones.
    triggerContentRefresh: state.triggerContentRefresh || (state.chatMessage.length > 0 && added.some(isAboutPhone)),
    totalCount: page.totalCount ?? state.totalCount,
    offset: page.offset ?? state.offset,
    // A stale reply must not set this back.
    lastTimestamp: Math.max(Number(state.lastTimestamp), arrived[0]?.timestamp ?? page.timestamp ?? 0) || '',
  }
}

export function quoteChatReducer(state: QuoteChatState = initial, action: Action): QuoteChatState {
  switch (action.type) {
    case CONNECT_CHAT:
      return {
        ...state,
        connectedChatQuoteId: (action.quoteId as Id | undefined) ?? null,
        chatCallback: action.callback as ChatCallback | undefined,
      }
    case DISCONNECT_CHAT:
      return {
        ...state,
        connectedChatQuoteId: '',
        lastTimestamp: '',
        historyFailed: false,
        historyFetched: false,
        chatMessage: [],
        recReplies: [],
        sendMessageError: {},
        messageType: '',
        chatCallback: undefined,
      }

    case FETCH_CHAT.REQUEST:
      return {
        ...state,
        fetchingChatHistory: true,
        historyFailed: false,
        ...(action.clearAll === true && {chatMessage: [], lastTimestamp: '', historyFetched: false}),
      }
    case FETCH_CHAT.SUCCESS: {
      const next = isForOpenChat(state, action) ? withPage(state, action.result?.data ?? {}) : state
      return {...next, fetchingChatHistory: false}
    }
    case FETCH_CHAT.FAILURE:
      return {...state, fetchingChatHistory: false, historyFailed: isForOpenChat(state, action)}
    case NEW_CHAT_MESSAGE:
      return {...state, newMessageTimeStamp: action.timestamp as number}
    case CLEAR_REFRESH_CONTENT_STATUS:
      return {...state, triggerContentRefresh: false}

    case SEND_CHAT.REQUEST:
    case IM_SEND_CHAT.REQUEST:
    case IM_SEND_SUPPLIER_ITEM.REQUEST:
      return {...state, sendingChat: true, sendMessageError: {}, messageType: action.messageType as string}
    case SEND_CHAT.SUCCESS: {
      const sent = isForOpenChat(state, action) ? listOf<QuoteChatMessage>(action.result?.data) : []
      // `lastTimestamp` stays: what the customer wrote just before may not have been fetched yet.
      return {
        ...state,
        sendingChat: false,
        unansweredSend: undefined,
        chatMessage: mergeMessages(state.chatMessage, sent).messages,
      }
    }
    case IM_SEND_CHAT.SUCCESS:
    case IM_SEND_SUPPLIER_ITEM.SUCCESS: {
      const {quoteId} = (action.result?.data ?? {}) as {quoteId?: Id}
      return {...state, sendingChat: false, connectedChatQuoteId: quoteId ?? state.connectedChatQuoteId}
    }
    case SEND_CHAT.FAILURE:
      return {
        ...state,
        sendingChat: false,
        sendMessageError: action.error,
        unansweredSend: action.unansweredSend as SendAttempt | undefined,
      }
    case IM_SEND_CHAT.FAILURE:
    case IM_SEND_SUPPLIER_ITEM.FAILURE:
      return {...state, sendingChat: false, sendMessageError: action.error}

    case FETCH_RECOMMEND_MESSAGES.REQUEST:
      return {...state, fetchingRecommendMessage: true}
    case FETCH_RECOMMEND_MESSAGES.SUCCESS:
      return {...state, fetchingRecommendMessage: false, recReplies: listOf(action.result?.data)}
    case FETCH_RECOMMEND_MESSAGES.FAILURE:
      return {...state, fetchingRecommendMessage: false}
    default:
      return state
  }
}
