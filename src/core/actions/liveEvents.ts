export const INITIALIZE_EVENT_POLLING = 'INITIALIZE_EVENT_POLLING'
export const CANCEL_EVENT_POLLING = 'CANCEL_EVENT_POLLING'
export const ADD_EVENT_LISTENER = 'ADD_EVENT_LISTENER'
export const REMOVE_EVENT_LISTENER = 'REMOVE_EVENT_LISTENER'
export const NEW_CHAT_MESSAGE = 'NEW_CHAT_MESSAGE'
// A known misspelling, kept as it is.
export const QUOTE_UDPATE_RECEIVED = 'QUOTE_UDPATE_RECEIVED'
export const NEW_DEAL_SOLD = 'NEW_DEAL_SOLD'

export interface LiveEvent {
  type: string
  quoteId?: string | number
  /** Unix seconds. */
  timestamp?: number
  [field: string]: unknown
}
export type LiveEventListener = (event: LiveEvent) => void

export const initializeEventPolling = () => ({type: INITIALIZE_EVENT_POLLING}) as const
export const cancelEventPolling = () => ({type: CANCEL_EVENT_POLLING}) as const
export const addInSiteEventListener = (eventName: string, callback: LiveEventListener, key: string) =>
  ({type: ADD_EVENT_LISTENER, data: {eventName, callback, key}}) as const
export const removeInSiteEventListener = (eventName: string, key: string) =>
  ({type: REMOVE_EVENT_LISTENER, data: {eventName, key}}) as const
