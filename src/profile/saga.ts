import type {SagaIterator} from 'redux-saga'
import {call, put, takeLeading} from 'redux-saga/effects'
import {FETCH_PROFILES, fetchManually, guard, triggerError} from '@/core'
import type {fetchProfiles, Outcome} from '@/core'

function* fetchProfileList({params}: ReturnType<typeof fetchProfiles>): SagaIterator {
  const {response, error}: Outcome = yield call(fetchManually, 'get', '/api/profile', {params})
  if (error) {
    yield put({type: FETCH_PROFILES.FAILURE, error})
    yield put(triggerError(error))
    return
  }
  yield put({type: FETCH_PROFILES.SUCCESS, result: response})
}

export function* supplierProfileSaga(): SagaIterator {
  yield takeLeading(FETCH_PROFILES.REQUEST, guard(fetchProfileList))
}
