import type {SagaIterator} from 'redux-saga'
import {call} from 'redux-saga/effects'
import {isFromPreviousSession} from '../session/owner'
import {isNetworkIssue, isUnanswered} from './failures'
import type {Outcome} from './client'

/** Keys of writes that got no reply and may have been carried out. */
const unanswered = new Set<string>()

/**
 * `sendOnce` for sagas: if a write got no reply, `find` checks whether it arrived before it is sent again. `find`
 * returns undefined if it did not arrive, and an error if that is unknown. `key` identifies the write.
 */
export function* sendOnceInSaga(
  key: string,
  send: () => SagaIterator<Outcome | undefined>,
  find: () => SagaIterator<Outcome | undefined>,
): SagaIterator<Outcome> {
  if (unanswered.has(key)) {
    const found: Outcome | undefined = yield call(find)
    if (found?.error) return found
    unanswered.delete(key)
    if (found) return found
  }
  const outcome: Outcome = yield call(send)
  if (!isUnanswered(outcome.error) || isFromPreviousSession(outcome.error)) return outcome
  unanswered.add(key)
  if (isNetworkIssue(outcome.error)) return outcome
  // A gateway replied in place of the back end. So there is a connection, and the check can be made at once.
  const found: Outcome | undefined = yield call(find)
  if (!found || found.error) return outcome
  unanswered.delete(key)
  return found
}
