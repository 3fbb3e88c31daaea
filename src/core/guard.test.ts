import type {SagaIterator} from 'redux-saga'
import {all, call, put, take, takeEvery} from 'redux-saga/effects'
import {guard, keepAlive} from './guard'
import {createTestStore} from './testStore'

test('a crashed saga is restarted without affecting the others', async () => {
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
  const newTypes = () =>
    store.actions
      .splice(0)
      .map(({type}) => type)
      .sort()
  store.dispatch({type: 'ASK'})
  expect(newTypes()).toEqual(['ASK', 'STRONG', 'WEAK'])
  await jest.advanceTimersByTimeAsync(1000)
  store.dispatch({type: 'ASK'})
  expect(newTypes()).toEqual(['ASK', 'STRONG', 'WEAK'])
  store.stop()
  jest.useRealTimers()
})

test('a guarded saga still handles the next action after an error', () => {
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
