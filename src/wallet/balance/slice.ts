import {SIGNOUT} from '@/core'
import type {Action, ErrorRecord, RootState} from '@/core'
import {CLEAR_HISTORY, FETCH_REMAINING_CREDIT, FETCH_TRANSACTION_HISTORY} from './actions'
import type {CoinTransaction, CreditBalance, HistoryPage} from './requests'

declare module '@/core/state' {
  interface RootState {
    account: AccountState
  }
}

/** An empty string means that a value is not loaded yet. */
interface AccountState {
  remainingCredit: CreditBalance['remainCredits']
  remainFreeCredits: CreditBalance['remainFreeCredits']
  closestExpiringCredits: CreditBalance['closestExpiringCredits']
  closestExpiryDay: CreditBalance['closestExpiryDay']
  expiringCreditsMessage: CreditBalance['expiringCreditsMessage']
  fetchingRemainingCredit: boolean
  creditError: ErrorRecord
  /** Only the page that is shown. */
  transactionHistory: CoinTransaction[]
  historyOffset: number | '' | undefined
  historyTotalCount: number | '' | undefined
  fetchingTransHistory: boolean
  /** The page that was requested last, and the one that `transactionHistory` holds. */
  requestedHistoryPage?: HistoryPage
  loadedHistoryPage?: HistoryPage
}

const initialState: AccountState = {
  remainingCredit: '',
  remainFreeCredits: '',
  closestExpiringCredits: '',
  closestExpiryDay: '',
  expiringCreditsMessage: '',
  fetchingRemainingCredit: false,
  creditError: {},
  transactionHistory: [],
  historyOffset: '',
  historyTotalCount: '',
  fetchingTransHistory: false,
}

/** The pro's credits, and one page of their history. */
export function accountReducer(state: AccountState = initialState, action: Action): AccountState {
  switch (action.type) {
    case FETCH_REMAINING_CREDIT.REQUEST:
      return {...state, creditError: {}, fetchingRemainingCredit: true}
    case FETCH_REMAINING_CREDIT.SUCCESS: {
      const {remainCredits, ...balance} = (action.result?.data ?? {}) as CreditBalance
      return {
        ...state,
        remainingCredit: remainCredits,
        remainFreeCredits: balance.remainFreeCredits,
        closestExpiringCredits: balance.closestExpiringCredits,
        closestExpiryDay: balance.closestExpiryDay,
        expiringCreditsMessage: balance.expiringCreditsMessage,
        fetchingRemainingCredit: false,
      }
    }
    case FETCH_REMAINING_CREDIT.FAILURE:
      return {...state, creditError: action.error ?? {}, fetchingRemainingCredit: false}

    case FETCH_TRANSACTION_HISTORY.REQUEST:
      return {...state, creditError: {}, fetchingTransHistory: true, requestedHistoryPage: action.params as HistoryPage}
    case FETCH_TRANSACTION_HISTORY.SUCCESS: {
      const {data, offset, totalCount} = action.result ?? {}
      return {
        ...state,
        transactionHistory: (data ?? []) as CoinTransaction[],
        historyOffset: offset,
        historyTotalCount: totalCount,
        loadedHistoryPage: state.requestedHistoryPage,
        fetchingTransHistory: false,
      }
    }
    case FETCH_TRANSACTION_HISTORY.FAILURE:
      return {...state, creditError: action.error ?? {}, fetchingTransHistory: false}

    case CLEAR_HISTORY:
    case SIGNOUT.REQUEST:
      return {
        ...state,
        transactionHistory: [],
        historyOffset: '',
        historyTotalCount: '',
        requestedHistoryPage: undefined,
        loadedHistoryPage: undefined,
      }
    default:
      return state
  }
}

export const selectIsFetchingBalance = (state: RootState) => state.account.fetchingRemainingCredit
