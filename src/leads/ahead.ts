import {getQuoteInvitation} from './actions'

let isAhead = false

/** For a start that leads to the list: its first page is on the way while the list is still being drawn. */
export function askLeadsAhead() {
  isAhead = true
  return getQuoteInvitation(0)
}

/** Once: a list that is opened later asks for itself. */
export function takeAhead() {
  const wasAhead = isAhead
  isAhead = false
  return wasAhead
}
