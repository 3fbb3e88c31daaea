import type {ProjectDetail, Quote} from '../requests'

/** What the pro can do about the customer's phone number. The quote view has different rules (`contactAction.ts`). */
export type ContactState = 'none' | 'ask' | 'waiting' | 'contact'

const CATEGORIES_WITHOUT_CONTACT = ['LAMA', 'LHDAH', 'LHFPE']

export function contactStateOf(project: ProjectDetail, {viewPhone}: Quote): ContactState {
  const {quoteId, categoryId = '', consumerPhoneShared, chargeVersion, askViewPhone} = project
  if (!quoteId || CATEGORIES_WITHOUT_CONTACT.includes(categoryId)) return 'none'
  if (viewPhone === false) return 'ask'
  if (viewPhone && consumerPhoneShared === false && (chargeVersion === 2 || !askViewPhone)) return 'waiting'
  // A shared number is visible in the row itself.
  if (typeof consumerPhoneShared === 'boolean') return 'none'
  return viewPhone && askViewPhone ? 'contact' : 'none'
}

export type AskStep = 'send' | 'explain' | 'nothing'

/** Whether a press on "ask" sends the request for the number, or first explains what that means. */
export function askStepOf({consumerPhoneShared, askViewPhoneBefore, quoteId, type}: ProjectDetail): AskStep {
  if (typeof consumerPhoneShared === 'boolean') return 'send'
  if (askViewPhoneBefore && quoteId) return 'send'
  return type === 'IM' ? 'nothing' : 'explain'
}
