import {applyMiddleware, createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {bugReporterMiddleware} from '@/core/bugReporterMiddleware'
import {keepSession} from '@/core/persist'
import {rootReducer, rootSaga} from './registry'
import {sessionKeeper} from '@/core/session/keeper'
import {BugReporter} from '@/core/tracking/BugReporter'

const sagaMiddleware = createSagaMiddleware({onError: BugReporter.logError})

export const store = createStore(rootReducer, applyMiddleware(sagaMiddleware, bugReporterMiddleware, sessionKeeper))

sagaMiddleware.run(rootSaga)

/** Restores the session. The app renders nothing before that. */
export const persistor = keepSession(store)
