import type {SagaIterator} from 'redux-saga'
import {call, select, takeEvery} from 'redux-saga/effects'
import {guard} from '../guard'
import {SIGNOUT} from '../session/actions'
import type {SignedInUser} from '../session/actions'
import {isSignIn} from '../session/keeper'
import {getUser} from '../session/slice'
import {formDrafts} from './drafts'

function* dropOthersDrafts(): SagaIterator<void> {
  const {userId}: SignedInUser = yield select(getUser)
  if (userId) yield call(formDrafts.belongTo, userId)
}

/** Nobody finds what another person on this phone has written. */
export function* draftsSaga(): SagaIterator<void> {
  yield takeEvery(SIGNOUT.REQUEST, formDrafts.forget)
  yield takeEvery(isSignIn, guard(dropOthersDrafts))
}
