import type {ProjectDetail} from './requests'

/** A pro may quote only once on a request: the back end might accept a second quote, and charge for it. */
export const acceptsQuote = ({quoteId}: {quoteId?: string}): boolean => !quoteId

/** Only pros with a verified identity may quote. */
export const mayQuote = (verifyStatus: string | undefined): boolean =>
  ['APPROVED', 'EXPIRING'].includes(verifyStatus ?? '')

/** The customer asked this pro by instant message, and the pro has yet to accept. */
export const isWaitingForPro = ({type, quoteStatus}: ProjectDetail): boolean =>
  type === 'IM' && quoteStatus === 'WAIT_FOR_PRO'

/** The fields that decide what a quote costs. Both leads and requests have them. */
export interface ChargeFields {
  chargeVersion?: number
  allowDirectContact?: boolean
  requireCredit?: number
}

/**
 * Under charging scheme 2 a quote is free if the customer allows no direct contact. Credits are charged later, when the
 * customer shares the phone number.
 */
export const checkIsFreeQuote = (request: ChargeFields | null | undefined): boolean =>
  (request?.chargeVersion === 2 && request.allowDirectContact === false) || request?.requireCredit === 0

type RequestIntention = 'High Intention' | 'Low Intention' | 'Untagged'

/** How likely the customer is to buy, as the analytics reports name it. */
export const getRequestIntentionType = (request: ChargeFields | null | undefined): RequestIntention => {
  if (request?.chargeVersion !== 2) return 'Untagged'
  return request.allowDirectContact === true ? 'High Intention' : 'Low Intention'
}
