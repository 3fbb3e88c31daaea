import type {SagaIterator} from 'redux-saga'
import {call, put, race, select, take} from 'redux-saga/effects'
import {triggerError} from '../actions/modalError'
import type {ErrorRecord, RequestTypes} from '../actions/requestTypes'
import {APP_LOADING, triggerLoadingComplete} from '../shell/actions'
import {SIGNOUT} from '../session/actions'
import type {SignedInUser} from '../session/actions'
import {formerSessionError, noteSession, refusedSession} from '../session/owner'
import {fetchApi, fetchCMSApi} from './client'
import type {Method, Outcome, RequestOptions} from './client'
import {failureOf, isSessionOver} from './failures'

export type {Method, Outcome}

/** `nftoken` serves only while the store holds no token of its own. */
export type WorkerOptions = RequestOptions & {nftoken?: string}

interface Contextual {
  auth: {user: SignedInUser}
  intl: {locale: string; country: string}
}

/** `data`, `params` and `attach` of an action, with everything else left behind. */
const optionsOf = ({params, data, attach}: WorkerOptions): RequestOptions => ({params, data, attach})

/** Ends the session when the back end says that it has ended; the screen stays where it is. */
function* endSession(error: ErrorRecord): SagaIterator<void> {
  const {
    auth: {user},
  }: Contextual = yield select()
  // What was asked for nobody says nothing about the session that the device may keep.
  if (isSessionOver(error) && user.nftoken) yield call(refusedSession.tell, user.nftoken, error)
}

const outcomeOf = (failure: unknown, locale: string): Outcome =>
  typeof failure === 'object' && failure !== null && 'error' in failure
    ? (failure as Outcome)
    : {error: failureOf(failure, locale)}

/** Hands the outcome back; what to do about it is the worker's business. */
export function* fetchManually(method: Method, path: string, options: WorkerOptions = {}): SagaIterator<Outcome> {
  const {
    auth,
    intl: {locale, country},
  }: Contextual = yield select()
  const isSameSession = noteSession()
  const token = auth.user.nftoken
  const request = call(fetchApi, method, path, optionsOf(options), token || options.nftoken, locale, country)
  let outcome: Outcome | undefined
  try {
    // Signing out frees a worker that serves one request at a time: the next person's are not to wait for this one.
    const answers: {answer?: Outcome} = token
      ? yield race({answer: request, end: take(SIGNOUT.REQUEST)})
      : {answer: yield request}
    outcome = answers.answer
  } catch (failure) {
    outcome = outcomeOf(failure, locale)
  }
  const {
    auth: {user},
  }: Contextual = yield select()
  // That another session has ended, or that there was none, says nothing about the present one.
  const isOthersEnd = isSessionOver(outcome?.error) && user.nftoken !== token
  return outcome && isSameSession() && !isOthersEnd ? outcome : {error: formerSessionError()}
}

function* fetchWithLoading(
  method: Method,
  path: string,
  options: WorkerOptions,
  isLoading?: boolean,
  noAnimation?: boolean,
): SagaIterator<Outcome> {
  if (isLoading) yield put({type: APP_LOADING, noAnimation})
  const outcome: Outcome = yield call(fetchManually, method, path, options)
  if (isLoading) yield put(triggerLoadingComplete())
  if (outcome.error) yield call(endSession, outcome.error)
  return outcome
}

/** SUCCESS, or FAILURE and the error dialog. */
export function* fetchSimple(
  types: RequestTypes,
  method: Method,
  path: string,
  options: WorkerOptions = {},
  isLoading?: boolean,
  noAnimation?: boolean,
): SagaIterator<void> {
  const outcome: Outcome = yield call(fetchWithLoading, method, path, options, isLoading, noAnimation)
  if (outcome.error) {
    yield put({type: types.FAILURE})
    yield put(triggerError(outcome.error))
  } else {
    yield put({type: types.SUCCESS, result: outcome.response})
  }
}

/**
 * With a triple like `fetchSimple`; without one it hands the outcome back, and only a session that has
 * ended is dealt with here.
 */
export function* sagaFetch(
  method: Method,
  path: string,
  options: WorkerOptions = {},
  types?: RequestTypes,
  isLoading?: boolean,
  noAnimation?: boolean,
): SagaIterator<Outcome | undefined> {
  if (!types) return yield call(fetchWithLoading, method, path, options, isLoading, noAnimation)
  yield call(fetchSimple, types, method, path, options, isLoading, noAnimation)
  return undefined
}

/** SUCCESS, or FAILURE with the reason; the error dialog only where asked. */
export function* fetchEntity(
  types: RequestTypes,
  method: Method,
  path: string,
  options: WorkerOptions = {},
  showsError = false,
): SagaIterator<void> {
  const {response, error}: Outcome = yield call(fetchWithLoading, method, path, options)
  if (error) {
    if (showsError) yield put(triggerError(error))
    yield put({type: types.FAILURE, error})
  } else {
    yield put({type: types.SUCCESS, result: response})
  }
}

/** The content service knows no session. */
export function* fetchCMS(
  types: RequestTypes | undefined,
  method: Method,
  path: string,
  options: WorkerOptions = {},
): SagaIterator<Outcome | undefined> {
  const {
    intl: {locale, country},
  }: Contextual = yield select()
  const {params, ...rest} = optionsOf(options)
  const sent: RequestOptions = {...rest, params: {...params, locale}}
  let outcome: Outcome
  try {
    outcome = yield call(fetchCMSApi, method, path, sent, undefined, locale, country)
  } catch (failure) {
    outcome = outcomeOf(failure, locale)
  }
  const {response, error} = outcome
  if (error) {
    if (types) yield put({type: types.FAILURE, error})
    return outcome
  }
  if (!types) return outcome
  yield put({type: types.SUCCESS, result: response?.result, data: response?.data})
  return undefined
}
