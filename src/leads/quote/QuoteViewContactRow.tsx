import type {ProjectDetail} from '../requests'
import type {ContactInputs} from '../request-body/RequestRequirementList'
import {Requirement} from '../request-body/RequestRequirementList'

interface QuoteViewContactRowProps extends ContactInputs {
  info: ProjectDetail
}

/** First row of a request in the quote view: the pro asks for the customer's phone number, then uses it. */
export function QuoteViewContactRow({info}: QuoteViewContactRowProps) {
  return <Requirement title="聯絡方式">{info.phone}</Requirement>
}
