import {buffers} from 'redux-saga'
import type {Channel, SagaIterator} from 'redux-saga'
import {actionChannel, call, flush, fork, put, take, takeEvery, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  FETCH_ANNOUNCEMENT,
  FETCH_CONSUMER_NOTIFICATION_CONFIG,
  FETCH_NOTIFICATION_STATUS,
  FETCH_SUPPLIER_NOTIFICATION_CONFIG,
  fetchEntity,
  guard,
  isFromPreviousSession,
  isUnanswered,
  sagaFetch,
  SIGNOUT,
  triggerError,
  UPDATE_CONSUMER_NOTIFICATION_CONFIG,
  UPDATE_SUPPLIER_NOTIFICATION_CONFIG,
} from '@/core'
import type {fetchAnnouncement, Outcome, RequestTypes, updateSupplierNotificationConfig} from '@/core'
import {OPEN_NOTIFICATION} from './actions'
import {followNotification} from './followNotification'

const SUPPLIER_CONFIG = '/api/supplier/notificationconfig'
const CONSUMER_CONFIG = '/api/consumer/notificationconfig'

const fetchFrom = (path: string, types: RequestTypes) =>
  guard(function* (): SagaIterator {
    yield call(sagaFetch, 'get', path, {}, types)
  })

/** Fails silently: the pro did not ask for the counts, and the next poll for live events fetches them again. */
function* fetchCounts(): SagaIterator {
  yield call(fetchEntity, FETCH_NOTIFICATION_STATUS, 'get', '/api/app/messagestatus')
}

function* fetchOneAnnouncement({id}: ReturnType<typeof fetchAnnouncement>): SagaIterator {
  yield call(sagaFetch, 'get', `/api/insite/message/${encodeURIComponent(id)}`, {}, FETCH_ANNOUNCEMENT)
}

type Save = ReturnType<typeof updateSupplierNotificationConfig>

function* saveConfig(path: string, saveTypes: RequestTypes, fetchTypes: RequestTypes, {data}: Save): SagaIterator {
  const {response, error}: Outcome = yield call(sagaFetch, 'post', path, {data})
  if (error) {
    yield put({type: saveTypes.FAILURE})
    yield put(triggerError(error))
    // Without a reply, the change may still have been saved: fetches the settings, so that the switches show them.
    if (isUnanswered(error) && !isFromPreviousSession(error)) yield put({type: fetchTypes.REQUEST})
  } else {
    yield put({type: saveTypes.SUCCESS, result: response, data})
  }
}

function* dropWaiting(saves: Channel<Save>): SagaIterator {
  yield flush(saves)
}

/** Saves every change in order, so that the last one wins. Signing out drops those that still wait. */
function* saveInTurn(path: string, saveTypes: RequestTypes, fetchTypes: RequestTypes): SagaIterator {
  const saves: Channel<Save> = yield actionChannel(saveTypes.REQUEST, buffers.expanding<Save>())
  yield takeEvery(SIGNOUT.REQUEST, dropWaiting, saves)
  while (true) {
    const save: Save = yield take(saves)
    yield call(guard(saveConfig), path, saveTypes, fetchTypes, save)
  }
}

export function* notificationSaga(): SagaIterator {
  yield takeLeading(FETCH_NOTIFICATION_STATUS.REQUEST, guard(fetchCounts))
  yield takeLeading(FETCH_ANNOUNCEMENT.REQUEST, guard(fetchOneAnnouncement))
  yield takeLeading(
    FETCH_SUPPLIER_NOTIFICATION_CONFIG.REQUEST,
    fetchFrom(SUPPLIER_CONFIG, FETCH_SUPPLIER_NOTIFICATION_CONFIG),
  )
  yield takeLeading(
    FETCH_CONSUMER_NOTIFICATION_CONFIG.REQUEST,
    fetchFrom(CONSUMER_CONFIG, FETCH_CONSUMER_NOTIFICATION_CONFIG),
  )
  yield fork(saveInTurn, SUPPLIER_CONFIG, UPDATE_SUPPLIER_NOTIFICATION_CONFIG, FETCH_SUPPLIER_NOTIFICATION_CONFIG)
  yield fork(saveInTurn, CONSUMER_CONFIG, UPDATE_CONSUMER_NOTIFICATION_CONFIG, FETCH_CONSUMER_NOTIFICATION_CONFIG)
  yield takeLatest(OPEN_NOTIFICATION, guard(followNotification))
}
