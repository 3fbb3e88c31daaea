import type {SagaIterator} from 'redux-saga'
import {call, delay, put, race, select, take, takeLeading} from 'redux-saga/effects'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {APP_EVENT} from '../actions/appEvent'
import type {requestAppEvent} from '../actions/appEvent'
import {
  CANCEL_EVENT_POLLING,
  cancelEventPolling,
  INITIALIZE_EVENT_POLLING,
  NEW_CHAT_MESSAGE,
  NEW_DEAL_SOLD,
  QUOTE_UDPATE_RECEIVED,
} from '../actions/liveEvents'
import type {LiveEvent} from '../actions/liveEvents'
import {fetchNotificationStatus} from '../actions/notification'
import type {ChatCallback} from '../actions/quoteChat'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {triggerLoading, triggerLoadingComplete} from '../shell/actions'
import {guard} from '../guard'
import {getApi} from '../requests/api'
import {isSessionOver} from '../requests/failures'
import {fetchManually} from '../requests/helpers'
import type {Outcome} from '../requests/helpers'
import {SIGNOUT, VALIDATE_TOKEN} from '../session/actions'
import {isOfFormerSession} from '../session/owner'
import {getIsAuthenticated, getUser} from '../session/slice'
import type {AuthState} from '../session/slice'
import type {InSiteEventState} from './slice'

/** The service holds a request for less than 30 s; an iPhone gives it up after 60. */
const POLL_PATIENCE_MS = 55_000
const IDLE_PAUSE_MS = 1000
const RETRY_AFTER_MS = 30_000
const RETRIES_IN_A_ROW = 2

interface LiveState {
  auth: AuthState
  inSiteEvent: InSiteEventState
  chat: {chatCallback?: ChatCallback | null}
}

function* handleEvent(event: LiveEvent, listeners: InSiteEventState['listenerMap']): SagaIterator {
  const {type, ...fields} = event
  if (type === 'NCM') {
    const callback: ChatCallback | null | undefined = yield select((state: LiveState) => state.chat.chatCallback)
    if (callback) callback(event)
    else yield put({type: NEW_CHAT_MESSAGE, quoteId: event.quoteId, timestamp: event.timestamp})
  } else if (type === 'QU' && listeners.QU) {
    const interested = Object.values(listeners.QU)
    interested.forEach(listener => listener(event))
    if (interested.length === 0) yield put({...fields, type: QUOTE_UDPATE_RECEIVED})
  } else if (type === 'DEAL_SOLD') {
    yield put({type: NEW_DEAL_SOLD})
  }
}

/** Hands each event to whom it concerns. Answers whether the reply was a good one. */
function* handleReply({data, errorCode}: ReplyEnvelope<{events?: LiveEvent[]}>): SagaIterator<boolean> {
  if (!Array.isArray(data?.events)) return !errorCode
  const listeners: InSiteEventState['listenerMap'] = yield select((state: LiveState) => state.inSiteEvent.listenerMap)
  for (const event of data.events) yield call(handleEvent, event, listeners)
  // After a sign-out the last open request still answers; its counts would be nobody's.
  const {nftoken}: AuthState['user'] = yield select(getUser)
  if (nftoken) yield put(fetchNotificationStatus())
  return true
}

function* pollOnce(signal: AbortSignal): SagaIterator<boolean> {
  const askedAt = clock.now()
  try {
    const envelope: ReplyEnvelope<{events?: LiveEvent[]}> = yield call(
      getApi,
      '/internalEvent/api/events',
      {patienceMs: POLL_PATIENCE_MS, isBackground: true},
      signal,
    )
    const isGood: boolean = yield call(handleReply, envelope)
    // The service did not wait for anything to tell: neither it nor the battery bears that many questions.
    if (!envelope.data?.events?.length && clock.now() - askedAt < IDLE_PAUSE_MS) yield delay(IDLE_PAUSE_MS)
    return isGood
  } catch (error) {
    // Somebody else signed in while the request was open, or its line died without a word: ask anew at once.
    return isOfFormerSession(error) || clock.now() - askedAt >= POLL_PATIENCE_MS
  }
}

/** One request after another; the event service holds each open until it has something to tell. */
function* pollEvents(signal: AbortSignal): SagaIterator {
  let retries = 0
  while (true) {
    if (yield call(pollOnce, signal)) {
      retries = 0
    } else if (retries < RETRIES_IN_A_ROW) {
      yield delay(RETRY_AFTER_MS)
      retries += 1
    } else {
      yield put(cancelEventPolling())
      return
    }
  }
}

/** With the session, so that the next sign-in finds no loop that still waits to try again for the former one. */
const endsPolling = ({type, error}: {type: string; error?: ErrorRecord}) =>
  type === CANCEL_EVENT_POLLING || type === SIGNOUT.REQUEST || (type === VALIDATE_TOKEN.FAILURE && isSessionOver(error))

function* poll(): SagaIterator {
  // A start that ends after the person has left the app leaves the asking to their return.
  if (appState.current() !== 'active' || !(yield select(getIsAuthenticated))) return
  const open = new AbortController()
  try {
    yield race([call(pollEvents, open.signal), take(endsPolling)])
  } finally {
    open.abort()
  }
}

export function* inSiteEventSaga(): SagaIterator {
  yield takeLeading(INITIALIZE_EVENT_POLLING, guard(poll))
}

function* sendAppEvent({data, noLoading}: ReturnType<typeof requestAppEvent>): SagaIterator {
  if (!noLoading) yield put(triggerLoading())
  const {response, error}: Outcome = yield call(fetchManually, 'post', '/api/event', {data})
  if (!noLoading) yield put(triggerLoadingComplete())
  yield put(error ? {type: APP_EVENT.FAILURE} : {type: APP_EVENT.SUCCESS, result: response})
}

export function* eventSaga(): SagaIterator {
  yield takeLeading(APP_EVENT.REQUEST, guard(sendAppEvent))
}
