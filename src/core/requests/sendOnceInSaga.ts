import type {SagaIterator} from 'redux-saga'
import {call} from 'redux-saga/effects'
import {isFromPreviousSession, sessionOwner} from '../session/owner'
import {isNetworkIssue, isUnanswered} from './failures'
import type {Outcome} from './client'

/** Keys of writes that have got no reply so far and may have been carried out. */
const unanswered = new Set<string>()

/**
 * `sendOnce` for sagas: if a write got no reply, `find` checks whether it arrived before it is sent again. `find`
 * returns undefined if it did not arrive, and an error if that is unknown. `name` identifies the write.
 */
export function* sendOnceInSaga(
  name: string,
  send: () => SagaIterator<Outcome | undefined>,
  find: () => SagaIterator<Outcome | undefined>,
): SagaIterator<Outcome> {
  const key = `${sessionOwner.get()} ${name}`
  if (unanswered.has(key)) {
    const found: Outcome | undefined = yield call(find)
    if (found?.error) return found
    unanswered.delete(key)
    if (found) return found
  }
  // Added before the request, because the next attempt may cancel this saga while it waits for the reply.
  unanswered.add(key)
  const outcome: Outcome = yield call(send)
  if (!isUnanswered(outcome.error)) {
    unanswered.delete(key)
    return outcome
  }
  // Without a connection, or after the session has changed, only the next attempt can check.
  if (isNetworkIssue(outcome.error) || isFromPreviousSession(outcome.error)) return outcome
  // A gateway replied in place of the back end. So there is a connection, and the check can be made at once.
  const found: Outcome | undefined = yield call(find)
  if (!found || found.error) return outcome
  unanswered.delete(key)
  return found
}
