import type {Review} from '@/profile'
import type {SubRate} from '../requests'

/** The sub-ratings of a review, such as punctuality. Those without a name or value are left out. */
export const subRatesOf = (review: Review): SubRate[] =>
  (
    [
      [review.subRateName1, review.subRate1],
      [review.subRateName2, review.subRate2],
      [review.subRateName3, review.subRate3],
    ] as const
  ).flatMap(([name, rate]) => (name && rate ? [{name, rate}] : []))
