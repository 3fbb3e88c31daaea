import type {SagaIterator} from 'redux-saga'
import {all, call, put, select, take, takeLeading} from 'redux-saga/effects'
import {fetchEntity, guard} from '@/core'
import {FETCH_REMAINING_CREDIT, FETCH_TRANSACTION_HISTORY, fetchRemainingCredit} from './actions'
import type {fetchTransactionHistory} from './actions'
import {selectIsFetchingBalance} from './slice'

function* fetchBalance(): SagaIterator<void> {
  yield call(fetchEntity, FETCH_REMAINING_CREDIT, 'get', '/api/account/remaincreditamount/v2/')
}

function* fetchHistory({params}: ReturnType<typeof fetchTransactionHistory>): SagaIterator<void> {
  yield call(fetchEntity, FETCH_TRANSACTION_HISTORY, 'get', '/api/account/trans', {params})
}

/** Fetches the balance after credits were added. First waits for a request in flight, which may return the old one. */
export function* refreshBalance(): SagaIterator<void> {
  while (yield select(selectIsFetchingBalance)) {
    yield take([FETCH_REMAINING_CREDIT.SUCCESS, FETCH_REMAINING_CREDIT.FAILURE])
  }
  yield put(fetchRemainingCredit())
}

/** One request of each kind at a time; further ones are ignored until it has ended. */
export function* CreditSaga(): SagaIterator<void> {
  yield all([
    takeLeading(FETCH_REMAINING_CREDIT.REQUEST, guard(fetchBalance)),
    takeLeading(FETCH_TRANSACTION_HISTORY.REQUEST, guard(fetchHistory)),
  ])
}
