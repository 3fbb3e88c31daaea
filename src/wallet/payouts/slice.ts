import type {Action, ErrorRecord, RootState} from '@/core'
import {UPDATE_LOCALE} from '@/intl'
import type {DealTransaction} from '@/jobs'
import {accountOf} from './account/accountOf'
import {
  CLEAR_PAYOUT_DASHBOARD,
  CLEAR_TRANSACTION_DETAIL,
  CLEAR_UPDATE_PAYOUT_CARD,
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
import type {postPayoutCard} from './actions'
import type {BankListItem, NewPayoutAccount, PayoutBankAccount, PayoutDashboard, PayoutTransfer} from './requests'

declare module '@/core/state' {
  interface RootState {
    payout: PayoutState
  }
}

/** An empty object means that a value is not loaded yet. */
export interface PayoutState {
  /** No screen shows it: the earnings on the screen come from the queries in `useEarnings`. */
  payoutDashboardContent: PayoutDashboard
  fetchingPayoutDashboard: boolean
  payoutDashboardError: ErrorRecord
  /** The days that were requested last. */
  refreshPayoutDashboardParams: Record<string, unknown>
  transactionDetailContent: PayoutTransfer | Partial<DealTransaction>
  fetchingTransactionDetail: boolean
  transactionDetailError: ErrorRecord
  payoutHistoryReport: unknown
  fetchingPayoutHistoryReport: boolean
  payoutHistoryReportError: ErrorRecord
  redeemHistory: DealTransaction[]
  fetchingRedeemHistory: boolean
  redeemHistoryError: ErrorRecord
  redeemHistoryTotal: number
  redeemHistoryOffset: number
  payoutCardList: PayoutBankAccount[]
  fetchingPayoutCard: boolean
  /** The last request has failed, so it is unknown whether the pro has an account. */
  payoutCardFailed: boolean
  updatingPayoutCard: boolean
  updatingPayoutCardSuccess: boolean
  bankList: BankListItem[]
  fetchingBankList: boolean
}

const initialState: PayoutState = {
  payoutDashboardContent: {},
  fetchingPayoutDashboard: false,
  payoutDashboardError: {},
  refreshPayoutDashboardParams: {},
  transactionDetailContent: {},
  fetchingTransactionDetail: false,
  transactionDetailError: {},
  payoutHistoryReport: '',
  fetchingPayoutHistoryReport: false,
  payoutHistoryReportError: {},
  redeemHistory: [],
  fetchingRedeemHistory: false,
  redeemHistoryError: {},
  redeemHistoryTotal: 0,
  redeemHistoryOffset: 0,
  payoutCardList: [],
  fetchingPayoutCard: false,
  payoutCardFailed: false,
  updatingPayoutCard: false,
  updatingPayoutCardSuccess: false,
  bankList: [],
  fetchingBankList: false,
}

const errorIn = (action: Action): ErrorRecord => action.error ?? {}
const asStored = (account: NewPayoutAccount): PayoutBankAccount => ({
  ...account,
  last4: account.bankAccountNumber?.slice(-4),
})
const earningsIn = (action: Action) => (action.result ?? {}) as PayoutDashboard

/** The pro's earnings, their transfers, and the account that they go to. */
export function payoutReducer(state: PayoutState = initialState, action: Action): PayoutState {
  switch (action.type) {
    case FETCH_PAYOUT_DASHBOARD.REQUEST:
      return {...state, fetchingPayoutDashboard: true, payoutDashboardError: {}}
    case FETCH_PAYOUT_DASHBOARD.SUCCESS:
      return {...state, fetchingPayoutDashboard: false, payoutDashboardContent: earningsIn(action)}
    case FETCH_PAYOUT_DASHBOARD.FAILURE:
      return {
        ...state,
        fetchingPayoutDashboard: false,
        payoutDashboardError: errorIn(action),
        payoutDashboardContent: earningsIn(action),
      }

    case FETCH_PAYOUT_HISTORY_DETAIL.REQUEST:
      return {
        ...state,
        fetchingPayoutDashboard: true,
        payoutDashboardError: {},
        refreshPayoutDashboardParams: action.params as Record<string, unknown>,
      }
    case FETCH_PAYOUT_HISTORY_DETAIL.SUCCESS:
      return {
        ...state,
        fetchingPayoutDashboard: false,
        payoutDashboardContent: {history: state.payoutDashboardContent.history, ...earningsIn(action)},
      }
    case FETCH_PAYOUT_HISTORY_DETAIL.FAILURE:
      return {
        ...state,
        fetchingPayoutDashboard: false,
        payoutDashboardContent: {history: state.payoutDashboardContent.history},
        payoutDashboardError: errorIn(action),
      }

    case FETCH_PAYOUT_DETAIL.REQUEST:
    case FETCH_TRANSACTION_DETAIL.REQUEST:
      return {...state, fetchingTransactionDetail: true, transactionDetailError: {}}
    case FETCH_PAYOUT_DETAIL.SUCCESS:
    case FETCH_TRANSACTION_DETAIL.SUCCESS:
      return {
        ...state,
        fetchingTransactionDetail: false,
        transactionDetailContent: (action.result?.data ?? {}) as PayoutTransfer,
      }
    case FETCH_PAYOUT_DETAIL.FAILURE:
    case FETCH_TRANSACTION_DETAIL.FAILURE:
      return {...state, fetchingTransactionDetail: false, transactionDetailError: errorIn(action)}
    case CLEAR_TRANSACTION_DETAIL:
      return {...state, transactionDetailContent: {}, transactionDetailError: {}, fetchingTransactionDetail: false}

    case GET_PAYOUT_HISTORY_REPORT.REQUEST:
      return {...state, payoutHistoryReport: '', fetchingPayoutHistoryReport: true, payoutHistoryReportError: {}}
    case GET_PAYOUT_HISTORY_REPORT.SUCCESS:
      return {...state, payoutHistoryReport: action.result?.data, fetchingPayoutHistoryReport: false}
    case GET_PAYOUT_HISTORY_REPORT.FAILURE:
      return {...state, fetchingPayoutHistoryReport: false, payoutHistoryReportError: errorIn(action)}

    case FETCH_REDEEM_HISTORY.REQUEST:
      return {...state, fetchingRedeemHistory: true, redeemHistoryError: {}, redeemHistory: []}
    case FETCH_REDEEM_HISTORY.SUCCESS: {
      const {data, total, offset} = action.result ?? {}
      return {
        ...state,
        fetchingRedeemHistory: false,
        redeemHistory: (data ?? []) as DealTransaction[],
        redeemHistoryTotal: (total ?? 0) as number,
        redeemHistoryOffset: offset ?? 0,
      }
    }
    case FETCH_REDEEM_HISTORY.FAILURE:
      return {...state, fetchingRedeemHistory: false, redeemHistoryError: errorIn(action)}

    case FETCH_PAYOUT_CARD.REQUEST:
      return {...state, fetchingPayoutCard: true, payoutCardFailed: false}
    case FETCH_PAYOUT_CARD.SUCCESS:
      return {...state, fetchingPayoutCard: false, payoutCardList: (action.result?.data ?? []) as PayoutBankAccount[]}
    case FETCH_PAYOUT_CARD.FAILURE:
      return {...state, fetchingPayoutCard: false, payoutCardFailed: true}

    case UPDATE_PAYOUT_CARD.REQUEST:
      return {...state, updatingPayoutCard: true, updatingPayoutCardSuccess: false}
    case UPDATE_PAYOUT_CARD.SUCCESS: {
      const {payoutCardList: accounts} = state
      // Shows the new account even if the list can't be fetched again.
      const payoutCardList = accountOf(accounts)
        ? accounts
        : [...accounts, asStored((action as ReturnType<typeof postPayoutCard>).data)]
      return {...state, updatingPayoutCard: false, updatingPayoutCardSuccess: true, payoutCardList}
    }
    case UPDATE_PAYOUT_CARD.FAILURE:
      return {...state, updatingPayoutCard: false}
    case CLEAR_UPDATE_PAYOUT_CARD:
      return {...state, updatingPayoutCard: false, updatingPayoutCardSuccess: false}

    case FETCH_BANK_LIST.REQUEST:
      return {...state, fetchingBankList: true}
    case FETCH_BANK_LIST.SUCCESS:
      return {...state, fetchingBankList: false, bankList: (action.data ?? []) as BankListItem[]}
    case FETCH_BANK_LIST.FAILURE:
      return {...state, fetchingBankList: false}

    // The names of banks depend on the language.
    case UPDATE_LOCALE:
      return {...state, bankList: []}
    case CLEAR_PAYOUT_DASHBOARD:
      return initialState
    default:
      return state
  }
}

export const selectPayout = (state: RootState) => state.payout
