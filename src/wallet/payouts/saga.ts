import {format} from 'date-fns/format'
import type {SagaIterator} from 'redux-saga'
import {all, call, put, select, takeLatest} from 'redux-saga/effects'
import {
  fetchCMS,
  fetchSimple,
  guard,
  isUnanswered,
  sendOnceInSaga,
  navigationService,
  sagaFetch,
  triggerError,
} from '@/core'
import type {ErrorRecord, Outcome} from '@/core'
import {clock} from '@/platform/clock'
import {
  FETCH_BANK_LIST,
  FETCH_PAYOUT_CARD,
  FETCH_PAYOUT_DASHBOARD,
  FETCH_PAYOUT_DETAIL,
  FETCH_PAYOUT_HISTORY_DETAIL,
  FETCH_REDEEM_HISTORY,
  FETCH_TRANSACTION_DETAIL,
  GET_PAYOUT_HISTORY_REPORT,
  UPDATE_PAYOUT_CARD,
} from './actions'
import type {
  fetchPayoutDashboard,
  fetchPayoutDetail,
  fetchPayoutHistoryDetail,
  fetchRedeemHistory,
  fetchTransactionDetail,
  getPayoutHistoryReport,
  postPayoutCard,
} from './actions'
import {DEALS, DETAILS_PATH, HISTORY_PATH} from './requests'
import type {NewPayoutAccount, PayoutBankAccount, PayoutDashboard, PayoutHistoryItem} from './requests'
import {selectPayout} from './slice'
import type {PayoutState} from './slice'

const CARDS_PATH = '/api/payout/cards'
const USAGES_PATH = '/api/supplier/deal/trans/usage'

/** Fetches the earnings since the start of the newest transfer's period. */
export function* fetchDashboard({refresh}: ReturnType<typeof fetchPayoutDashboard>): SagaIterator<void> {
  const list: Outcome = yield call(sagaFetch, 'get', HISTORY_PATH, {params: {type: DEALS}})
  if (list.error) {
    yield put({type: FETCH_PAYOUT_DASHBOARD.FAILURE, error: list.error})
    yield put(triggerError(list.error))
    return
  }
  const history = (list.response?.data ?? []) as PayoutHistoryItem[]
  const {refreshPayoutDashboardParams: last}: PayoutState = yield select(selectPayout)
  const startDay = history[0]?.startDay
  if (!startDay) {
    yield put({type: FETCH_PAYOUT_DASHBOARD.SUCCESS, result: {}})
    return
  }
  const params =
    refresh && Object.keys(last).length > 0 ? last : {startDay, endDay: format(clock.now(), 'yyyy-MM-dd'), type: DEALS}
  const {response, error}: Outcome = yield call(sagaFetch, 'get', DETAILS_PATH, {params})
  if (error) {
    yield put(triggerError(error))
    yield put({type: FETCH_PAYOUT_DASHBOARD.FAILURE, error, result: {history}})
  } else {
    yield put({type: FETCH_PAYOUT_DASHBOARD.SUCCESS, result: response?.data ?? {}})
  }
}

export function* fetchHistoryDetail({params}: ReturnType<typeof fetchPayoutHistoryDetail>): SagaIterator<void> {
  const {response, error}: Outcome = yield call(sagaFetch, 'get', DETAILS_PATH, {params})
  if (error) {
    yield put({type: FETCH_PAYOUT_HISTORY_DETAIL.FAILURE, error})
    yield put(triggerError(error))
    return
  }
  const updateDetailonly = params.type === 'P'
  const data = (response?.data ?? {}) as PayoutDashboard
  const {payoutDashboardContent: shown}: PayoutState = yield select(selectPayout)
  const result = updateDetailonly ? {...shown, details: data.details} : data
  yield put({type: FETCH_PAYOUT_HISTORY_DETAIL.SUCCESS, result, updateDetailonly})
}

/** Ids may come from links, so they are encoded to stay within one segment of the path. */
function* fetchTransfer({id}: ReturnType<typeof fetchPayoutDetail>): SagaIterator<void> {
  yield call(fetchSimple, FETCH_PAYOUT_DETAIL, 'get', `/api/payout/${encodeURIComponent(id)}`, {}, true)
}

function* fetchUsage({id}: ReturnType<typeof fetchTransactionDetail>): SagaIterator<void> {
  yield call(fetchSimple, FETCH_TRANSACTION_DETAIL, 'get', `${USAGES_PATH}/${encodeURIComponent(id)}`, {}, true)
}

function* fetchRedeemed({params}: ReturnType<typeof fetchRedeemHistory>): SagaIterator<void> {
  yield call(fetchSimple, FETCH_REDEEM_HISTORY, 'get', `${USAGES_PATH}s`, {params}, true)
}

function* fetchReport({data}: ReturnType<typeof getPayoutHistoryReport>): SagaIterator<void> {
  yield call(fetchSimple, GET_PAYOUT_HISTORY_REPORT, 'post', `${HISTORY_PATH}/report`, {data}, true)
}

function* fetchAccounts(): SagaIterator<void> {
  yield call(fetchSimple, FETCH_PAYOUT_CARD, 'get', CARDS_PATH)
}

/** Fetches the stored accounts, and updates the state with them. */
function* readAccounts(): SagaIterator<{accounts: PayoutBankAccount[]; error?: ErrorRecord}> {
  const {response, error}: Outcome = yield call(sagaFetch, 'get', CARDS_PATH)
  yield put(error ? {type: FETCH_PAYOUT_CARD.FAILURE, error} : {type: FETCH_PAYOUT_CARD.SUCCESS, result: response})
  return {accounts: (response?.data ?? []) as PayoutBankAccount[], error}
}

const includesAccount = (accounts: PayoutBankAccount[], {bankAccountNumber, bankCode}: NewPayoutAccount) =>
  accounts.some(account => account.bankAccountNumber === bankAccountNumber && account.bankCode === bankCode)

function* findAccount(data: NewPayoutAccount): SagaIterator<Outcome | undefined> {
  const {accounts, error} = yield call(readAccounts)
  if (error) return {error}
  return includesAccount(accounts, data) ? {} : undefined
}

export function* addAccount({data}: ReturnType<typeof postPayoutCard>): SagaIterator<void> {
  const {payoutCardList: previousAccounts}: PayoutState = yield select(selectPayout)
  const {response, error}: Outcome = yield call(
    sendOnceInSaga,
    '/api/payout/card',
    () => sagaFetch('post', '/api/payout/card', {data}),
    () => findAccount(data),
  )
  const {accounts} = error ? yield call(readAccounts) : {accounts: previousAccounts}
  if (!error || (isUnanswered(error) && includesAccount(accounts, data))) {
    yield put({type: UPDATE_PAYOUT_CARD.SUCCESS, result: response, data})
    return
  }
  yield put({type: UPDATE_PAYOUT_CARD.FAILURE, error})
  // An earlier attempt was saved, perhaps with a typo. No other account can be added, so go back to where it is shown.
  if (accounts.length > previousAccounts.length) yield call(navigationService.closeIfShown, 'NewPayoutCard')
  yield put(triggerError(error))
}

function* fetchBanks(): SagaIterator<void> {
  yield call(fetchCMS, FETCH_BANK_LIST, 'get', '/bank-list')
}

/** A newer request replaces one of the same kind that is in flight. */
export function* payoutSaga(): SagaIterator<void> {
  yield all([
    takeLatest(FETCH_PAYOUT_DASHBOARD.REQUEST, guard(fetchDashboard)),
    takeLatest(FETCH_PAYOUT_HISTORY_DETAIL.REQUEST, guard(fetchHistoryDetail)),
    takeLatest(FETCH_PAYOUT_DETAIL.REQUEST, guard(fetchTransfer)),
    takeLatest(FETCH_TRANSACTION_DETAIL.REQUEST, guard(fetchUsage)),
    takeLatest(FETCH_REDEEM_HISTORY.REQUEST, guard(fetchRedeemed)),
    takeLatest(GET_PAYOUT_HISTORY_REPORT.REQUEST, guard(fetchReport)),
    takeLatest(FETCH_PAYOUT_CARD.REQUEST, guard(fetchAccounts)),
    takeLatest(UPDATE_PAYOUT_CARD.REQUEST, guard(addAccount)),
    takeLatest(FETCH_BANK_LIST.REQUEST, guard(fetchBanks)),
  ])
}
