import type {Action, ErrorRecord} from '@/core'
import {
  ADD_NEW_DEAL_SOLD_LISTENER,
  CLEAR_DEAL_REDEEM_SUCCESS,
  CLEAR_DEAL_TRANSACTION_REQUEST_FILTER,
  CLEAR_DEAL_TRANSCATION,
  CLEAR_REDEEM_DEAL_CODE_DETAIL,
  CLEAR_REDEEM_ERROR,
  FETCH_DEAL_TRANSACTION_DETAIL,
  FETCH_DEAL_TRANSACTION_FILTER,
  FETCH_DEAL_TRANSACTION_LIST,
  FETCH_REDEEM_DEAL_CODE_DETAIL,
  REDEEM_DEAL_CODE,
  REDEEM_DEAL_CODE_WITH_CHECK,
  REMOVE_NEW_DEAL_SOLD_LISTENER,
  UPDATE_DEAL_TRANSACTION_REQUEST_FILTER,
} from './actions'
import type {addDealSoldListen, ListQuery, redeemCode, removeDealSoldListen} from './actions'
import type {DealTransaction} from './requests'

declare module '@/core/state' {
  interface RootState {
    deal: DealState
  }
}

export interface FilterOption {
  value: string
  label: string
}

/** An object without fields: nothing has been fetched yet. */
type Empty = Partial<DealTransaction>

interface DealState {
  /** An order list that no screen shows, with its pagination and filter. `useOrders` has the one on screen. */
  dealTransList: DealTransaction[]
  dealTransListPagination: {totalCount?: number; offset?: number}
  selectedFilter: ListQuery
  /** The options of the filter on screen. */
  listFilter: {status?: {options: FilterOption[]}; sort?: unknown}
  fetchSuccess: boolean
  /** The order that the detail screen shows. */
  dealTransDetail: DealTransaction | Empty
  dealTransLoading: boolean
  dealTransError: ErrorRecord
  redeemSuccess: boolean
  redeemingCode: boolean
  /** A redemption failed or lost its reply, so the order on screen may be out of date. */
  isOrderStale: boolean
  /** The code that `redeemingCode` is about. Closing the order resets both, although the request continues. */
  awaitedCode?: string
  /** A code is being looked up. If it is redeemed right away, this stays true until that has ended. */
  fetchingRedeemCodeUsage: boolean
  /** The redemption that was looked up or made last. */
  redeemCodeUsageDetail: DealTransaction | Empty
  redeemCodeUsageError: ErrorRecord
  redeemError: ErrorRecord | undefined
  newDealSoldCallBack: Record<string, (action: Action) => void>
}

const initialState: DealState = {
  dealTransList: [],
  dealTransListPagination: {},
  selectedFilter: {},
  listFilter: {},
  fetchSuccess: false,
  dealTransDetail: {},
  dealTransLoading: false,
  dealTransError: {},
  redeemSuccess: false,
  redeemingCode: false,
  isOrderStale: false,
  fetchingRedeemCodeUsage: false,
  redeemCodeUsageDetail: {},
  redeemCodeUsageError: {},
  redeemError: {},
  newDealSoldCallBack: {},
}

const recordIn = (action: Action) => action.result?.data as DealTransaction | null | undefined

/** The order list, the open order and the redemption in progress. */
export function dealReducer(state: DealState = initialState, action: Action): DealState {
  switch (action.type) {
    case FETCH_DEAL_TRANSACTION_LIST.REQUEST:
      return {...state, dealTransLoading: true, fetchSuccess: false}
    case FETCH_DEAL_TRANSACTION_LIST.SUCCESS: {
      const {data, totalCount, offset} = action.result ?? {}
      return {
        ...state,
        dealTransList: (data ?? []) as DealTransaction[],
        dealTransListPagination: {totalCount, offset},
        dealTransLoading: false,
        fetchSuccess: true,
      }
    }
    case FETCH_DEAL_TRANSACTION_LIST.FAILURE:
      return {...state, dealTransLoading: false}
    case UPDATE_DEAL_TRANSACTION_REQUEST_FILTER:
      return {
        ...state,
        dealTransLoading: true,
        fetchSuccess: false,
        selectedFilter: {...state.selectedFilter, ...(action.selectedFilter as ListQuery)},
      }
    case CLEAR_DEAL_TRANSACTION_REQUEST_FILTER:
      return {...state, dealTransLoading: true, selectedFilter: {...(action.selectedFilter as ListQuery)}}
    case FETCH_DEAL_TRANSACTION_FILTER.SUCCESS: {
      const options = action.result?.data as {status?: FilterOption[] | null; sort?: unknown} | null | undefined
      return options ? {...state, listFilter: {status: {options: options.status ?? []}, sort: options.sort}} : state
    }

    case FETCH_DEAL_TRANSACTION_DETAIL.REQUEST:
      return {...state, dealTransLoading: true}
    case FETCH_DEAL_TRANSACTION_DETAIL.SUCCESS: {
      const order = recordIn(action)
      // A reply without an order counts as a failure; the order on screen stays.
      return order
        ? {...state, dealTransLoading: false, dealTransDetail: order, isOrderStale: false}
        : {...state, dealTransLoading: false, dealTransError: action.result ?? {}}
    }
    case FETCH_DEAL_TRANSACTION_DETAIL.FAILURE:
      return {...state, dealTransLoading: false, dealTransError: action.error ?? {}}
    case CLEAR_DEAL_TRANSCATION:
      return {...initialState, listFilter: state.listFilter, newDealSoldCallBack: state.newDealSoldCallBack}

    case FETCH_REDEEM_DEAL_CODE_DETAIL.REQUEST:
    case REDEEM_DEAL_CODE_WITH_CHECK.REQUEST:
      return {...state, fetchingRedeemCodeUsage: true, redeemCodeUsageDetail: {}, redeemCodeUsageError: {}}
    case FETCH_REDEEM_DEAL_CODE_DETAIL.SUCCESS:
      return {...state, fetchingRedeemCodeUsage: false, redeemCodeUsageDetail: recordIn(action) ?? {}}
    case FETCH_REDEEM_DEAL_CODE_DETAIL.FAILURE:
    case REDEEM_DEAL_CODE_WITH_CHECK.FAILURE:
      return {...state, fetchingRedeemCodeUsage: false, redeemCodeUsageError: action.error ?? {}}
    case CLEAR_REDEEM_DEAL_CODE_DETAIL:
      return {...state, fetchingRedeemCodeUsage: false, redeemCodeUsageDetail: {}, redeemCodeUsageError: {}}

    case REDEEM_DEAL_CODE.REQUEST:
      return {
        ...state,
        redeemingCode: true,
        isOrderStale: false,
        awaitedCode: (action as ReturnType<typeof redeemCode>).data.redeemCode,
        redeemSuccess: false,
      }
    case REDEEM_DEAL_CODE.SUCCESS:
      return {
        ...state,
        redeemCodeUsageDetail: recordIn(action) ?? {},
        dealTransDetail: recordIn(action) ?? state.dealTransDetail,
        dealTransLoading: false,
        fetchingRedeemCodeUsage: false,
        redeemingCode: false,
        redeemSuccess: true,
      }
    case REDEEM_DEAL_CODE.FAILURE:
      return {
        ...state,
        fetchingRedeemCodeUsage: false,
        redeemingCode: false,
        isOrderStale: true,
        redeemError: action.error,
      }
    case CLEAR_REDEEM_ERROR:
      return {...state, redeemError: {}, redeemCodeUsageError: {}}
    case CLEAR_DEAL_REDEEM_SUCCESS:
      return {...state, redeemSuccess: false}

    case ADD_NEW_DEAL_SOLD_LISTENER: {
      const {id, callback} = (action as ReturnType<typeof addDealSoldListen>).payload
      return {...state, newDealSoldCallBack: {...state.newDealSoldCallBack, [id]: callback}}
    }
    case REMOVE_NEW_DEAL_SOLD_LISTENER: {
      const {id} = (action as ReturnType<typeof removeDealSoldListen>).payload
      const {[id]: _gone, ...others} = state.newDealSoldCallBack
      return {...state, newDealSoldCallBack: others}
    }
    default:
      return state
  }
}
