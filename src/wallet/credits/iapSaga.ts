import type {SagaIterator, Task} from 'redux-saga'
import {all, call, cancel, delay, fork, put, race, select, take, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  BUY_CREDIT,
  BugReporter,
  CHECK_LAST_IAP_TRANS,
  checkLastIAPTransaction,
  fetchManually,
  previousSessionError,
  getUser,
  guard,
  INITIALIZE_EVENT_POLLING,
  isFromPreviousSession,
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
import type {buyCredit, ErrorRecord, Outcome, restorIAPurchase, SignedInUser} from '@/core'
import {storePurchase} from '@/platform/store-purchase'
import {logPurchase, showNewBalance, showSuccess} from './purchases'
import type {PaymentResult} from './requests'
import {CHECK_LAST_IAP_TRANS_RETRY, getCheckLastIAPCount, getIsPurchasing, SET_IAP_SALE} from './slice'
import type {OpenSale} from './slice'
import {
  forgetBuyer,
  getTransactionId,
  hasOpenSale,
  isOthersSale,
  readBuyer,
  receiptBody,
  rememberBuyer,
  purchaseInProgress,
} from './iapSales'
import {creditsArrived, creditsRestored, creditsPendingError, saleRefusedError} from './texts'

const RECEIPT_REFUSED = '00049'
/** The automatic check gives up after this many attempts. */
const MAX_CHECKS = 10
const CHECK_INTERVAL_MS = 300_000

const putSale = (sale: OpenSale, reason?: string) => put({type: SET_IAP_SALE, sale, reason})

function* currentUserId(): SagaIterator<string> {
  const user: SignedInUser = yield select(getUser)
  return user.userId ?? ''
}

/** Whether another user paid for the open sale on this phone. */
function* hasOthersSale(): SagaIterator<boolean> {
  return yield call(isOthersSale, yield call(currentUserId))
}

/** Closes the sales of a receipt. Until then the store keeps them open, and the receipt is sent again. */
function* closeSales(receipt = ''): SagaIterator<void> {
  try {
    yield call(storePurchase.finish, receipt)
    yield call(forgetBuyer)
  } catch (error) {
    BugReporter.logError(error)
  }
}

interface Submission {
  error?: ErrorRecord
  response?: Outcome['response']
  result: Partial<PaymentResult>
  saleStatus: 'credited' | 'refused' | 'open'
  /** Why the receipt was refused. */
  reason?: string
  /** The pro does not know of these credits yet. */
  isNew: boolean
}

/** Anything but a clear success or refusal leaves the outcome open. */
function saleStatusOf({error}: Outcome, {status, newAppleReceipt}: Partial<PaymentResult>): Submission['saleStatus'] {
  if (error) return error.errorCode === RECEIPT_REFUSED ? 'refused' : 'open'
  if (status === 'FAIL') return 'refused'
  return status === 'SUCCESS' || (!status && newAppleReceipt !== undefined) ? 'credited' : 'open'
}

/** Sends a receipt. It can be repeated, as each sale is credited only once. `isPaid`: the store has taken the money. */
function* submit(data: ReturnType<typeof buyCredit>['data'], isPaid: boolean): SagaIterator<Submission> {
  const outcome: Outcome = yield call(fetchManually, 'post', '/api/payment/pay/', {data})
  const result = (outcome.response?.data ?? {}) as Partial<PaymentResult>
  const saleStatus = saleStatusOf(outcome, result)
  const reason = outcome.error?.errorMessage ?? result.failReason
  if (!isFromPreviousSession(outcome.error)) {
    if (saleStatus === 'credited') yield call(closeSales, data.appleReceipt)
    // While an old receipt was being sent, something new may have been bought.
    const isOpen: boolean = isPaid ? saleStatus !== 'credited' : yield call(hasOpenSale)
    if (!isOpen) yield putSale('none')
    else yield isPaid && saleStatus === 'refused' ? putSale('refused', reason) : putSale('own')
  }
  // If an earlier reply was lost, the back end calls the receipt old, although the pro does not know of its credits.
  return {
    ...outcome,
    result,
    saleStatus,
    reason,
    isNew: saleStatus === 'credited' && (isPaid || result.newAppleReceipt === true),
  }
}

const MAX_ATTEMPTS = 3
const ATTEMPT_DELAY_MS = 2000

/** Retries after a lost connection, so that a short interruption does not look like a failed purchase. */
function* submitWithRetries(data: ReturnType<typeof buyCredit>['data'], isPaid: boolean): SagaIterator<Submission> {
  const buyer: string = yield call(currentUserId)
  void rememberBuyer(buyer)
  for (let attempt = 1; ; attempt++) {
    const submission: Submission = yield call(submit, data, isPaid)
    const {error} = submission
    if (attempt === MAX_ATTEMPTS || isFromPreviousSession(error) || !isUnanswered(error)) return submission
    yield delay(ATTEMPT_DELAY_MS)
    if ((yield call(currentUserId)) !== buyer) return {...submission, error: previousSessionError()}
  }
}

/** After this long the loading overlay closes, and the screen says that the credits will be added automatically. */
const MAX_OVERLAY_MS = 8000

function* limitOverlay(): SagaIterator<void> {
  yield delay(MAX_OVERLAY_MS)
  yield putSale((yield call(hasOthersSale)) ? 'others' : 'own')
  yield put(triggerLoadingComplete())
}

export function* buyByReceipt({data, storeError}: ReturnType<typeof buyCredit>): SagaIterator<void> {
  yield put(triggerLoading())
  const isPaid: boolean = !storeError || (yield call(hasOpenSale))
  const overlayLimit: Task | undefined = isPaid ? yield fork(limitOverlay) : undefined
  const {error, response, result, saleStatus, reason, isNew}: Submission = yield call(submitWithRetries, data, isPaid)
  // If `limitOverlay` has removed our loading overlay, one that is open now belongs to something else.
  if (!overlayLimit || overlayLimit.isRunning()) yield put(triggerLoadingComplete())
  if (overlayLimit) yield cancel(overlayLimit)
  if (isFromPreviousSession(error)) {
    yield put({type: BUY_CREDIT.FAILURE})
    return
  }
  if (isNew) {
    yield put({type: BUY_CREDIT.SUCCESS, result: response})
    logPurchase(result as PaymentResult, 'Purchase')
    yield showNewBalance()
    yield call(navigationService.closeIfShown, 'BuyCredit')
    yield call(showSuccess)
    return
  }

  yield call(navigationService.closeIfShown, 'BuyCredit')
  yield put({type: BUY_CREDIT.FAILURE})
  if (!isPaid) yield put(triggerError(storeError))
  else if (saleStatus === 'refused') yield put(triggerError(saleRefusedError(reason)))
  else {
    yield put(triggerError(creditsPendingError(isUnanswered(error) ? undefined : error?.errorMessage)))
    yield put({type: CHECK_LAST_IAP_TRANS_RETRY})
  }
  const event = error ? 'PE' : saleStatus === 'open' ? 'PE_NO_REASON' : undefined
  if (event) yield put(requestAppEvent(event, {event: 'Buy Credit Failure'}, true))
}

/**
 * Gives up a sale whose receipt was refused, as it blocks all further purchases. The pro has read that only customer
 * service can help with it. The sale is closed only if the back end refuses its receipt once more.
 */
export const giveUpRefusedSale = () => ({...checkLastIAPTransaction(), isGivingUp: true})

/** Sends the phone's receipt for credits that were paid but never arrived, for example because the app was closed. */
export function* checkLastReceipt({
  isBackground,
  isGivingUp,
}: ReturnType<typeof checkLastIAPTransaction> & {isGivingUp?: boolean}): SagaIterator<void> {
  // A running purchase sends the same receipt. Without this wait, its success would be reported twice.
  if (yield select(getIsPurchasing)) yield take([BUY_CREDIT.SUCCESS, BUY_CREDIT.FAILURE])
  const isOthers: boolean = yield call(hasOthersSale)
  const isPaid: boolean = yield call(hasOpenSale)
  if (isPaid && !isOthers) yield call(rememberBuyer, yield call(currentUserId))
  yield putSale(!isPaid ? 'none' : isOthers ? 'others' : 'own')
  const receiptResult: Awaited<ReturnType<typeof getTransactionId>> = yield call(getTransactionId, !isBackground)
  yield put(requestAppEvent('PRECEIPT', JSON.stringify(receiptResult), true))
  const receipt = 'response' in receiptResult ? receiptResult.response : undefined
  if (isOthers || (!receipt && !isPaid)) {
    yield put({type: CHECK_LAST_IAP_TRANS.SUCCESS, result: {data: {newAppleReceipt: false}}})
    return
  }
  if (receipt) UniversalTracker.logEvent('Credit', 'IOS-Restore-ItemList-submit')
  // The phone may not have the receipt of a paid sale yet.
  const {error, result, saleStatus, isNew}: Submission = receipt
    ? yield call(submit, receiptBody(receipt), isPaid)
    : {result: {}, saleStatus: 'open', isNew: false}
  if (isGivingUp && saleStatus === 'refused') {
    yield call(closeSales, receipt)
    yield putSale('none')
  } else if (isGivingUp && saleStatus === 'open') yield put(triggerError(error ?? creditsPendingError()))
  if (saleStatus !== 'credited') {
    const checks: number = yield select(getCheckLastIAPCount)
    const isOver = saleStatus === 'refused' || checks >= MAX_CHECKS || isFromPreviousSession(error)
    yield put({type: isOver ? CHECK_LAST_IAP_TRANS.FAILURE : CHECK_LAST_IAP_TRANS_RETRY})
    return
  }
  yield put({type: CHECK_LAST_IAP_TRANS.SUCCESS, result: {data: {...result, newAppleReceipt: isNew}}})
  if (!isNew) return
  yield showNewBalance()
  yield put(triggerError(navigationService.isShown('BuyCredit') ? creditsRestored : creditsArrived))
  logPurchase(result as PaymentResult, 'Purchase-Retry-ItemList')
}

/** Starts the next check after a while, but only for the pro who paid: nobody else must get the credits. */
export function* checkAgainLater(): SagaIterator<void> {
  const buyer: string = yield call(currentUserId)
  const {isOver} = yield race({
    wait: delay(CHECK_INTERVAL_MS),
    isOver: take([SIGNOUT.REQUEST, CHECK_LAST_IAP_TRANS.REQUEST]),
  })
  if (isOver) return
  const userId: string = yield call(currentUserId)
  if (userId === buyer) yield put(checkLastIAPTransaction(true))
  // Nobody is signed in now. Ends the check, so that the pro can start a new one after signing in again.
  else if (!userId) yield put({type: CHECK_LAST_IAP_TRANS.FAILURE})
}

/**
 * Checks for credits that the pro has paid for but not received. Runs after signing in, at each start, and when the app
 * returns to the foreground or is back online.
 */
export function* checkMissingCredits(): SagaIterator<void> {
  if (purchaseInProgress.current) return
  const buyer: string | null = yield call(readBuyer)
  if (buyer && buyer === (yield call(currentUserId))) yield put(checkLastIAPTransaction(true))
}

export function* restorePurchase({data}: ReturnType<typeof restorIAPurchase>): SagaIterator<void> {
  if (yield call(hasOthersSale)) {
    yield put({type: RESTORE_IAP_PURCHASE.SUCCESS, result: {data: {newAppleReceipt: false}}})
    return
  }
  const {result, saleStatus, isNew}: Submission = yield call(submit, data, yield call(hasOpenSale))
  if (saleStatus !== 'credited') {
    yield put({type: RESTORE_IAP_PURCHASE.FAILURE})
    return
  }
  yield put({type: RESTORE_IAP_PURCHASE.SUCCESS, result: {data: {...result, newAppleReceipt: isNew}}})
  if (isNew) {
    yield showNewBalance()
    logPurchase(result as PaymentResult, 'Purchase-Retry-Button')
  } else UniversalTracker.logEvent('Credit', 'IOS-Restore-Button-not-new-receipt')
}

/** Purchases of credits in the App Store. */
export function* iapSaga(): SagaIterator<void> {
  yield all([
    takeLeading(BUY_CREDIT.REQUEST, guard(buyByReceipt)),
    takeLeading(CHECK_LAST_IAP_TRANS.REQUEST, guard(checkLastReceipt)),
    takeLatest(CHECK_LAST_IAP_TRANS_RETRY, guard(checkAgainLater)),
    takeLatest(INITIALIZE_EVENT_POLLING, guard(checkMissingCredits)),
    takeLatest(RESTORE_IAP_PURCHASE.REQUEST, guard(restorePurchase)),
  ])
}
