import {applyMiddleware, createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {bugReporterMiddleware} from '@/core/bugReporterMiddleware'
import {persistSession} from '@/core/persist'
import {rootReducer, rootSaga} from './registry'
import {sessionMiddleware} from '@/core/session/middleware'
import {BugReporter} from '@/core/tracking/BugReporter'

const sagaMiddleware = createSagaMiddleware({onError: BugReporter.logError})

export const store = createStore(rootReducer, applyMiddleware(sagaMiddleware, bugReporterMiddleware, sessionMiddleware))

sagaMiddleware.run(rootSaga)

/** Reads the session from the device. The app renders nothing before that. */
export const persistor = persistSession(store)
