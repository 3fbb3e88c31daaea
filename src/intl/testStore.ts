import {applyMiddleware, combineReducers, createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {categoryReducer} from './taxonomy/slice'
import {categorySaga} from './taxonomy/saga'
import {intlSaga} from './saga'
import {intlReducer} from './slice'

/** A store with the slices for languages, districts and services, and with their sagas running. */
export function createTestStore() {
  const sagas = createSagaMiddleware()
  const store = createStore(
    combineReducers({
      auth: () => ({user: {}}),
      category: categoryReducer,
      intl: intlReducer,
    }),
    applyMiddleware(sagas),
  )
  sagas.run(intlSaga)
  sagas.run(categorySaga)
  return store
}

/** Gives the requests and storage accesses that have been started time to finish. */
export const settle = () => new Promise(resolve => setTimeout(resolve, 20))
