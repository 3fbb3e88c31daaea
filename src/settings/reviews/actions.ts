import {createRequestTypes} from '@/core'

export const FETCH_SUPPLIER_REVIEW = createRequestTypes('FETCH_SUPPLIER_REVIEW')
export const FETCH_REVIEW_TAGS = createRequestTypes('FETCH_REVIEW_TAGS')

/** Fetches the first ten reviews of a pro. There is no way to load more. */
export const fetchSupplierReview = (
  supplierId: string | null = '',
  packageId: string | null = '',
  profileId: string | null = '',
) => ({type: FETCH_SUPPLIER_REVIEW.REQUEST, supplierId, params: {packageId, profileId, offset: 0, limit: 10}})

export const fetchReviewTags = () => ({type: FETCH_REVIEW_TAGS.REQUEST})
