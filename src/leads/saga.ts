import type {Channel, SagaIterator} from 'redux-saga'
import {actionChannel, all, call, put, select, take, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  ACCEPT_PENDING_ACTION,
  CHECK_USER_PENDING_ACTIONS,
  DECLINE_PENDING_ACTION,
  fetchEntity,
  guard,
  isUnanswered,
  sagaFetch,
  triggerError,
} from '@/core'
import type {acceptPendingActions, declinePendingActions, getUserPendingActions, Outcome} from '@/core'
import {FETCH_QUOTE_INVITATION, GET_REQUEST_DETAIL, getQuoteInvitation, SKIP_REQUEST} from './actions'
import type {getRequestDetail, skipRequest} from './actions'
import type {QuoteInvitation} from './requests'
import {selectLeads} from './selectors'

type LeadsRequest = ReturnType<typeof getQuoteInvitation> & {keepsLaterPages?: boolean}

export function* fetchLeads({params, keepsLaterPages}: LeadsRequest): SagaIterator<void> {
  const {response, error}: Outcome = yield call(sagaFetch, 'get', '/api/quoteinvitationlist', {params})
  if (error) {
    yield put({type: FETCH_QUOTE_INVITATION.FAILURE})
    // The re-fetch on return to the list runs in the background: it shows an error only if there are no leads to show.
    const leads: QuoteInvitation[] = yield select(selectLeads)
    if (!keepsLaterPages || leads.length === 0) yield put(triggerError(error))
  } else {
    yield put({type: FETCH_QUOTE_INVITATION.SUCCESS, result: response, keepsLaterPages})
  }
}

/** The search for a lead starts this far above its old position, since it may have moved up or down meanwhile. */
const SEARCH_MARGIN = 5

/** Whether the back end no longer lists a lead: it may have been skipped or quoted on from another phone. */
function* isNoLongerListed(reqId: string, oldPosition: number): SagaIterator<boolean> {
  const {params} = getQuoteInvitation(Math.max(0, oldPosition - SEARCH_MARGIN))
  const {response}: Outcome<QuoteInvitation[]> = yield call(sagaFetch, 'get', '/api/quoteinvitationlist', {params})
  return response !== undefined && (response.data ?? []).every(lead => lead.reqId !== reqId)
}

export function* skipLead({data}: ReturnType<typeof skipRequest>): SagaIterator<void> {
  const leads: QuoteInvitation[] = yield select(selectLeads)
  const position = leads.findIndex(({reqId}) => reqId === data.reqId)
  // The previous skip may have removed this lead already.
  const {error}: Outcome = position < 0 ? {} : yield call(sagaFetch, 'post', '/api/passquoteinvitation', {data})
  // The back end also refuses to skip a lead that is already gone.
  const isGone: boolean = !!error && !isUnanswered(error) && (yield call(isNoLongerListed, data.reqId, position))
  if (!error || isGone) {
    yield put({type: SKIP_REQUEST.SUCCESS, reqId: data.reqId})
  } else {
    yield put({type: SKIP_REQUEST.FAILURE})
    yield put(triggerError(error))
  }
}

/** Sends skips one at a time and in order: one that the pro confirms while another is in flight waits for it. */
function* watchSkipRequest(): SagaIterator<void> {
  const skips: Channel<ReturnType<typeof skipRequest>> = yield actionChannel(SKIP_REQUEST.REQUEST)
  while (true) {
    const skip: ReturnType<typeof skipRequest> = yield take(skips)
    yield call(guard(skipLead), skip)
  }
}

export function* quoteInvitationSaga(): SagaIterator<void> {
  // One page at a time: requests made while one is in flight are ignored, since they would load the same page again.
  yield takeLeading(FETCH_QUOTE_INVITATION.REQUEST, guard(fetchLeads))
  yield call(watchSkipRequest)
}

/** A background check, so a failure shows no error dialog. */
export function* checkPendingActions({params}: ReturnType<typeof getUserPendingActions>): SagaIterator<void> {
  yield call(fetchEntity, CHECK_USER_PENDING_ACTIONS, 'get', '/api/v2/insite/messages', {params})
}

const answerPath = (id: string | number, answer: 'accept' | 'reject') =>
  `/api/insite/message/${encodeURIComponent(id)}/${answer}`

export function* acceptPendingAction({params, payload}: ReturnType<typeof acceptPendingActions>): SagaIterator<void> {
  yield call(sagaFetch, 'post', answerPath(payload.insiteMessageId, 'accept'), {params}, ACCEPT_PENDING_ACTION)
}

export function* declinePendingAction({params, payload}: ReturnType<typeof declinePendingActions>): SagaIterator<void> {
  yield call(sagaFetch, 'post', answerPath(payload.insiteMessageId, 'reject'), {params}, DECLINE_PENDING_ACTION)
}

export function* userActionSaga(): SagaIterator<void> {
  yield all([
    takeLatest(CHECK_USER_PENDING_ACTIONS.REQUEST, guard(checkPendingActions)),
    takeLatest(ACCEPT_PENDING_ACTION.REQUEST, guard(acceptPendingAction)),
    takeLatest(DECLINE_PENDING_ACTION.REQUEST, guard(declinePendingAction)),
  ])
}

export function* fetchRequestDetail({reqId}: ReturnType<typeof getRequestDetail>): SagaIterator<void> {
  yield call(fetchEntity, GET_REQUEST_DETAIL, 'get', `/api/projectdetail/${encodeURIComponent(reqId)}`)
}

export function* requestSaga(): SagaIterator<void> {
  yield takeLeading(GET_REQUEST_DETAIL.REQUEST, guard(fetchRequestDetail))
}
