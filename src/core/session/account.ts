import type {SagaIterator} from 'redux-saga'
import {call, select} from 'redux-saga/effects'
import {failureOf, isUnanswered} from '../requests/failures'
import {fetchManually} from '../requests/helpers'
import type {Outcome, SagaRequestOptions} from '../requests/helpers'
import type {SignedInUser} from './actions'

type Account = Outcome<SignedInUser>

/** Fetches an account. A successful reply without one, such as an empty body, counts as no reply. */
export function* fetchAccount(path: string, options?: SagaRequestOptions): SagaIterator<Account> {
  const outcome: Account = yield call(fetchManually, 'post', path, options)
  if (outcome.error || outcome.response?.data?.userId) return outcome
  const locale: string = yield select((state: {intl: {locale: string}}) => state.intl.locale)
  return {error: failureOf(undefined, locale)}
}

export interface AccountRequest {
  path: string
  data: unknown
}

/** True while it is unknown whether the last registration has created its account. */
let mayExist = false

/** Registers an account. If the reply is lost, signs in with the same values: registering again would be refused. */
export function* createAccount(creation: AccountRequest, signIn: AccountRequest): SagaIterator<Account> {
  const send = ({path, data}: AccountRequest) => call(fetchAccount, path, {data})
  if (mayExist) {
    const found: Account = yield send(signIn)
    mayExist = isUnanswered(found.error)
    if (mayExist || !found.error) return found
  }
  const created: Account = yield send(creation)
  if (!isUnanswered(created.error)) return created
  const found: Account = yield send(signIn)
  mayExist = isUnanswered(found.error)
  return found.error ? created : found
}
