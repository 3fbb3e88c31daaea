import type {SagaIterator} from 'redux-saga'
import {call, put, select, takeEvery, takeLatest} from 'redux-saga/effects'
import {
  FETCH_CHAT,
  FETCH_RECOMMEND_MESSAGES,
  fetchEntity,
  guard,
  IM_SEND_CHAT,
  IM_SEND_SUPPLIER_ITEM,
  NEW_CHAT_MESSAGE,
  SEND_CHAT,
  sagaFetch,
  triggerError,
} from '@/core'
import type {
  Action,
  fetchChatHistory,
  fetchRecommendMessages,
  LiveEvent,
  Method,
  Outcome,
  RequestTypes,
  sendChat,
  sendIMChat,
  sendIMSupplierItem,
  WorkerOptions,
} from '@/core'
import {getCurrentChatQuoteId, getLastChatTimestamp} from './slice'

type Id = string | number
const segment = (id: Id) => encodeURIComponent(id)

/** The outcome says whose chat it is of: by then the pro may have another one open. */
function* askOfChat(quoteId: Id, types: RequestTypes, method: Method, path: string, options: WorkerOptions = {}): SagaIterator {
  const {response, error}: Outcome =
    yield call(sagaFetch, method, `/api/quote/${segment(quoteId)}/chat/${path}`, options)
  if (error) {
    yield put({type: types.FAILURE, quoteId})
    yield put(triggerError(error))
  } else {
    yield put({type: types.SUCCESS, quoteId, result: response})
  }
}

function* fetchHistory({quoteId}: ReturnType<typeof fetchChatHistory>): SagaIterator {
  yield call(askOfChat, quoteId, FETCH_CHAT, 'get', 'messages')
}

function* send({quoteId, data}: ReturnType<typeof sendChat>): SagaIterator {
  yield call(askOfChat, quoteId, SEND_CHAT, 'post', 'send', {data})
}

function* receiveNewMessage({quoteId, timestamp = 0}: LiveEvent & Action): SagaIterator {
  const openQuoteId: Id | null = yield select(getCurrentChatQuoteId)
  const lastTimestamp: number | '' = yield select(getLastChatTimestamp)
  if (quoteId === undefined || String(quoteId) !== String(openQuoteId) || timestamp < Number(lastTimestamp)) return
  yield call(askOfChat, quoteId, FETCH_CHAT, 'get', 'messages', {params: {startts: lastTimestamp}})
}

function* fetchReplies({params}: ReturnType<typeof fetchRecommendMessages>): SagaIterator {
  yield call(fetchEntity, FETCH_RECOMMEND_MESSAGES, 'get', '/api/quote/consumer/recommend/messages', {params})
}

const toSupplier = (projectId: Id, supplierId: Id) => `/api/project/${segment(projectId)}/im/supplier/${segment(supplierId)}`

function* sendIM({data: {projectId, supplierId, message}}: ReturnType<typeof sendIMChat>): SagaIterator {
  yield call(fetchEntity, IM_SEND_CHAT, 'post', `${toSupplier(projectId, supplierId)}/sendMessage`, {data: {message}})
}

function* sendSupplierItem({data: {projectId, supplierId, ...item}}: ReturnType<typeof sendIMSupplierItem>): SagaIterator {
  yield call(fetchEntity, IM_SEND_SUPPLIER_ITEM, 'post', `${toSupplier(projectId, supplierId)}/askViewPhone`, {data: item})
}

export function* chatSaga(): SagaIterator {
  yield takeEvery(FETCH_CHAT.REQUEST, guard(fetchHistory))
  yield takeEvery(SEND_CHAT.REQUEST, guard(send))
  yield takeEvery(NEW_CHAT_MESSAGE, guard(receiveNewMessage))
  yield takeLatest(FETCH_RECOMMEND_MESSAGES.REQUEST, guard(fetchReplies))
  yield takeLatest(IM_SEND_CHAT.REQUEST, guard(sendIM))
  yield takeLatest(IM_SEND_SUPPLIER_ITEM.REQUEST, guard(sendSupplierItem))
}
