import type {ProjectDetail} from '../requests'
import {Requirement} from '../request-body/Requirement'

export interface ContactInputs {
  /** The quote's flags: what came of the pro's wish to see the phone number. */
  consumerPhoneShared?: boolean
  viewPhone?: boolean
  /** Given, a phone request is sent only through it. */
  confirmBidAction?: (send: () => void) => void
  requestRefresh: () => void
}

interface QuoteViewContactRowProps extends ContactInputs {
  info: ProjectDetail
}

/** First row of a request in the quote view: the pro asks for the customer's phone number, then uses it. */
export function QuoteViewContactRow({info}: QuoteViewContactRowProps) {
  return <Requirement title="聯絡方式">{info.phone}</Requirement>
}
