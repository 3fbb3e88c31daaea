/** One quote for each request: the back end may take a second one, and charge it. */
export const takesQuote = ({quoteId}: {quoteId?: string}): boolean => !quoteId

/** Only pros whose identity has been checked may write to customers. */
export const mayQuote = (verifyStatus: string | undefined): boolean =>
  ['APPROVED', 'EXPIRING'].includes(verifyStatus ?? '')

/** What decides the price of a quote: leads and requests both carry it. */
export interface ChargeFields {
  chargeVersion?: number
  allowDirectContact?: boolean
  requireCredit?: number
}

/** Under scheme 2 a quote is free when the customer takes no direct contact: credits go once the phone is shared. */
export const checkIsFreeQuote = (request: ChargeFields | null | undefined): boolean =>
  (request?.chargeVersion === 2 && request.allowDirectContact === false) || request?.requireCredit === 0

type RequestIntention = 'High Intention' | 'Low Intention' | 'Untagged'

/** How likely the customer is to buy, in the words of the analytics reports. */
export const getRequestIntentionType = (request: ChargeFields | null | undefined): RequestIntention => {
  if (request?.chargeVersion !== 2) return 'Untagged'
  return request.allowDirectContact === true ? 'High Intention' : 'Low Intention'
}
