import type {SagaIterator} from 'redux-saga'
import {call, put, select} from 'redux-saga/effects'
import {triggerError} from '../actions/modalError'
import type {ErrorRecord, ReplyEnvelope, RequestTypes} from '../actions/requestTypes'
import {APP_LOADING, triggerLoadingComplete} from '../shell/actions'
import {VALIDATE_TOKEN} from '../session/actions'
import type {SignedInUser} from '../session/actions'
import {formerSessionError, noteSession} from '../session/owner'
import {fetchApi, fetchCMSApi} from './client'
import type {Method, Outcome, RequestOptions} from './client'
import {isNetworkIssue} from './wire'

export type {Method, Outcome}

/** The code of a session that the back end no longer knows. */
export const SESSION_ENDED = '00000'

/** `nftoken` serves only while the store holds no token of its own. */
export type WorkerOptions = RequestOptions & {nftoken?: string}

interface Contextual {
  auth: {user: SignedInUser}
  intl: {locale: string; country: string}
}

/** `data`, `params` and `attach` of an action, with everything else left behind. */
const optionsOf = ({params, data, resource, attach}: WorkerOptions): RequestOptions =>
  ({params, data, resource, attach})

const normalised = (error?: ErrorRecord): ErrorRecord => ({
  ...error,
  errorMessage: error?.message || error?.errorMessage,
  isNetworkIssue: isNetworkIssue(error),
})

/** Ends the session when the back end says that it has ended; the screen stays where it is. */
function* endSession(error: ErrorRecord): SagaIterator<void> {
  if (error.errorCode === SESSION_ENDED) yield put({type: VALIDATE_TOKEN.FAILURE, error})
}

const isOutcome = (failure: unknown): failure is Outcome =>
  typeof failure === 'object' && failure !== null && 'error' in failure

/** Hands the outcome back; what to do about it is the worker's business. */
export function* fetchManually(method: Method, path: string, options: WorkerOptions = {}): SagaIterator<Outcome> {
  const {auth, intl}: Contextual = yield select()
  const isSameSession = noteSession()
  let outcome: Outcome
  try {
    outcome = yield call(
      fetchApi,
      method,
      path,
      optionsOf(options),
      auth.user.nftoken || options.nftoken,
      intl.locale,
      intl.country,
    )
  } catch (failure) {
    outcome = isOutcome(failure) ? failure : {error: {message: String(failure)}}
  }
  const {auth: {user}}: Contextual = yield select()
  // That another session has ended, or that there was none, says nothing about the present one.
  const isOthersEnd = outcome.error?.errorCode === SESSION_ENDED && user.nftoken !== auth.user.nftoken
  return isSameSession() && !isOthersEnd ? outcome : {error: formerSessionError()}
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
    if (showsError) yield put(triggerError(normalised(error)))
    yield put({type: types.FAILURE, error: normalised(error)})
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
  const {intl}: Contextual = yield select()
  const {params, ...rest} = optionsOf(options)
  try {
    const {response}: {response?: ReplyEnvelope} = yield call(
      fetchCMSApi,
      method,
      path,
      {...rest, params: {...params, locale: intl.locale}},
      undefined,
      intl.locale,
      intl.country,
    )
    if (!types) return {response}
    yield put({type: types.SUCCESS, result: response?.result, data: response?.data})
    return undefined
  } catch (failure) {
    const error = isOutcome(failure) ? failure.error : {message: String(failure)}
    if (types) yield put({type: types.FAILURE, error})
    return {error: normalised(error), isNetworkIssue: isNetworkIssue(error)}
  }
}
