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
  SagaRequestOptions,
} from '@/core'
import type {QuoteChatMessage} from './messages'
import {hasArrived, isSameAttempt, startAttempt} from './sendAttempt'
import type {SendAttempt} from './sendAttempt'
import {getChatMessages, getCurrentChatQuoteId, getLastChatTimestamp, getUnansweredSend} from './slice'

type Id = string | number
const segment = (id: Id) => encodeURIComponent(id)

const chatPath = (quoteId: Id, path: string) => `/api/quote/${segment(quoteId)}/chat/${path}`

/** The resulting actions carry the `quoteId`, since another chat may be open by then. */
function* fetchMessages(quoteId: Id, options?: SagaRequestOptions): SagaIterator {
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

/** Fetches what is new in the chat, and checks whether the message of an earlier attempt is there. */
function* checkArrival(attempt: SendAttempt): SagaIterator<{isInChat: boolean; error?: ErrorRecord}> {
  const {quoteId, since} = attempt
  const {response, error}: Outcome<{messages?: QuoteChatMessage[]}> = yield call(
    sagaFetch,
    'get',
    chatPath(quoteId, 'messages'),
    {params: {startts: since}},
  )
  if (error) return {isInChat: false, error}
  yield put({type: FETCH_CHAT.SUCCESS, quoteId, result: response})
  return {isInChat: hasArrived(attempt, response?.data?.messages ?? [])}
}

/** Sends a message. If an earlier attempt got no reply, it first checks the chat, so that it isn't sent twice. */
function* sendMessageOnce(attempt: SendAttempt, isRepeated: boolean): SagaIterator<Outcome> {
  if (isRepeated) {
    const {isInChat, error} = yield call(checkArrival, attempt)
    if (isInChat || error) return {error}
  }
  const outcome: Outcome = yield call(sagaFetch, 'post', chatPath(attempt.quoteId, 'send'), {data: attempt.content})
  // A gateway has replied in place of the back end: the connection works, so the chat can be checked right away.
  if (isUnanswered(outcome.error) && !isNetworkIssue(outcome.error)) {
    const {isInChat} = yield call(checkArrival, attempt)
    if (isInChat) return {}
  }
  return outcome
}

function* send({quoteId, data}: ReturnType<typeof sendChat>): SagaIterator {
  const before: SendAttempt | undefined = yield select(getUnansweredSend)
  const user: SignedInUser = yield select(getUser)
  const messages: QuoteChatMessage[] = yield select(getChatMessages)
  const isRepeated = before !== undefined && isSameAttempt(before, quoteId, data)
  const attempt = isRepeated ? before : startAttempt(quoteId, data, user.userId, messages)
  // A different message this time: checks whether the previous one has arrived, so that the pro sees it.
  if (before && !isRepeated) yield fork(checkArrival, before)

  const {response, error}: Outcome = yield call(sendMessageOnce, attempt, isRepeated)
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

// No screen sends the two kinds of messages below at present.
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
