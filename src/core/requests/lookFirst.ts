import type {SagaIterator} from 'redux-saga'
import {call} from 'redux-saga/effects'
import {isOfFormerSession} from '../session/owner'
import {isNetworkIssue, isUnanswered} from './failures'
import type {Outcome} from './client'

/** What was sent without an answer. */
const unsure = new Set<string>()

/**
 * `sendOnce` for workers: where nobody answered, `find` looks for what was sent before it is sent again. It gives nothing
 * where that did not arrive, and an error where nobody can say. `key` tells one thing that is sent from another.
 */
export function* lookFirst(
  key: string,
  send: () => SagaIterator<Outcome | undefined>,
  find: () => SagaIterator<Outcome | undefined>,
): SagaIterator<Outcome> {
  if (unsure.has(key)) {
    const found: Outcome | undefined = yield call(find)
    if (found?.error) return found
    unsure.delete(key)
    if (found) return found
  }
  const outcome: Outcome = yield call(send)
  if (!isUnanswered(outcome.error) || isOfFormerSession(outcome.error)) return outcome
  unsure.add(key)
  if (isNetworkIssue(outcome.error)) return outcome
  // A gateway has answered in the back end's place: the line works.
  const found: Outcome | undefined = yield call(find)
  if (!found || found.error) return outcome
  unsure.delete(key)
  return found
}
