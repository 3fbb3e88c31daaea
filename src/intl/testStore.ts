import {applyMiddleware, combineReducers, createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {categoryReducer} from './taxonomy/slice'
import {categorySaga} from './taxonomy/saga'
import {intlSaga} from './saga'
import {intlReducer} from './slice'

/** The app's store as far as languages and reference data need it, with their workers running. */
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

/** Lets every started request and device access end. */
export const settle = () => new Promise(resolve => setTimeout(resolve, 20))
