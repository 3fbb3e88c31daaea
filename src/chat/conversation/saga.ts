import {channel} from 'redux-saga'
import type {SagaIterator} from 'redux-saga'
import {call, put, select, takeEvery, takeLatest} from 'redux-saga/effects'
import {getUser, guard, isSignIn, SIGNOUT, triggerError} from '@/core'
import type {SignedInUser} from '@/core'
import {leftConversations} from './live/left'

/** What the service would not take, from conversations that nobody has open. */
const refusals = channel<ReturnType<typeof triggerError>>()

function* tellRefusal(refusal: ReturnType<typeof triggerError>): SagaIterator {
  yield put(refusal)
}

/** Messages that an earlier run of the app could not send. Most starts have none and need not load the chat. */
function* sendLeftMessages(): SagaIterator {
  const {userId}: SignedInUser = yield select(getUser)
  if (!userId || !(yield call(leftConversations.read, userId)).length) return
  const {sendLeft}: typeof import('./live/talks') = yield call(() => import('./live/talks'))
  yield call(sendLeft, userId, (errorMessage, wayOn) => refusals.put(triggerError({errorMessage, wayOn})))
}

export function* conversationSaga(): SagaIterator {
  yield takeEvery(refusals, tellRefusal)
  yield takeLatest(isSignIn, guard(sendLeftMessages))
  yield takeEvery(SIGNOUT.REQUEST, leftConversations.forget)
}
