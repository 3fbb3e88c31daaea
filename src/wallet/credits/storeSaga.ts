import type {SagaIterator, Task} from 'redux-saga'
import {all, call, cancel, delay, fork, put, race, select, take, takeLatest, takeLeading} from 'redux-saga/effects'
import {
  BUY_CREDIT,
  BugReporter,
  CHECK_LAST_IAP_TRANS,
  checkLastIAPTransaction,
  fetchManually,
  formerSessionError,
  getUser,
  guard,
  INITIALIZE_EVENT_POLLING,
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
import type {buyCredit, ErrorRecord, Outcome, restorIAPurchase, SignedInUser} from '@/core'
import {storePurchase} from '@/platform/store-purchase'
import {logPurchase, showNewBalance, tellSuccess} from './purchases'
import type {PaymentResult} from './requests'
import {CHECK_LAST_IAP_TRANS_RETRY, getCheckLastIAPCount, getIsPurchasing, STORE_SALE_TOLD} from './slice'
import type {OpenSale} from './slice'
import {
  forgetBuyer,
  getTransactionId,
  hasOpenSale,
  isOthersSale,
  readBuyer,
  receiptBody,
  rememberBuyer,
  storeVisit,
} from './storeSales'
import {creditsArrived, creditsRestored, paidInAdvance, paidInVain} from './texts'

const RECEIPT_REFUSED = '00049'
const MOST_SUBMISSIONS = 10
const RETRY_MS = 300_000

const tellSale = (sale: OpenSale, reason?: string) => put({type: STORE_SALE_TOLD, sale, reason})

function* presentUser(): SagaIterator<string> {
  const user: SignedInUser = yield select(getUser)
  return user.userId ?? ''
}

function* holdsOthersSale(): SagaIterator<boolean> {
  return yield call(isOthersSale, yield call(presentUser))
}

/** The store keeps a sale until it hears that the credits have come. Should it not hear, the same receipt comes again. */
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
  end: 'credited' | 'refused' | 'open'
  /** Of a refusal. */
  reason?: string
  /** The pro hears of these credits now. */
  isNew: boolean
}

/** What is neither a plain yes nor a plain no leaves the end open. */
function endOf({error}: Outcome, {status, newAppleReceipt}: Partial<PaymentResult>): Submission['end'] {
  if (error) return error.errorCode === RECEIPT_REFUSED ? 'refused' : 'open'
  if (status === 'FAIL') return 'refused'
  return status === 'SUCCESS' || (!status && newAppleReceipt !== undefined) ? 'credited' : 'open'
}

/** Each sale is credited once, however often its receipt is sent. `isPaid`: the store has taken money for it. */
function* submit(data: ReturnType<typeof buyCredit>['data'], isPaid: boolean): SagaIterator<Submission> {
  const outcome: Outcome = yield call(fetchManually, 'post', '/api/payment/pay/', {data})
  const result = (outcome.response?.data ?? {}) as Partial<PaymentResult>
  const end = endOf(outcome, result)
  const reason = outcome.error?.errorMessage ?? result.failReason
  if (!isOfFormerSession(outcome.error)) {
    if (end === 'credited') yield call(closeSales, data.appleReceipt)
    // While an old receipt was out, something new may have been bought.
    const isOpen: boolean = isPaid ? end !== 'credited' : yield call(hasOpenSale)
    if (!isOpen) yield tellSale('none')
    else yield isPaid && end === 'refused' ? tellSale('refused', reason) : tellSale('own')
  }
  // After a lost answer the back end calls the receipt an old one, though nobody has heard of its credits.
  return {...outcome, result, end, reason, isNew: end === 'credited' && (isPaid || result.newAppleReceipt === true)}
}

const ATTEMPTS = 3
const ATTEMPT_REST_MS = 2000

/** A line that breaks for a moment must not look like a purchase gone wrong. */
function* submitPatiently(data: ReturnType<typeof buyCredit>['data'], isPaid: boolean): SagaIterator<Submission> {
  const buyer: string = yield call(presentUser)
  void rememberBuyer(buyer)
  for (let attempt = 1; ; attempt++) {
    const submission: Submission = yield call(submit, data, isPaid)
    const {error} = submission
    if (attempt === ATTEMPTS || isOfFormerSession(error) || !isUnanswered(error)) return submission
    yield delay(ATTEMPT_REST_MS)
    if ((yield call(presentUser)) !== buyer) return {...submission, error: formerSessionError()}
  }
}

/** Longer than this nobody is kept from the rest of the app: the page says that the credits come by themselves. */
const COVERED_MS = 8000

function* uncoverInTime(): SagaIterator<void> {
  yield delay(COVERED_MS)
  yield tellSale((yield call(holdsOthersSale)) ? 'others' : 'own')
  yield put(triggerLoadingComplete())
}

export function* buyByReceipt({data, storeError}: ReturnType<typeof buyCredit>): SagaIterator<void> {
  yield put(triggerLoading())
  const isPaid: boolean = !storeError || (yield call(hasOpenSale))
  const cover: Task | undefined = isPaid ? yield fork(uncoverInTime) : undefined
  const {error, response, result, end, reason, isNew}: Submission = yield call(submitPatiently, data, isPaid)
  // By now the cover may be that of something else.
  if (!cover || cover.isRunning()) yield put(triggerLoadingComplete())
  if (cover) yield cancel(cover)
  if (isOfFormerSession(error)) {
    yield put({type: BUY_CREDIT.FAILURE})
    return
  }
  if (isNew) {
    yield put({type: BUY_CREDIT.SUCCESS, result: response})
    logPurchase(result as PaymentResult, 'Purchase')
    yield showNewBalance()
    yield call(navigationService.leave, 'BuyCredit')
    yield call(tellSuccess)
    return
  }

  yield call(navigationService.leave, 'BuyCredit')
  yield put({type: BUY_CREDIT.FAILURE})
  if (!isPaid) yield put(triggerError(storeError))
  else if (end === 'refused') yield put(triggerError(paidInVain(reason)))
  else {
    yield put(triggerError(paidInAdvance(isUnanswered(error) ? undefined : error?.errorMessage)))
    yield put({type: CHECK_LAST_IAP_TRANS_RETRY})
  }
  const event = error ? 'PE' : end === 'open' ? 'PE_NO_REASON' : undefined
  if (event) yield put(requestAppEvent(event, {event: 'Buy Credit Failure'}, true))
}

/**
 * A sale whose receipt is refused keeps the phone from buying anything else. The pro, who was told that only people can help
 * with it now, lets it go; but not before the back end has refused it once more.
 */
export const letRefusedSaleGo = () => ({...checkLastIAPTransaction(), isLastTime: true})

/** Credits that were paid but never arrived: the app was closed, or the line failed. */
export function* checkLastReceipt({
  isByItself,
  isLastTime,
}: ReturnType<typeof checkLastIAPTransaction> & {isLastTime?: boolean}): SagaIterator<void> {
  // The purchase itself still asks: two answers would bring the same news twice.
  if (yield select(getIsPurchasing)) yield take([BUY_CREDIT.SUCCESS, BUY_CREDIT.FAILURE])
  const isOthers: boolean = yield call(holdsOthersSale)
  const isPaid: boolean = yield call(hasOpenSale)
  if (isPaid && !isOthers) yield call(rememberBuyer, yield call(presentUser))
  yield tellSale(!isPaid ? 'none' : isOthers ? 'others' : 'own')
  const kept: Awaited<ReturnType<typeof getTransactionId>> = yield call(getTransactionId, !isByItself)
  yield put(requestAppEvent('PRECEIPT', JSON.stringify(kept), true))
  const receipt = 'response' in kept ? kept.response : undefined
  if (isOthers || (!receipt && !isPaid)) {
    yield put({type: CHECK_LAST_IAP_TRANS.SUCCESS, result: {data: {newAppleReceipt: false}}})
    return
  }
  if (receipt) UniversalTracker.logEvent('Credit', 'IOS-Restore-ItemList-submit')
  // The receipt of what was paid may still be on its way to the phone.
  const {error, result, end, isNew}: Submission = receipt
    ? yield call(submit, receiptBody(receipt), isPaid)
    : {result: {}, end: 'open', isNew: false}
  if (isLastTime && end === 'refused') {
    yield call(closeSales, receipt)
    yield tellSale('none')
  } else if (isLastTime && end === 'open') yield put(triggerError(error ?? paidInAdvance()))
  if (end !== 'credited') {
    const submissions: number = yield select(getCheckLastIAPCount)
    const isOver = end === 'refused' || submissions >= MOST_SUBMISSIONS || isOfFormerSession(error)
    yield put({type: isOver ? CHECK_LAST_IAP_TRANS.FAILURE : CHECK_LAST_IAP_TRANS_RETRY})
    return
  }
  yield put({type: CHECK_LAST_IAP_TRANS.SUCCESS, result: {data: {...result, newAppleReceipt: isNew}}})
  if (!isNew) return
  yield showNewBalance()
  yield put(triggerError(navigationService.isShown('BuyCredit') ? creditsRestored : creditsArrived))
  logPurchase(result as PaymentResult, 'Purchase-Retry-ItemList')
}

/** Only for the pro who paid: whoever signs in meanwhile must not get the credits. */
export function* checkAgainLater(): SagaIterator<void> {
  const buyer: string = yield call(presentUser)
  const {isOver} = yield race({wait: delay(RETRY_MS), isOver: take([SIGNOUT.REQUEST, CHECK_LAST_IAP_TRANS.REQUEST])})
  if (isOver) return
  const present: string = yield call(presentUser)
  if (present === buyer) yield put(checkLastIAPTransaction(true))
  // The session has ended, and nobody else's has begun: the same pro may come back and ask again.
  else if (!present) yield put({type: CHECK_LAST_IAP_TRANS.FAILURE})
}

/** Also after the app was closed: what is owed to the pro who is here is asked for as soon as there is a line. */
export function* checkWhatIsOwed(): SagaIterator<void> {
  if (storeVisit.isOpen) return
  const buyer: string | null = yield call(readBuyer)
  if (buyer && buyer === (yield call(presentUser))) yield put(checkLastIAPTransaction(true))
}

export function* restorePurchase({data}: ReturnType<typeof restorIAPurchase>): SagaIterator<void> {
  if (yield call(holdsOthersSale)) {
    yield put({type: RESTORE_IAP_PURCHASE.SUCCESS, result: {data: {newAppleReceipt: false}}})
    return
  }
  const {result, end, isNew}: Submission = yield call(submit, data, yield call(hasOpenSale))
  if (end !== 'credited') {
    yield put({type: RESTORE_IAP_PURCHASE.FAILURE})
    return
  }
  yield put({type: RESTORE_IAP_PURCHASE.SUCCESS, result: {data: {...result, newAppleReceipt: isNew}}})
  if (isNew) {
    yield showNewBalance()
    logPurchase(result as PaymentResult, 'Purchase-Retry-Button')
  } else UniversalTracker.logEvent('Credit', 'IOS-Restore-Button-not-new-receipt')
}

/** Credits that the phone's own store sold. */
export function* storeSaga(): SagaIterator<void> {
  yield all([
    takeLeading(BUY_CREDIT.REQUEST, guard(buyByReceipt)),
    takeLeading(CHECK_LAST_IAP_TRANS.REQUEST, guard(checkLastReceipt)),
    takeLatest(CHECK_LAST_IAP_TRANS_RETRY, guard(checkAgainLater)),
    takeLatest(INITIALIZE_EVENT_POLLING, guard(checkWhatIsOwed)),
    takeLatest(RESTORE_IAP_PURCHASE.REQUEST, guard(restorePurchase)),
  ])
}
