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
import {captureSession} from '../session/owner'
import {getIsAuthenticated, getUser} from '../session/slice'
import type {AuthState} from '../session/slice'
import type {InSiteEventState} from './slice'

/** Longer than the event service keeps a request open, which is less than 30 s. */
const POLL_TIMEOUT_MS = 55_000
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
    const quoteListeners = Object.values(listeners.QU)
    quoteListeners.forEach(listener => listener(event))
    if (quoteListeners.length === 0) yield put({...fields, type: QUOTE_UDPATE_RECEIVED})
  } else if (type === 'DEAL_SOLD') {
    yield put({type: NEW_DEAL_SOLD})
  }
}

/** Passes each event on. Returns false if the reply counts as a failure. */
function* handleReply({data, errorCode}: ReplyEnvelope<{events?: LiveEvent[]}>): SagaIterator<boolean> {
  if (!Array.isArray(data?.events)) return !errorCode
  const listeners: InSiteEventState['listenerMap'] = yield select((state: LiveState) => state.inSiteEvent.listenerMap)
  for (const event of data.events) yield call(handleEvent, event, listeners)
  // Without a session there are no unread counts to fetch.
  const {nftoken}: AuthState['user'] = yield select(getUser)
  if (nftoken) yield put(fetchNotificationStatus())
  return true
}

function* pollOnce(signal: AbortSignal): SagaIterator<boolean> {
  const startedAt = clock.now()
  const isSameSession = captureSession()
  try {
    const envelope: ReplyEnvelope<{events?: LiveEvent[]}> = yield call(
      getApi,
      '/internalEvent/api/events',
      {timeoutMs: POLL_TIMEOUT_MS, isBackground: true},
      signal,
    )
    const hasSucceeded: boolean = yield call(handleReply, envelope)
    // If the service replies at once without events, pause: constant requests would strain it and the battery.
    if (!envelope.data?.events?.length && clock.now() - startedAt < IDLE_PAUSE_MS) yield delay(IDLE_PAUSE_MS)
    return hasSucceeded
  } catch {
    // No failure if another user has signed in meanwhile or the request has timed out: the next one follows at once.
    return !isSameSession() || clock.now() - startedAt >= POLL_TIMEOUT_MS
  }
}

/** Long polling: the event service keeps each request open until there is an event. */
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

/** Polling also ends with the session. Otherwise its loop might still wait for a retry when the next user signs in. */
const endsPolling = ({type, error}: {type: string; error?: ErrorRecord}) =>
  type === CANCEL_EVENT_POLLING || type === SIGNOUT.REQUEST || (type === VALIDATE_TOKEN.FAILURE && isSessionOver(error))

function* poll(): SagaIterator {
  // In the background there is no polling. It starts when the pro returns to the app.
  if (appState.current() !== 'active' || !(yield select(getIsAuthenticated))) return
  const controller = new AbortController()
  try {
    yield race([call(pollEvents, controller.signal), take(endsPolling)])
  } finally {
    controller.abort()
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
