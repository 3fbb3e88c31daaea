import {createContext, useContext, useMemo, useState} from 'react'
import type {PropsWithChildren} from 'react'
import {navigationService, UniversalTracker} from '@/core'
import type {PhoneRequest, Quote} from '../requests'
import type {DisplayMessage} from './messageModel'

/** What the screen provides to its header, with the quote tools and the button that requests the phone number. */
interface ConversationValues {
  /** The chat connection is signed in. */
  connected: boolean
  /** The customer's request. Empty until it has loaded, or if there is none. */
  requestId: string
  consumerId: string
  consumerCountryCode: string
  consumerPhone: string
  /** There is room for only a few messages, mostly because of the keyboard, so nothing may cover them. */
  isCramped: boolean
  /** An empty object until the quote has loaded, or if there is none. */
  quoteDetail: Quote
  /** Shows the accepted changes at once, then re-fetches the quote. */
  refreshQuoteDetail: (changes: Partial<Quote>) => void
  /** Shows the quote's new tags here and in the jobs. */
  updateQuoteTag: (tags?: string[]) => void
  appendPhoneRequestApprovedMessage: () => void
  appendPhoneRequestWaitingMessage: (request: PhoneRequest) => void
  /** Re-fetches the newest messages and resolves with the full list. Rejects if they can't be fetched. */
  refreshMessages: () => Promise<readonly DisplayMessage[]>
}

interface ChatScreenValues extends ConversationValues {
  quotePriceFormVisible: boolean
  tagFormVisible: boolean
  updateQuotePriceFormVisible: (visible: boolean) => void
  updateTagFormVisible: (visible: boolean) => void
  /** Opens the request, where the pro writes the quote. */
  navigateToQuoteRequest: () => void
}

const noop = () => undefined

const ChatScreenContext = createContext<ChatScreenValues>({
  connected: false,
  requestId: '',
  consumerId: '',
  consumerCountryCode: '',
  consumerPhone: '',
  isCramped: false,
  quoteDetail: {},
  quotePriceFormVisible: false,
  tagFormVisible: false,
  refreshQuoteDetail: noop,
  updateQuoteTag: noop,
  appendPhoneRequestApprovedMessage: noop,
  appendPhoneRequestWaitingMessage: noop,
  refreshMessages: () => Promise.resolve([]),
  updateQuotePriceFormVisible: noop,
  updateTagFormVisible: noop,
  navigateToQuoteRequest: noop,
})

export const useChatScreen = () => useContext(ChatScreenContext)

export function ChatScreenProvider({extraValues, children}: PropsWithChildren<{extraValues: ConversationValues}>) {
  const [quotePriceFormVisible, updateQuotePriceFormVisible] = useState(false)
  const [tagFormVisible, updateTagFormVisible] = useState(false)

  const value = useMemo((): ChatScreenValues => {
    const {requestId, consumerId, quoteDetail} = extraValues
    const navigateToQuoteRequest = () => {
      if (!requestId) return
      UniversalTracker.mpEventTrack('Fill the Quotation', {
        request_id: requestId,
        consumer_id: consumerId,
        category_name: quoteDetail.categoryName,
        business_model: 'Lead',
      })
      navigationService.openAbove({routeName: 'SupplierRequestView', params: {reqId: requestId, pageFrom: 'chat'}})
    }
    return {
      ...extraValues,
      quotePriceFormVisible,
      tagFormVisible,
      updateQuotePriceFormVisible,
      updateTagFormVisible,
      navigateToQuoteRequest,
    }
  }, [extraValues, quotePriceFormVisible, tagFormVisible])

  return <ChatScreenContext.Provider value={value}>{children}</ChatScreenContext.Provider>
}
