import type {Channel, SagaIterator} from 'redux-saga'
import {actionChannel, all, call, put, take, takeLatest} from 'redux-saga/effects'
import {
  ACCEPT_PENDING_ACTION,
  CHECK_USER_PENDING_ACTIONS,
  DECLINE_PENDING_ACTION,
  fetchEntity,
  fetchManually,
  fetchSimple,
  guard,
  sagaFetch,
  TRIGGER_MODAL_ERROR,
} from '@/core'
import type {acceptPendingActions, getUserPendingActions, Outcome} from '@/core'
import {FETCH_QUOTE_INVITATION, GET_REQUEST_DETAIL, SKIP_REQUEST} from './actions'
import type {getQuoteInvitation, getRequestDetail, skipRequest} from './actions'

export function* fetchLeads({params}: ReturnType<typeof getQuoteInvitation>): SagaIterator<void> {
  yield call(fetchSimple, FETCH_QUOTE_INVITATION, 'get', '/api/quoteinvitationlist', {params})
}

export function* skipLead({data}: ReturnType<typeof skipRequest>): SagaIterator<void> {
  const {error}: Outcome = yield call(fetchManually, 'post', '/api/passquoteinvitation', {data})
  if (error) {
    yield put({type: SKIP_REQUEST.FAILURE})
    yield put({type: TRIGGER_MODAL_ERROR, error})
  } else {
    yield put({type: SKIP_REQUEST.SUCCESS, reqId: data.reqId})
  }
}

/** One page at a time: what is asked for meanwhile would only be the same page again. */
function* watchFetchInvitationList(): SagaIterator<void> {
  while (true) {
    yield call(guard(fetchLeads), yield take(FETCH_QUOTE_INVITATION.REQUEST))
  }
}

/** One after another, in order: a skip confirmed while another runs is sent after it. */
function* watchSkipRequest(): SagaIterator<void> {
  const skips: Channel<ReturnType<typeof skipRequest>> = yield actionChannel(SKIP_REQUEST.REQUEST)
  while (true) {
    yield call(guard(skipLead), yield take(skips))
  }
}

export function* quoteInvitationSaga(): SagaIterator<void> {
  yield all([call(watchFetchInvitationList), call(watchSkipRequest)])
}

export function* checkPendingActions({params}: ReturnType<typeof getUserPendingActions>): SagaIterator<void> {
  yield call(sagaFetch, 'get', '/api/v2/insite/messages', {params}, CHECK_USER_PENDING_ACTIONS)
}

const answerPath = (id: string | number, answer: 'accept' | 'reject') =>
  `/api/insite/message/${encodeURIComponent(id)}/${answer}`

export function* acceptPendingAction({params, payload}: ReturnType<typeof acceptPendingActions>): SagaIterator<void> {
  yield call(sagaFetch, 'post', answerPath(payload.insiteMessageId, 'accept'), {params}, ACCEPT_PENDING_ACTION)
}

export function* rejectPendingAction({params, payload}: ReturnType<typeof acceptPendingActions>): SagaIterator<void> {
  yield call(sagaFetch, 'post', answerPath(payload.insiteMessageId, 'reject'), {params}, DECLINE_PENDING_ACTION)
}

export function* userActionSaga(): SagaIterator<void> {
  yield all([
    takeLatest(CHECK_USER_PENDING_ACTIONS.REQUEST, guard(checkPendingActions)),
    takeLatest(ACCEPT_PENDING_ACTION.REQUEST, guard(acceptPendingAction)),
    takeLatest(DECLINE_PENDING_ACTION.REQUEST, guard(rejectPendingAction)),
  ])
}

export function* fetchRequestDetail({reqId}: ReturnType<typeof getRequestDetail>): SagaIterator<void> {
  yield call(fetchEntity, GET_REQUEST_DETAIL, 'get', `/api/projectdetail/${encodeURIComponent(reqId)}`)
}

export function* requestSaga(): SagaIterator<void> {
  while (true) {
    yield call(guard(fetchRequestDetail), yield take(GET_REQUEST_DETAIL.REQUEST))
  }
}
