import type {Action, ErrorRecord} from '@/core'
import {FETCH_REVIEW_TAGS, FETCH_SUPPLIER_REVIEW} from './actions'

declare module '@/core/state' {
  interface RootState {
    review: ReviewState
  }
}

export interface Review {
  reviewerName?: string
  /** ISO 8601. */
  created?: string
  rate?: number
  review?: string
  tags?: string[] | null
}

interface ReviewSummaryData {
  rate?: number
  reviewTimes?: number
  reviews?: Review[] | null
}

interface ReviewState {
  isFetchingSupplierReviews: boolean
  supplierReviews: ReviewSummaryData
  fetchingReviewTags: boolean
  reviewTags: unknown
  error: ErrorRecord
}

const initialState: ReviewState = {
  isFetchingSupplierReviews: false,
  supplierReviews: {},
  fetchingReviewTags: false,
  reviewTags: {},
  error: {},
}

export function reviewReducer(state = initialState, action: Action): ReviewState {
  switch (action.type) {
    case FETCH_SUPPLIER_REVIEW.REQUEST:
      return {...state, isFetchingSupplierReviews: true, error: {}}
    case FETCH_SUPPLIER_REVIEW.SUCCESS:
      return {...state, isFetchingSupplierReviews: false, supplierReviews: action.result?.data ?? {}}
    case FETCH_SUPPLIER_REVIEW.FAILURE:
      return {...state, isFetchingSupplierReviews: false, error: action.error ?? {}}
    case FETCH_REVIEW_TAGS.REQUEST:
      return {...state, fetchingReviewTags: true, error: {}}
    case FETCH_REVIEW_TAGS.SUCCESS:
      return {...state, fetchingReviewTags: false, reviewTags: action.result?.data}
    case FETCH_REVIEW_TAGS.FAILURE:
      return {...state, fetchingReviewTags: false, error: action.error ?? {}}
    default:
      return state
  }
}
