import type {SagaIterator} from 'redux-saga'
import {call, takeLeading} from 'redux-saga/effects'
import {FETCH_NOTIFICATION_STATUS, guard, sagaFetch} from '@/core'

function* fetchStatus(): SagaIterator {
  yield call(sagaFetch, 'get', '/api/app/messagestatus', {}, FETCH_NOTIFICATION_STATUS)
}

export function* notificationSaga(): SagaIterator {
  yield takeLeading(FETCH_NOTIFICATION_STATUS.REQUEST, guard(fetchStatus))
}
