import type {SagaIterator} from 'redux-saga'
import {call, put, race, select, take} from 'redux-saga/effects'
import {triggerError} from '../actions/modalError'
import type {ErrorRecord, RequestTypes} from '../actions/requestTypes'
import {APP_LOADING, triggerLoadingComplete} from '../shell/actions'
import {SIGNOUT} from '../session/actions'
import type {SignedInUser} from '../session/actions'
import {previousSessionError, captureSession, endedSession} from '../session/owner'
import {fetchApi, fetchCMSApi} from './client'
import type {Method, Outcome, RequestOptions} from './client'
import {failureOf, isSessionOver} from './failures'

export type {Method, Outcome}

/** `nftoken` is used only while the store holds no token. */
export type SagaRequestOptions = RequestOptions & {nftoken?: string}

/** What a request needs from the store. */
interface SessionAndLocale {
  auth: {user: SignedInUser}
  intl: {locale: string; country: string}
}

/** Signs out if the back end says that the session has ended. The open screen stays. */
function* endSession(error: ErrorRecord): SagaIterator<void> {
  const {
    auth: {user},
  }: SessionAndLocale = yield select()
  // A reply to a request without a session says nothing about the stored one.
  if (isSessionOver(error) && user.nftoken) yield call(endedSession.report, user.nftoken, error)
}

const outcomeOf = (failure: unknown, locale: string): Outcome =>
  typeof failure === 'object' && failure !== null && 'error' in failure
    ? (failure as Outcome)
    : {error: failureOf(failure, locale)}

/** Returns the outcome and dispatches nothing: the calling saga deals with success and failure itself. */
export function* fetchManually(method: Method, path: string, options: SagaRequestOptions = {}): SagaIterator<Outcome> {
  const {
    auth,
    intl: {locale, country},
  }: SessionAndLocale = yield select()
  const isSameSession = captureSession()
  const token = auth.user.nftoken
  const request = call(fetchApi, method, path, options, token || options.nftoken, locale, country)
  let outcome: Outcome | undefined
  try {
    // Signing out ends the wait. Otherwise a `takeLeading` saga would ignore the next user's requests until the reply.
    const {reply}: {reply?: Outcome} = token
      ? yield race({reply: request, signOut: take(SIGNOUT.REQUEST)})
      : {reply: yield request}
    outcome = reply
  } catch (failure) {
    outcome = outcomeOf(failure, locale)
  }
  const {
    auth: {user},
  }: SessionAndLocale = yield select()
  // A reply that the session has ended only matters if the token is still the current one.
  const hasOtherSessionEnded = isSessionOver(outcome?.error) && user.nftoken !== token
  return outcome && isSameSession() && !hasOtherSessionEnded ? outcome : {error: previousSessionError()}
}

function* fetchWithLoading(
  method: Method,
  path: string,
  options: SagaRequestOptions,
  isLoading?: boolean,
  noAnimation?: boolean,
): SagaIterator<Outcome> {
  if (isLoading) yield put({type: APP_LOADING, noAnimation})
  const outcome: Outcome = yield call(fetchManually, method, path, options)
  if (isLoading) yield put(triggerLoadingComplete())
  if (outcome.error) yield call(endSession, outcome.error)
  return outcome
}

/** Dispatches SUCCESS, or dispatches FAILURE and opens the error dialog. */
export function* fetchSimple(
  types: RequestTypes,
  method: Method,
  path: string,
  options: SagaRequestOptions = {},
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

/** With `types` it works like `fetchSimple`. Without them it returns the outcome and handles only an ended session. */
export function* sagaFetch(
  method: Method,
  path: string,
  options: SagaRequestOptions = {},
  types?: RequestTypes,
  isLoading?: boolean,
  noAnimation?: boolean,
): SagaIterator<Outcome | undefined> {
  if (!types) return yield call(fetchWithLoading, method, path, options, isLoading, noAnimation)
  yield call(fetchSimple, types, method, path, options, isLoading, noAnimation)
  return undefined
}

/** Dispatches SUCCESS, or FAILURE with the error. The error dialog opens only with `showsError`. */
export function* fetchEntity(
  types: RequestTypes,
  method: Method,
  path: string,
  options: SagaRequestOptions = {},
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

/** Sends a request to the content service, which has no sessions. */
export function* fetchCMS(
  types: RequestTypes | undefined,
  method: Method,
  path: string,
  options: SagaRequestOptions = {},
): SagaIterator<Outcome | undefined> {
  const {
    intl: {locale, country},
  }: SessionAndLocale = yield select()
  const optionsWithLocale: RequestOptions = {...options, params: {...options.params, locale}}
  let outcome: Outcome
  try {
    outcome = yield call(fetchCMSApi, method, path, optionsWithLocale, undefined, locale, country)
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
