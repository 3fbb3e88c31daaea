import {channel} from 'redux-saga'
import type {SagaIterator} from 'redux-saga'
import {call, put, select, takeEvery, takeLatest} from 'redux-saga/effects'
import {getUser, guard, isSignIn, SIGNOUT, triggerError} from '@/core'
import type {SignedInUser} from '@/core'
import {savedConversations} from './live/savedConversations'

/** Errors of messages that are sent while their conversation is not open. */
const errors = channel<ReturnType<typeof triggerError>>()

function* showError(error: ReturnType<typeof triggerError>): SagaIterator {
  yield put(error)
}

/** Sends messages that are still unsent from before the sign-in. Loads the chat's code only if something was saved. */
function* sendUnsentMessages(): SagaIterator {
  const {userId}: SignedInUser = yield select(getUser)
  if (!userId || !(yield call(savedConversations.read, userId)).length) return
  const {sendUnsent}: typeof import('./live/liveConversations') = yield call(() => import('./live/liveConversations'))
  yield call(sendUnsent, userId, (errorMessage, secondaryAction) =>
    errors.put(triggerError({errorMessage, secondaryAction})),
  )
}

export function* conversationSaga(): SagaIterator {
  yield takeEvery(errors, showError)
  yield takeLatest(isSignIn, guard(sendUnsentMessages))
  yield takeEvery(SIGNOUT.REQUEST, savedConversations.forget)
}
