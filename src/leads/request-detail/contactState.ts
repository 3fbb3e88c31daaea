import type {ProjectDetail, Quote} from '../requests'

/** What the pro can do about the customer's phone number. */
export type ContactState = 'none' | 'ask' | 'waiting' | 'contact'

const CATEGORIES_WITHOUT_CONTACT = ['LAMA', 'LHDAH', 'LHFPE']

export function contactStateOf(project: ProjectDetail, {viewPhone}: Quote): ContactState {
  const {quoteId, categoryId = '', consumerPhoneShared, chargeVersion, askViewPhone} = project
  if (!quoteId || CATEGORIES_WITHOUT_CONTACT.includes(categoryId)) return 'none'
  if (viewPhone === false) return 'ask'
  if (viewPhone && consumerPhoneShared === false && (chargeVersion === 2 || !askViewPhone)) return 'waiting'
  // Shared, the number stands in the row itself.
  if (typeof consumerPhoneShared === 'boolean') return 'none'
  return viewPhone && askViewPhone ? 'contact' : 'none'
}

export type AskStep = 'send' | 'explain' | 'nothing'

/** Whether a wish for the phone number goes out at once or the pro first reads what it means. */
export function askStepOf({consumerPhoneShared, askViewPhoneBefore, quoteId, type}: ProjectDetail): AskStep {
  if (typeof consumerPhoneShared === 'boolean') return 'send'
  if (askViewPhoneBefore && quoteId) return 'send'
  return type === 'IM' ? 'nothing' : 'explain'
}
