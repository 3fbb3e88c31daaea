import {channel} from 'redux-saga'
import type {SagaIterator} from 'redux-saga'
import {call, put, select, takeEvery, takeLatest} from 'redux-saga/effects'
import {getUser, guard, isSignIn, SIGNOUT, triggerError} from '@/core'
import type {SignedInUser} from '@/core'
import {savedConversations} from './live/savedConversations'

/** Errors of messages that are sent while their conversation is not open. */
const refusals = channel<ReturnType<typeof triggerError>>()

function* showRefusal(refusal: ReturnType<typeof triggerError>): SagaIterator {
  yield put(refusal)
}

/** Sends messages that an earlier run of the app could not. Most starts have none, and need not load the chat. */
function* sendLeftMessages(): SagaIterator {
  const {userId}: SignedInUser = yield select(getUser)
  if (!userId || !(yield call(savedConversations.read, userId)).length) return
  const {sendLeft}: typeof import('./live/talks') = yield call(() => import('./live/talks'))
  yield call(sendLeft, userId, (errorMessage, secondaryAction) =>
    refusals.put(triggerError({errorMessage, secondaryAction})),
  )
}

export function* conversationSaga(): SagaIterator {
  yield takeEvery(refusals, showRefusal)
  yield takeLatest(isSignIn, guard(sendLeftMessages))
  yield takeEvery(SIGNOUT.REQUEST, savedConversations.forget)
}
