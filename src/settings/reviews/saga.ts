import type {SagaIterator} from 'redux-saga'
import {call, takeLeading} from 'redux-saga/effects'
import {fetchEntity, guard} from '@/core'
import {FETCH_REVIEW_TAGS, FETCH_SUPPLIER_REVIEW} from './actions'
import type {fetchSupplierReview} from './actions'

function* fetchReviews({supplierId, params}: ReturnType<typeof fetchSupplierReview>): SagaIterator {
  const path = `/api/review/${encodeURIComponent(supplierId ?? '')}`
  yield call(fetchEntity, FETCH_SUPPLIER_REVIEW, 'get', path, {params})
}

function* fetchTags(): SagaIterator {
  yield call(fetchEntity, FETCH_REVIEW_TAGS, 'get', '/api/review/tags')
}

export function* reviewSaga(): SagaIterator {
  yield takeLeading(FETCH_SUPPLIER_REVIEW.REQUEST, guard(fetchReviews))
  yield takeLeading(FETCH_REVIEW_TAGS.REQUEST, guard(fetchTags))
}
