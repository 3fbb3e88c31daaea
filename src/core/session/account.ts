import type {SagaIterator} from 'redux-saga'
import {call, select} from 'redux-saga/effects'
import {failureOf, isUnanswered} from '../requests/failures'
import {fetchManually} from '../requests/helpers'
import type {Outcome, WorkerOptions} from '../requests/helpers'
import type {SignedInUser} from './actions'

type Account = Outcome<SignedInUser>

/** Asks for somebody's account. A yes without one, such as an empty reply, is no answer: nobody is signed in by it. */
export function* fetchAccount(path: string, options?: WorkerOptions): SagaIterator<Account> {
  const outcome: Account = yield call(fetchManually, 'post', path, options)
  if (outcome.error || outcome.response?.data?.userId) return outcome
  const locale: string = yield select((state: {intl: {locale: string}}) => state.intl.locale)
  return {error: failureOf(undefined, locale)}
}

export interface Question {
  path: string
  data: unknown
}

/** The last new account got no answer: it may be there all the same. */
let mayExist = false

/** Opens an account once. Where the answer got lost, what was typed signs in to it: a second try would be refused. */
export function* createAccount(creation: Question, signIn: Question): SagaIterator<Account> {
  const ask = ({path, data}: Question) => call(fetchAccount, path, {data})
  if (mayExist) {
    const found: Account = yield ask(signIn)
    mayExist = isUnanswered(found.error)
    if (mayExist || !found.error) return found
  }
  const created: Account = yield ask(creation)
  if (!isUnanswered(created.error)) return created
  const found: Account = yield ask(signIn)
  mayExist = isUnanswered(found.error)
  return found.error ? created : found
}
