import type {SagaIterator} from 'redux-saga'
import {all, call, delay, put, race, select, take, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  BUY_CREDIT,
  BugReporter,
  CHECK_LAST_IAP_TRANS,
  checkLastIAPTransaction,
  fetchManually,
  formerSessionError,
  getUser,
  guard,
  isOfFormerSession,
  isUnanswered,
  navigationService,
  requestAppEvent,
  RESTORE_IAP_PURCHASE,
  SIGNOUT,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
} from '@/core'
import type {Action, buyCredit, ErrorRecord, Outcome, restorIAPurchase, SignedInUser} from '@/core'
import {storage} from '@/platform/storage'
import {storePurchase} from '@/platform/store-purchase'
import {FETCH_REMAINING_CREDIT} from '../balance/actions'
import {refreshBalance} from '../balance/saga'
import {selectCredits} from '../balance/slice'
import {logPurchase, showNewBalance, tellSuccess} from './purchases'
import type {PaymentResult} from './requests'
import {getCheckLastIAPCount} from './slice'

const RECEIPT_REFUSED = '00049'
const MOST_SUBMISSIONS = 10
const RETRY_MS = 300_000
const CHECK_LAST_IAP_TRANS_RETRY = 'CHECK_LAST_IAP_TRANS_RETRY'
/** Whose sale the phone's receipt still holds. */
const BUYER_KEY = 'storePurchaseBuyer'

export const receiptBody = (appleReceipt: string) => ({paymentMethod: 'APPLE', appleReceipt})

const resultIn = ({response}: Outcome) => (response?.data ?? {}) as Partial<PaymentResult>

/**
 * The credits that each pro had before a receipt whose answer got lost. The back end calls such a receipt an old one from
 * then on; only the balance tells whether it brought its credits now.
 */
const creditsBefore = new Map<string | undefined, number>()

function* presentUser(): SagaIterator<string> {
  const user: SignedInUser = yield select(getUser)
  return user.userId ?? ''
}

/** The receipt is the phone's: whoever is signed in when it is sent gets the credits, also of what somebody else has paid. */
function* holdsOthersSale(): SagaIterator<boolean> {
  const buyer: string | null = yield call(() => storage.get(BUYER_KEY).catch(() => null))
  return Boolean(buyer) && buyer !== (yield call(presentUser))
}

/** Each sale is credited once, however often its receipt is sent. */
function* submit(data: ReturnType<typeof buyCredit>['data'], isJustSold = false): SagaIterator<Outcome> {
  const {userId}: SignedInUser = yield select(getUser)
  // What was sold a moment ago is new for sure, whatever there was before.
  const credits: number | undefined = isJustSold ? -Infinity : yield select(selectCredits)
  const outcome: Outcome = yield call(fetchManually, 'post', '/api/payment/pay/', {data})
  const {status, newAppleReceipt} = resultIn(outcome)
  // The pro hears of these credits now.
  if (newAppleReceipt === true || (isJustSold && status === 'SUCCESS')) creditsBefore.delete(userId)
  else if (isUnanswered(outcome.error) && credits !== undefined && !creditsBefore.has(userId)) creditsBefore.set(userId, credits)
  return outcome
}

/** Whether a receipt brought credits though nobody heard of it; undefined while that cannot be known. */
function* hasBroughtCredits(): SagaIterator<boolean | undefined> {
  const {userId}: SignedInUser = yield select(getUser)
  const before = creditsBefore.get(userId)
  if (before === undefined) return false
  yield call(refreshBalance)
  const {type}: Action = yield take([FETCH_REMAINING_CREDIT.SUCCESS, FETCH_REMAINING_CREDIT.FAILURE])
  if (type === FETCH_REMAINING_CREDIT.FAILURE) return undefined
  creditsBefore.delete(userId)
  const credits: number | undefined = yield select(selectCredits)
  return credits !== undefined && credits > before
}

/** The store keeps a sale until it hears that the credits have come. Should it not hear, the same receipt comes again. */
function* closeSales(receipt = ''): SagaIterator<void> {
  try {
    yield call(storePurchase.finish, receipt)
    yield call(storage.remove, BUYER_KEY)
  } catch (error) {
    BugReporter.logError(error)
  }
}

const ATTEMPTS = 3
const ATTEMPT_REST_MS = 2000

/** A line that breaks for a moment must not look like a purchase gone wrong. */
function* submitPatiently(data: ReturnType<typeof buyCredit>['data'], isJustSold: boolean): SagaIterator<Outcome> {
  const buyer: string = yield call(presentUser)
  storage.set(BUYER_KEY, buyer).catch(BugReporter.logError)
  for (let attempt = 1; ; attempt++) {
    const outcome: Outcome = yield call(submit, data, isJustSold)
    if (attempt === ATTEMPTS || isOfFormerSession(outcome.error) || !isUnanswered(outcome.error)) return outcome
    yield delay(ATTEMPT_REST_MS)
    if ((yield call(presentUser)) !== buyer) return {error: formerSessionError()}
  }
}

export function* buyByReceipt({data, storeError}: ReturnType<typeof buyCredit>): SagaIterator<void> {
  yield put(triggerLoading())
  const outcome: Outcome = yield call(submitPatiently, data, !storeError)
  yield put(triggerLoadingComplete())
  if (isOfFormerSession(outcome.error)) {
    yield put({type: BUY_CREDIT.FAILURE})
    return
  }
  const result = resultIn(outcome)
  const isCredited = !outcome.error && result.status === 'SUCCESS'
  if (isCredited) yield call(closeSales, data.appleReceipt)
  if (isCredited && !(storeError && result.newAppleReceipt !== true)) {
    yield put({type: BUY_CREDIT.SUCCESS, result: outcome.response})
    logPurchase(result as PaymentResult, 'Purchase')
    yield showNewBalance()
    yield call(navigationService.leave, 'BuyCredit')
    yield call(tellSuccess)
    return
  }

  yield call(navigationService.leave, 'BuyCredit')
  yield put({type: BUY_CREDIT.FAILURE})
  yield put(triggerError(failureIn(outcome, result, storeError)))
  const event = outcome.error ? 'PE' : isCredited || result.status === 'FAIL' ? undefined : 'PE_NO_REASON'
  if (event) yield put(requestAppEvent(event, {event: 'Buy Credit Failure'}, true))
}

function failureIn({error}: Outcome, {status, failReason}: Partial<PaymentResult>, storeError?: ErrorRecord) {
  if (error) return error
  if (status === 'FAIL') return {errorMessage: failReason}
  return status === 'SUCCESS' ? storeError : undefined
}

/** The receipt that the phone keeps, or why there is none. */
export async function getTransactionId(): Promise<{response: string} | {error: unknown}> {
  try {
    const receipt = await storePurchase.receipt()
    return receipt ? {response: receipt} : {error: 'No receipt'}
  } catch (error) {
    return {error}
  }
}

/** Credits that were paid but never arrived: the app was closed, or the line failed. */
export function* checkLastReceipt(): SagaIterator<void> {
  const kept: Awaited<ReturnType<typeof getTransactionId>> = yield call(getTransactionId)
  yield put(requestAppEvent('PRECEIPT', JSON.stringify(kept), true))
  if (!('response' in kept) || (yield call(holdsOthersSale))) {
    yield put({type: CHECK_LAST_IAP_TRANS.SUCCESS, result: {data: {newAppleReceipt: false}}})
    return
  }
  UniversalTracker.logEvent('Credit', 'IOS-Restore-ItemList-submit')
  const outcome: Outcome = yield call(submit, receiptBody(kept.response))
  if (outcome.error) {
    const submissions: number = yield select(getCheckLastIAPCount)
    const isOver =
      outcome.error.errorCode === RECEIPT_REFUSED || submissions >= MOST_SUBMISSIONS || isOfFormerSession(outcome.error)
    yield put({type: isOver ? CHECK_LAST_IAP_TRANS.FAILURE : CHECK_LAST_IAP_TRANS_RETRY})
    return
  }
  yield call(closeSales, kept.response)
  yield put({type: CHECK_LAST_IAP_TRANS.SUCCESS, result: outcome.response})
  const result = resultIn(outcome)
  if (result.newAppleReceipt !== true) return
  yield showNewBalance()
  logPurchase(result as PaymentResult, 'Purchase-Retry-ItemList')
}

/** Only for the pro who paid: whoever signs in meanwhile must not get the credits. */
export function* checkAgainLater(): SagaIterator<void> {
  const buyer: string = yield call(presentUser)
  const {hasLeft} = yield race({wait: delay(RETRY_MS), hasLeft: take(SIGNOUT.REQUEST)})
  if (hasLeft) return
  const present: string = yield call(presentUser)
  if (present === buyer) yield put(checkLastIAPTransaction())
  // The session has ended, and nobody else's has begun: the same pro may come back and ask again.
  else if (!present) yield put({type: CHECK_LAST_IAP_TRANS.FAILURE})
}

export function* restorePurchase({data}: ReturnType<typeof restorIAPurchase>): SagaIterator<void> {
  if (yield call(holdsOthersSale)) {
    yield put({type: RESTORE_IAP_PURCHASE.SUCCESS, result: {data: {newAppleReceipt: false}}})
    return
  }
  const outcome: Outcome = yield call(submit, data)
  if (outcome.error) {
    yield put({type: RESTORE_IAP_PURCHASE.FAILURE})
    return
  }
  yield call(closeSales, data.appleReceipt)
  const result = resultIn(outcome)
  const isNew = result.newAppleReceipt === true
  const isRestored: boolean | undefined = isNew || (yield call(hasBroughtCredits))
  if (isRestored === undefined) {
    yield put({type: RESTORE_IAP_PURCHASE.FAILURE})
    return
  }
  yield put({type: RESTORE_IAP_PURCHASE.SUCCESS, result: {...outcome.response, data: {...result, newAppleReceipt: isRestored}}})
  // Also for an old receipt: an earlier try may have brought the credits, though its answer got lost.
  yield showNewBalance()
  if (isNew) logPurchase(result as PaymentResult, 'Purchase-Retry-Button')
  else UniversalTracker.logEvent('Credit', 'IOS-Restore-Button-not-new-receipt')
}

/** Credits that the phone's own store sold. */
export function* storeSaga(): SagaIterator<void> {
  yield all([
    takeLeading(BUY_CREDIT.REQUEST, guard(buyByReceipt)),
    takeLeading(CHECK_LAST_IAP_TRANS.REQUEST, guard(checkLastReceipt)),
    takeLatest(CHECK_LAST_IAP_TRANS_RETRY, guard(checkAgainLater)),
    takeLatest(RESTORE_IAP_PURCHASE.REQUEST, guard(restorePurchase)),
  ])
}
