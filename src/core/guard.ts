import type {SagaIterator} from 'redux-saga'
import {call, delay} from 'redux-saga/effects'
import {clock} from '@/platform/clock'
import {BugReporter} from './tracking/BugReporter'

/** Reports whatever escapes a worker, so that its listener lives on: `takeLatest(X.REQUEST, guard(fetchX))`. */
export function guard<Args extends unknown[]>(worker: (...args: Args) => SagaIterator<unknown>) {
  return function* guarded(...args: Args): SagaIterator<void> {
    try {
      yield call(worker, ...args)
    } catch (error) {
      BugReporter.logError(error)
    }
  }
}

const SHORT_LIFE_MS = 1000

/** For a feature's whole worker: one that fell starts again, and the others never notice. */
export function* keepAlive(worker: () => SagaIterator<unknown>): SagaIterator<void> {
  while (true) {
    const startedAt = clock.now()
    try {
      yield call(worker)
      return
    } catch (error) {
      BugReporter.logError(error)
    }
    // One that falls as it starts must not take the whole app's time.
    if (clock.now() - startedAt < SHORT_LIFE_MS) yield delay(SHORT_LIFE_MS)
  }
}
