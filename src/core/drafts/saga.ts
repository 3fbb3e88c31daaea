import type {SagaIterator} from 'redux-saga'
import {call, select, takeEvery} from 'redux-saga/effects'
import {guard} from '../guard'
import {SIGNOUT} from '../session/actions'
import type {SignedInUser} from '../session/actions'
import {isSignIn} from '../session/middleware'
import {getUser} from '../session/slice'
import {formDrafts} from './drafts'

function* deleteOthersDrafts(): SagaIterator<void> {
  const {userId}: SignedInUser = yield select(getUser)
  if (userId) yield call(formDrafts.deleteOthers, userId)
}

/** Deletes the drafts when the pro signs out or another user signs in on this phone. */
export function* draftsSaga(): SagaIterator<void> {
  yield takeEvery(SIGNOUT.REQUEST, formDrafts.clear)
  yield takeEvery(isSignIn, guard(deleteOthersDrafts))
}
