import type {Review} from '@/profile'
import type {SubRate} from '../requests'

/** What the customer rated apart, such as punctuality. A pair without a name or value says nothing. */
export const subRatesOf = (review: Review): SubRate[] =>
  (
    [
      [review.subRateName1, review.subRate1],
      [review.subRateName2, review.subRate2],
      [review.subRateName3, review.subRate3],
    ] as const
  ).flatMap(([name, rate]) => (name && rate ? [{name, rate}] : []))
