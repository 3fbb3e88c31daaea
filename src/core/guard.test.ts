import type {SagaIterator} from 'redux-saga'
import {all, call, put, take, takeEvery} from 'redux-saga/effects'
import {guard, keepAlive} from './guard'
import {createTestStore} from './testStore'

test('one broken worker starts again, and its neighbours never notice', async () => {
  jest.useFakeTimers()
  const answer = (name: string) =>
    function* (): SagaIterator {
      while (true) {
        yield take('ASK')
        yield put({type: name})
        if (name === 'WEAK') throw new Error('broke')
      }
    }
  const store = createTestStore(function* () {
    yield all([call(keepAlive, answer('WEAK')), call(keepAlive, answer('STRONG'))])
  })
  const told = () =>
    store.actions
      .splice(0)
      .map(({type}) => type)
      .sort()
  store.dispatch({type: 'ASK'})
  expect(told()).toEqual(['ASK', 'STRONG', 'WEAK'])
  await jest.advanceTimersByTimeAsync(1000)
  store.dispatch({type: 'ASK'})
  expect(told()).toEqual(['ASK', 'STRONG', 'WEAK'])
  store.stop()
  jest.useRealTimers()
})

test('a guarded listener takes the next action after one that broke', () => {
  const handled = jest.fn((id: unknown) => {
    if (id === 1) throw new Error('broke')
  })
  const store = createTestStore(function* () {
    yield takeEvery(
      'ASK',
      guard(function* ({id}: {type: string; id?: number}): SagaIterator {
        yield call(handled, id)
      }),
    )
  })
  store.dispatch({type: 'ASK', id: 1})
  store.dispatch({type: 'ASK', id: 2})
  expect(handled.mock.calls).toEqual([[1], [2]])
  store.stop()
})
