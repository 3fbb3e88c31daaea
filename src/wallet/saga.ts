import type {SagaIterator} from 'redux-saga'
import {call, takeLeading} from 'redux-saga/effects'
import {FETCH_PAYMENT_SETTINGS, fetchSimple, guard} from '@/core'

function* fetchSettings(): SagaIterator {
  yield call(fetchSimple, FETCH_PAYMENT_SETTINGS, 'get', '/api/payment/setting')
}

export function* paymentSaga(): SagaIterator {
  yield takeLeading(FETCH_PAYMENT_SETTINGS.REQUEST, guard(fetchSettings))
}
