import {getQuoteInvitation} from './actions'

let isPrefetched = false

/** Returns the action that requests the first page at startup, so that it loads while the list still renders. */
export function prefetchLeads() {
  isPrefetched = true
  return getQuoteInvitation(0)
}

/** Whether the first page was requested at startup. True only once: lists that open later load it themselves. */
export function takePrefetched() {
  const wasPrefetched = isPrefetched
  isPrefetched = false
  return wasPrefetched
}
