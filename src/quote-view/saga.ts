import type {SagaIterator} from 'redux-saga'
import {call, fork, put, select, takeEvery, takeLatest} from 'redux-saga/effects'
import {
  FETCH_CHAT,
  FETCH_RECOMMEND_MESSAGES,
  fetchEntity,
  getUser,
  guard,
  IM_SEND_CHAT,
  IM_SEND_SUPPLIER_ITEM,
  isNetworkIssue,
  isUnanswered,
  NEW_CHAT_MESSAGE,
  SEND_CHAT,
  sagaFetch,
  triggerError,
} from '@/core'
import type {
  Action,
  ErrorRecord,
  fetchChatHistory,
  fetchRecommendMessages,
  LiveEvent,
  Outcome,
  sendChat,
  sendIMChat,
  sendIMSupplierItem,
  SignedInUser,
  WorkerOptions,
} from '@/core'
import type {QuoteChatMessage} from './messages'
import {hasArrived, isSameAttempt, startAttempt} from './sendAttempt'
import type {SendAttempt} from './sendAttempt'
import {getChatMessages, getCurrentChatQuoteId, getLastChatTimestamp, getUnansweredSend} from './slice'

type Id = string | number
const segment = (id: Id) => encodeURIComponent(id)

const chatPath = (quoteId: Id, path: string) => `/api/quote/${segment(quoteId)}/chat/${path}`

/** The outcome says whose chat it is of: by then the pro may have another one open. */
function* fetchMessages(quoteId: Id, options?: WorkerOptions): SagaIterator {
  const {response, error}: Outcome = yield call(sagaFetch, 'get', chatPath(quoteId, 'messages'), options)
  if (error) {
    yield put({type: FETCH_CHAT.FAILURE, quoteId})
    yield put(triggerError(error))
  } else {
    yield put({type: FETCH_CHAT.SUCCESS, quoteId, result: response})
  }
}

function* fetchHistory({quoteId}: ReturnType<typeof fetchChatHistory>): SagaIterator {
  yield call(fetchMessages, quoteId)
}

/** Reads what is new in the chat: is the message there? */
function* lookFor(attempt: SendAttempt): SagaIterator<{isThere: boolean; error?: ErrorRecord}> {
  const {quoteId, since} = attempt
  const {response, error}: Outcome<{messages?: QuoteChatMessage[]}> = yield call(
    sagaFetch,
    'get',
    chatPath(quoteId, 'messages'),
    {params: {startts: since}},
  )
  if (error) return {isThere: false, error}
  yield put({type: FETCH_CHAT.SUCCESS, quoteId, result: response})
  return {isThere: hasArrived(attempt, response?.data?.messages ?? [])}
}

/** Sends a message that may have been sent before. Where nobody answered then, the chat itself tells: nobody reads it twice. */
function* sendOnce(attempt: SendAttempt, isRepeated: boolean): SagaIterator<Outcome> {
  if (isRepeated) {
    const {isThere, error} = yield call(lookFor, attempt)
    if (isThere || error) return {error}
  }
  const outcome: Outcome = yield call(sagaFetch, 'post', chatPath(attempt.quoteId, 'send'), {data: attempt.content})
  // A gateway has answered in the back end's place: the line works.
  if (isUnanswered(outcome.error) && !isNetworkIssue(outcome.error)) {
    const {isThere} = yield call(lookFor, attempt)
    if (isThere) return {}
  }
  return outcome
}

function* send({quoteId, data}: ReturnType<typeof sendChat>): SagaIterator {
  const before: SendAttempt | undefined = yield select(getUnansweredSend)
  const user: SignedInUser = yield select(getUser)
  const messages: QuoteChatMessage[] = yield select(getChatMessages)
  const isRepeated = before !== undefined && isSameAttempt(before, quoteId, data)
  const attempt = isRepeated ? before : startAttempt(quoteId, data, user.userId, messages)
  // Other words this time: the pro shall see whether the former ones arrived.
  if (before && !isRepeated) yield fork(lookFor, before)

  const {response, error}: Outcome = yield call(sendOnce, attempt, isRepeated)
  if (error) {
    yield put({type: SEND_CHAT.FAILURE, quoteId, unansweredSend: isUnanswered(error) ? attempt : undefined})
    yield put(triggerError(error))
  } else {
    yield put({type: SEND_CHAT.SUCCESS, quoteId, result: response})
  }
}

function* receiveNewMessage({quoteId, timestamp = 0}: LiveEvent & Action): SagaIterator {
  const openQuoteId: Id | null = yield select(getCurrentChatQuoteId)
  const lastTimestamp: number | '' = yield select(getLastChatTimestamp)
  if (quoteId === undefined || String(quoteId) !== String(openQuoteId) || timestamp < Number(lastTimestamp)) return
  yield call(fetchMessages, quoteId, {params: {startts: lastTimestamp}})
}

function* fetchReplies({params}: ReturnType<typeof fetchRecommendMessages>): SagaIterator {
  yield call(fetchEntity, FETCH_RECOMMEND_MESSAGES, 'get', '/api/quote/consumer/recommend/messages', {params})
}

const toSupplier = (projectId: Id, supplierId: Id) =>
  `/api/project/${segment(projectId)}/im/supplier/${segment(supplierId)}`

function* sendIM({data: {projectId, supplierId, message}}: ReturnType<typeof sendIMChat>): SagaIterator {
  yield call(fetchEntity, IM_SEND_CHAT, 'post', `${toSupplier(projectId, supplierId)}/sendMessage`, {data: {message}})
}

function* sendSupplierItem({
  data: {projectId, supplierId, ...item},
}: ReturnType<typeof sendIMSupplierItem>): SagaIterator {
  yield call(fetchEntity, IM_SEND_SUPPLIER_ITEM, 'post', `${toSupplier(projectId, supplierId)}/askViewPhone`, {
    data: item,
  })
}

export function* chatSaga(): SagaIterator {
  yield takeEvery(FETCH_CHAT.REQUEST, guard(fetchHistory))
  yield takeEvery(SEND_CHAT.REQUEST, guard(send))
  yield takeEvery(NEW_CHAT_MESSAGE, guard(receiveNewMessage))
  yield takeLatest(FETCH_RECOMMEND_MESSAGES.REQUEST, guard(fetchReplies))
  yield takeLatest(IM_SEND_CHAT.REQUEST, guard(sendIM))
  yield takeLatest(IM_SEND_SUPPLIER_ITEM.REQUEST, guard(sendSupplierItem))
}
