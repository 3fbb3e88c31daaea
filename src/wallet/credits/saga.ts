import type {SagaIterator} from 'redux-saga'
import {all, call, put, takeLeading} from 'redux-saga/effects'
import {
  ADD_PAYMENT_CARD,
  CREATE_BUY_CREDIT_BILL,
  DELETE_PAYMENT_CARD,
  FETCH_ALL_PRICE_ITEMS,
  FETCH_PAYMENT_HISTORY,
  FETCH_PAYMENT_SETTINGS,
  fetchAllPriceItems,
  fetchEntity,
  fetchPaymentSettings,
  fetchSimple,
  guard,
  HANDLE_BUY_CREDIT_SUCCESS,
  isUnanswered,
  navigationService,
  navReset,
  sagaFetch,
  triggerError,
} from '@/core'
import type {
  addNewPaymentCard,
  createBuyCreditBill,
  deletePaymentCard,
  fetchPaymentHistory,
  handleBuyCreditSuccess,
  Outcome,
} from '@/core'
import {logPurchase, showNewBalance, showSuccess} from './purchases'
import {iapSaga} from './iapSaga'
import {cardNotAdded, creditsArrived} from './texts'

/** With a promo code, an error is shown next to the code's field; without one, in a dialog. */
function* fetchItems({params}: ReturnType<typeof fetchAllPriceItems>): SagaIterator<void> {
  const {coupon} = params
  const {response, error}: Outcome = yield call(sagaFetch, 'get', '/api/items', {params})
  if (!error) {
    yield put({type: FETCH_ALL_PRICE_ITEMS.SUCCESS, result: response, coupon})
    return
  }
  yield put({type: FETCH_ALL_PRICE_ITEMS.FAILURE, error, coupon})
  if (!coupon) yield put(triggerError(error))
}

function* createBill({data}: ReturnType<typeof createBuyCreditBill>): SagaIterator<void> {
  const {response, error}: Outcome = yield call(sagaFetch, 'post', '/api/bill', {data}, undefined, true)
  // A bill without an id can't be paid.
  if ((response?.data as {billId?: string} | undefined)?.billId) {
    yield put({type: CREATE_BUY_CREDIT_BILL.SUCCESS, result: response})
    return
  }
  yield put({type: CREATE_BUY_CREDIT_BILL.FAILURE})
  yield put(triggerError(error ?? {}))
  // The promo code may have expired: without new prices, the pro would be refused again at each press.
  if (data.coupon && error && !isUnanswered(error)) yield put(fetchAllPriceItems(data.coupon))
}

/** A bill for credits was paid. If it is still in front, the open screens are replaced: nobody can go back to it. */
export function* finishPurchase({data, isElsewhere}: ReturnType<typeof handleBuyCreditSuccess>): SagaIterator<void> {
  logPurchase(data, 'Purchase')
  if (!isElsewhere) yield call(navReset, {index: 1, routes: [{name: 'Supplier'}, {name: 'BuyCredit'}]})
  yield showNewBalance()
  // A plain "success" could be mistaken for that of another bill, which may be on screen.
  if (isElsewhere) yield put(triggerError(creditsArrived))
  else yield call(showSuccess)
}

/** Fails without an error dialog, as the pro did not ask for the settings. */
function* fetchSettings(): SagaIterator<void> {
  yield call(fetchEntity, FETCH_PAYMENT_SETTINGS, 'get', '/api/payment/setting')
}

function* fetchHistory({params}: ReturnType<typeof fetchPaymentHistory>): SagaIterator<void> {
  yield call(fetchSimple, FETCH_PAYMENT_HISTORY, 'get', '/api/payment/history', {params})
}

function* deleteCard({data}: ReturnType<typeof deletePaymentCard>): SagaIterator<void> {
  const {response, error}: Outcome = yield call(sagaFetch, 'post', '/api/payment/paymentcard/delete', {data})
  if (error) {
    yield put({type: DELETE_PAYMENT_CARD.FAILURE})
    yield put(triggerError(error))
    return
  }
  yield put({type: DELETE_PAYMENT_CARD.SUCCESS, result: response})
  yield call(navigationService.closeIfShown, 'CardDetail')
  yield put(fetchPaymentSettings())
}

function* addCard({data}: ReturnType<typeof addNewPaymentCard>): SagaIterator<void> {
  const {response, error}: Outcome = yield call(sagaFetch, 'post', '/api/payment/paymentcard/add', {data})
  if (error) {
    yield put({type: ADD_PAYMENT_CARD.FAILURE})
    yield put(triggerError({...error, errorHead: cardNotAdded}))
    return
  }
  yield put({type: ADD_PAYMENT_CARD.SUCCESS, result: response})
  yield put(fetchPaymentSettings())
}

/** One request of each kind at a time; further ones are ignored until it has ended. */
export function* paymentSaga(): SagaIterator<void> {
  yield all([
    call(iapSaga),
    takeLeading(FETCH_ALL_PRICE_ITEMS.REQUEST, guard(fetchItems)),
    takeLeading(CREATE_BUY_CREDIT_BILL.REQUEST, guard(createBill)),
    takeLeading(HANDLE_BUY_CREDIT_SUCCESS, guard(finishPurchase)),
    takeLeading(FETCH_PAYMENT_SETTINGS.REQUEST, guard(fetchSettings)),
    takeLeading(FETCH_PAYMENT_HISTORY.REQUEST, guard(fetchHistory)),
    takeLeading(DELETE_PAYMENT_CARD.REQUEST, guard(deleteCard)),
    takeLeading(ADD_PAYMENT_CARD.REQUEST, guard(addCard)),
  ])
}
