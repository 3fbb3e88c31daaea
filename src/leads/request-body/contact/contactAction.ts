import type {ProjectDetail} from '../../requests'

/** What the quote says about the customer's phone number. */
export interface PhoneState {
  consumerPhoneShared?: boolean
  viewPhone?: boolean
}

/** The button beside the customer's phone number. */
export function contactActionOf({viewPhone, consumerPhoneShared}: PhoneState): 'ask' | 'waiting' | 'contact' | 'none' {
  if (!viewPhone) return 'ask'
  if (consumerPhoneShared === undefined) return 'contact'
  // A shared number is visible in the row itself.
  return consumerPhoneShared ? 'none' : 'waiting'
}

/** Whether a press on "ask" sends the request for the number, or first explains what that means. */
export function askStepOf(
  {quoteId, type, askViewPhoneBefore}: ProjectDetail,
  {viewPhone, consumerPhoneShared}: PhoneState,
  hasReadTip: boolean,
): 'send' | 'explain' | 'nothing' {
  if (consumerPhoneShared !== undefined || viewPhone) {
    return consumerPhoneShared === false && !viewPhone ? 'send' : 'nothing'
  }
  if ((hasReadTip || askViewPhoneBefore) && quoteId) return 'send'
  return type === 'IM' ? 'nothing' : 'explain'
}
