import type {SagaIterator} from 'redux-saga'
import {all, call, cancelled, put, select, takeEvery, takeLatest} from 'redux-saga/effects'
import {
  fetchEntity,
  guard,
  isFromPreviousSession,
  isSessionOver,
  isUnanswered,
  navigationService,
  NEW_DEAL_SOLD,
  queryClient,
  sagaFetch,
  triggerError,
  triggerSnackbar,
} from '@/core'
import type {Action, ErrorRecord, Outcome, RequestTypes, RootState} from '@/core'
import {
  CLEAR_DEAL_TRANSACTION_REQUEST_FILTER,
  CLEAR_DEAL_TRANSCATION,
  CLEAR_REDEEM_DEAL_CODE_DETAIL,
  FETCH_DEAL_TRANSACTION_DETAIL,
  FETCH_DEAL_TRANSACTION_FILTER,
  FETCH_DEAL_TRANSACTION_LIST,
  FETCH_REDEEM_DEAL_CODE_DETAIL,
  getDealTransactionList,
  REDEEM_DEAL_CODE,
  REDEEM_DEAL_CODE_WITH_CHECK,
  redeemCode,
  REFETCH_DEAL_TRANSACTION,
  refetchTransactionDetail,
  UPDATE_DEAL_TRANSACTION_REQUEST_FILTER,
} from './actions'
import type {
  getDealTransactionFilter,
  getRedeemCodeDetail,
  getTransactionDetail,
  ListQuery,
  redeemCodeWithCheck,
} from './actions'
import {nameOfCode, notRedeemed, redeemedCode} from './redeemedMessage'
import {ORDER_LIST_KEY, ORDERS_PATH} from './requests'
import type {DealTransaction} from './requests'
import {selectDealDetail} from './selectors'

/** Ids and codes come from links and QR codes, so they are encoded to stay one segment of the path. */
const pathTo = (id: DealTransaction['id']) => `${ORDERS_PATH}/${encodeURIComponent(id)}`
const usagePath = (codeOrId: DealTransaction['id']) => `${ORDERS_PATH}/usage/${encodeURIComponent(codeOrId)}`

function* fetchList({params}: ReturnType<typeof getDealTransactionList>): SagaIterator<void> {
  yield call(fetchEntity, FETCH_DEAL_TRANSACTION_LIST, 'get', ORDERS_PATH, {params})
}

export function* watchUpdateTransListRequestFilter(): SagaIterator<void> {
  const filter: ListQuery = yield select((state: RootState) => state.deal.selectedFilter)
  yield call(fetchList, getDealTransactionList(filter))
}

function* fetchFilter({params}: ReturnType<typeof getDealTransactionFilter>): SagaIterator<void> {
  yield call(fetchEntity, FETCH_DEAL_TRANSACTION_FILTER, 'get', `${ORDERS_PATH}/filter`, {params})
}

export function* getDealTransaction({id = '', usageId}: ReturnType<typeof getTransactionDetail>): SagaIterator<void> {
  const path = usageId ? usagePath(usageId) : pathTo(id)
  yield call(fetchEntity, FETCH_DEAL_TRANSACTION_DETAIL, 'get', path, {}, true)
}

export function* refetchDealTransaction({id}: ReturnType<typeof refetchTransactionDetail>): SagaIterator<void> {
  const order: Outcome = yield call(sagaFetch, 'get', pathTo(id))
  if (recordIn(order)) yield put({type: FETCH_DEAL_TRANSACTION_DETAIL.SUCCESS, result: order.response})
}

const lookUp = (code: string) => call(sagaFetch, 'get', usagePath(code))

const recordIn = ({response}: Outcome) => response?.data as DealTransaction | null | undefined
const isSpent = (usage: Outcome) => recordIn(usage)?.redeemCodeStatus === 'USED'

const DEAL_USED: ErrorRecord = {errorCode: 'DEAL_USED', errorMessage: 'DEAL_USED'}
const DEAL_ID_NOT_MATCH: ErrorRecord = {errorCode: 'DEAL_ID_NOT_MATCH'}

/** Screens show the reason for a refused code themselves; an ended session opens the global error dialog instead. */
function* refuse({FAILURE}: RequestTypes, error: ErrorRecord): SagaIterator<void> {
  const isOver = isSessionOver(error)
  if (isOver) yield put(triggerError(error))
  yield put({type: FAILURE, error: isOver ? {} : error})
}

export function* fetchRedeemCodeUsage({code}: ReturnType<typeof getRedeemCodeDetail>): SagaIterator<void> {
  const usage: Outcome = yield lookUp(code)
  const types = FETCH_REDEEM_DEAL_CODE_DETAIL
  if (usage.error) yield call(refuse, types, usage.error)
  else if (isSpent(usage)) yield put({type: types.FAILURE, error: DEAL_USED})
  // A reply without a record says nothing about the code, so it counts as a failure.
  else if (!recordIn(usage)) yield put({type: types.FAILURE, error: usage.response ?? {}})
  else yield put({type: types.SUCCESS, result: usage.response})
}

/**
 * Codes whose redeem request is in flight or has lost its reply. They may have been redeemed, so such a code is looked
 * up before it is sent again, and "used" then counts as success.
 */
const unanswered = new Set<string>()

/** Why a code that was looked up cannot be redeemed for the order. */
function refusalOf(usage: Outcome, {code, dealTransId}: ReturnType<typeof redeemCodeWithCheck>) {
  if (usage.error) return usage.error
  if (isSpent(usage) && !unanswered.has(code)) return DEAL_USED
  return recordIn(usage)?.id === dealTransId ? undefined : DEAL_ID_NOT_MATCH
}

export function* redeemPreCheck(action: ReturnType<typeof redeemCodeWithCheck>): SagaIterator<void> {
  const {code, profileId} = action
  try {
    const usage: Outcome = yield lookUp(code)
    const error = refusalOf(usage, action)
    if (error) yield call(refuse, REDEEM_DEAL_CODE_WITH_CHECK, error)
    else yield put(redeemCode({redeemCode: code, storeId: profileId}))
  } finally {
    // A pro who closes the order during the lookup may believe that the code was redeemed.
    if ((yield cancelled()) && !unanswered.has(code))
      yield put(triggerError({errorHead: nameOfCode(code), errorMessage: notRedeemed}))
  }
}

/** Returns an error unless the code is known to be redeemed. Includes its record if a lookup has fetched that. */
function* redeemOnce(data: ReturnType<typeof redeemCode>['data']): SagaIterator<Outcome> {
  const code = data.redeemCode
  const wasSent = unanswered.has(code)
  if (wasSent) {
    const usage: Outcome = yield lookUp(code)
    if (usage.error || isSpent(usage)) return usage
  }
  unanswered.add(code)
  const {error}: Outcome = yield call(sagaFetch, 'post', '/api/deal/trans/redeem', {data})
  if (!error || isFromPreviousSession(error)) return {error}
  // The code may be redeemed despite the error: by this request if its reply was lost, or by the earlier one.
  if (wasSent || isUnanswered(error)) {
    const usage: Outcome = yield lookUp(code)
    if (isSpent(usage)) return usage
  }
  if (!isUnanswered(error)) unanswered.delete(code)
  return {error}
}

const REDEEMING_SCREENS = ['DealTransDetail', 'RedeemDeal']

export function* redeemTransaction({data}: ReturnType<typeof redeemCode>): SagaIterator<void> {
  const outcome: Outcome = yield call(redeemOnce, data)
  const code = data.redeemCode
  const selectIsAwaited = ({deal}: RootState) => deal.redeemingCode && deal.awaitedCode === code
  if (outcome.error) {
    const isAwaited: boolean = yield select(selectIsAwaited)
    if (isAwaited) yield put({type: REDEEM_DEAL_CODE.FAILURE})
    // The error names the code unless the pro is still on its order or in the scanner.
    const isStillThere = isAwaited && REDEEMING_SCREENS.some(navigationService.isShown)
    yield put(triggerError(isStillThere ? outcome.error : {...outcome.error, errorHead: nameOfCode(code)}))
    return
  }
  unanswered.delete(code)
  let usage = outcome
  // The open order shows the record of the redeemed code.
  if (!usage.response && (yield select(selectIsAwaited))) usage = yield lookUp(code)
  if (yield select(selectIsAwaited)) {
    if (usage.error) yield put(triggerError(usage.error))
    // The code is redeemed, whether or not its record could be read.
    yield put({type: REDEEM_DEAL_CODE.SUCCESS, result: usage.response})
  } else {
    // The order was closed meanwhile, so a snackbar reports the redemption, not the screen that is open now.
    yield put(triggerSnackbar(redeemedCode(code)))
    yield call([queryClient, 'invalidateQueries'], {queryKey: [ORDER_LIST_KEY]})
    // The order that is open now may be the same one, reopened before the code was redeemed. A record with a
    // `redeemCode` is that of a single redemption, which the whole order must not replace.
    const openOrder: Partial<DealTransaction> = yield select(selectDealDetail)
    if (openOrder.id && !openOrder.redeemCode) yield put(refetchTransactionDetail(openOrder.id))
  }
}

export function* watchNewDealSoldEvent(action: Action): SagaIterator<void> {
  const callbacks: RootState['deal']['newDealSoldCallBack'] = yield select(
    (state: RootState) => state.deal.newDealSoldCallBack,
  )
  Object.values(callbacks).forEach(callback => callback?.(action))
}

/** For a `takeLatest` with several actions: only `request` starts the worker, the others just cancel a running one. */
const runOn = <RequestAction extends Action>(request: string, worker: (action: RequestAction) => SagaIterator<void>) =>
  guard(function* (action: Action): SagaIterator<void> {
    if (action.type === request) yield call(worker, action as RequestAction)
  })

export function* dealTransactionManageSaga(): SagaIterator<void> {
  yield all([
    takeLatest(FETCH_DEAL_TRANSACTION_LIST.REQUEST, guard(fetchList)),
    takeLatest(UPDATE_DEAL_TRANSACTION_REQUEST_FILTER, guard(watchUpdateTransListRequestFilter)),
    takeLatest(CLEAR_DEAL_TRANSACTION_REQUEST_FILTER, guard(watchUpdateTransListRequestFilter)),
    takeLatest(FETCH_DEAL_TRANSACTION_FILTER.REQUEST, guard(fetchFilter)),
    takeLatest(
      [FETCH_DEAL_TRANSACTION_DETAIL.REQUEST, CLEAR_DEAL_TRANSCATION],
      runOn(FETCH_DEAL_TRANSACTION_DETAIL.REQUEST, getDealTransaction),
    ),
    takeLatest(
      [REFETCH_DEAL_TRANSACTION, FETCH_DEAL_TRANSACTION_DETAIL.REQUEST, CLEAR_DEAL_TRANSCATION],
      runOn(REFETCH_DEAL_TRANSACTION, refetchDealTransaction),
    ),
    takeLatest(
      [FETCH_REDEEM_DEAL_CODE_DETAIL.REQUEST, CLEAR_REDEEM_DEAL_CODE_DETAIL, CLEAR_DEAL_TRANSCATION],
      runOn(FETCH_REDEEM_DEAL_CODE_DETAIL.REQUEST, fetchRedeemCodeUsage),
    ),
    takeLatest(
      [REDEEM_DEAL_CODE_WITH_CHECK.REQUEST, CLEAR_DEAL_TRANSCATION],
      runOn(REDEEM_DEAL_CODE_WITH_CHECK.REQUEST, redeemPreCheck),
    ),
    // Not `takeLatest`: every outcome is reported, even if the pro has moved on to another order.
    takeEvery(REDEEM_DEAL_CODE.REQUEST, guard(redeemTransaction)),
    takeLatest(NEW_DEAL_SOLD, guard(watchNewDealSoldEvent)),
  ])
}
