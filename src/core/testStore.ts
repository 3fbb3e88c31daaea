import {applyMiddleware, combineReducers, createStore} from 'redux'
import type {Middleware} from 'redux'
import createSagaMiddleware from 'redux-saga'
import type {SagaIterator} from 'redux-saga'
import type {Action} from './actions/requestTypes'
import type {ChatCallback} from './actions/quoteChat'
import {inSiteEventReducer} from './live/slice'
import {errorReducer} from './overlays/errorSlice'
import {appReducer} from './shell/slice'
import {sessionMiddleware} from './session/middleware'
import {sessionOwner} from './session/owner'
import {authReducer} from './session/slice'

const reducer = combineReducers({
  app: appReducer,
  auth: authReducer,
  error: errorReducer,
  inSiteEvent: inSiteEventReducer,
  intl: (state = {locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}) => state,
  chat: (state: {chatCallback?: ChatCallback} = {}, action: Action) =>
    action.type === 'CONNECT_CHAT' ? {chatCallback: action.callback as ChatCallback} : state,
})

/** For tests: a store with the core's slices, which runs one saga and records all dispatched actions. */
export function createTestStore(saga?: () => SagaIterator) {
  const actions: Action[] = []
  const recorder: Middleware = () => next => action => {
    actions.push(action as Action)
    return next(action)
  }
  sessionOwner.set(undefined)
  const sagaMiddleware = createSagaMiddleware()
  const store = createStore(reducer, applyMiddleware(sagaMiddleware, recorder, sessionMiddleware))
  const task = saga && sagaMiddleware.run(saga)
  return {...store, actions, run: sagaMiddleware.run, stop: () => task?.cancel()}
}

/** Flushes pending promises, such as those of faked replies. */
export async function settle() {
  for (let i = 0; i < 40; i++) await Promise.resolve()
}
