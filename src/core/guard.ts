import type {SagaIterator} from 'redux-saga'
import {call, delay} from 'redux-saga/effects'
import {clock} from '@/platform/clock'
import {BugReporter} from './tracking/BugReporter'

/** Catches and reports a saga's errors, so that its watcher keeps running: `takeLatest(X.REQUEST, guard(fetchX))`. */
export function guard<Args extends unknown[]>(saga: (...args: Args) => SagaIterator<unknown>) {
  return function* guarded(...args: Args): SagaIterator<void> {
    try {
      yield call(saga, ...args)
    } catch (error) {
      BugReporter.logError(error)
    }
  }
}

const RESTART_DELAY_MS = 1000

/** Restarts a feature's root saga when it crashes, without affecting the other features. */
export function* keepAlive(saga: () => SagaIterator<unknown>): SagaIterator<void> {
  while (true) {
    const startedAt = clock.now()
    try {
      yield call(saga)
      return
    } catch (error) {
      BugReporter.logError(error)
    }
    // Pause before the restart, so that a saga that crashes at once does not loop without a break.
    if (clock.now() - startedAt < RESTART_DELAY_MS) yield delay(RESTART_DELAY_MS)
  }
}
