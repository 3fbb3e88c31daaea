import {createRequestTypes, randomId} from '@/core'
import type {Action} from '@/core'
import type {DealTransaction} from './requests'

type Id = DealTransaction['id']

export const FETCH_DEAL_TRANSACTION_LIST = createRequestTypes('FETCH_DEAL_TRANSACTION_LIST')
export const FETCH_DEAL_TRANSACTION_FILTER = createRequestTypes('FETCH_DEAL_TRANSACTION_FILTER')
export const FETCH_DEAL_TRANSACTION_DETAIL = createRequestTypes('FETCH_DEAL_TRANSACTION_DETAIL')
/** Re-fetches the open order in the background, without a loading state or an error dialog. */
export const REFETCH_DEAL_TRANSACTION = 'REFETCH_DEAL_TRANSACTION'
/** Looks a code up without redeeming it. */
export const FETCH_REDEEM_DEAL_CODE_DETAIL = createRequestTypes('FETCH_REDEEM_DEAL_CODE_DETAIL')
/** Redeems a code if it belongs to the order. SUCCESS is never dispatched: `REDEEM_DEAL_CODE` takes over. */
export const REDEEM_DEAL_CODE_WITH_CHECK = createRequestTypes('REDEEM_DEAL_CODE_WITH_CHECK')
export const REDEEM_DEAL_CODE = createRequestTypes('REDEEM_DEAL_CODE')

export const UPDATE_DEAL_TRANSACTION_REQUEST_FILTER = 'UPDATE_DEAL_TRANSACTION_REQUEST_FILTER'
export const CLEAR_DEAL_TRANSACTION_REQUEST_FILTER = 'CLEAR_DEAL_TRANSACTION_REQUEST_FILTER'
// The misspelling is intentional; do not correct it.
export const CLEAR_DEAL_TRANSCATION = 'CLEAR_DEAL_TRANSCATION'
export const CLEAR_REDEEM_ERROR = 'CLEAR_REDEEM_ERROR'
export const CLEAR_REDEEM_DEAL_CODE_DETAIL = 'CLEAR_REDEEM_DEAL_CODE_DETAIL'
export const CLEAR_DEAL_REDEEM_SUCCESS = 'CLEAR_DEAL_REDEEM_SUCCESS'
export const ADD_NEW_DEAL_SOLD_LISTENER = 'ADD_NEW_DEAL_SOLD_LISTENER'
export const REMOVE_NEW_DEAL_SOLD_LISTENER = 'REMOVE_NEW_DEAL_SOLD_LISTENER'

export type ListQuery = Record<string, unknown>

export const getDealTransactionList = (params?: ListQuery) => ({type: FETCH_DEAL_TRANSACTION_LIST.REQUEST, params})
export const getDealTransactionFilter = (params?: ListQuery) => ({type: FETCH_DEAL_TRANSACTION_FILTER.REQUEST, params})
/** With a `usageId` it fetches that one redemption and ignores the order's `id`. */
export const getTransactionDetail = (id?: Id, usageId?: Id) => ({
  type: FETCH_DEAL_TRANSACTION_DETAIL.REQUEST,
  id,
  usageId,
})
export const refetchTransactionDetail = (id: Id) => ({type: REFETCH_DEAL_TRANSACTION, id}) as const
export const getRedeemCodeDetail = (code: string) => ({type: FETCH_REDEEM_DEAL_CODE_DETAIL.REQUEST, code})
export const redeemCodeWithCheck = ({
  code,
  profileId,
  dealTransId,
}: {
  code: string
  profileId?: Id
  dealTransId: Id
}) => ({type: REDEEM_DEAL_CODE_WITH_CHECK.REQUEST, code, profileId, dealTransId})
export const redeemCode = (data: {redeemCode: string; storeId?: Id}) => ({type: REDEEM_DEAL_CODE.REQUEST, data})

/** Merges changes into the filter of the store's order list, which no screen shows, and fetches that list. */
export const updateTransListRequestFilter = (selectedFilter: ListQuery = {}) => {
  const {status} = selectedFilter
  const isSingle = status !== undefined && !Array.isArray(status)
  return {
    type: UPDATE_DEAL_TRANSACTION_REQUEST_FILTER,
    selectedFilter: isSingle ? {...selectedFilter, status: [status]} : selectedFilter,
  }
}
export const clearTransListRequestFilter = () => ({
  type: CLEAR_DEAL_TRANSACTION_REQUEST_FILTER,
  selectedFilter: {offset: 0, limit: 10},
})

/** Clears the order when its screen closes, so that the next one starts empty. */
export const clearTransactionDetail = () => ({type: CLEAR_DEAL_TRANSCATION}) as const
export const clearRedeemError = () => ({type: CLEAR_REDEEM_ERROR}) as const
export const clearRedeemCodeDetail = () => ({type: CLEAR_REDEEM_DEAL_CODE_DETAIL}) as const
export const clearDealRedeemSucess = () => ({type: CLEAR_DEAL_REDEEM_SUCCESS}) as const

/** Runs `callback` whenever a deal is sold, until `removeDealSoldListen` gets the action's `payload.id`. */
export const addDealSoldListen = (callback: (action: Action) => void) =>
  ({type: ADD_NEW_DEAL_SOLD_LISTENER, payload: {id: randomId(), callback}}) as const
export const removeDealSoldListen = (id: string) => ({type: REMOVE_NEW_DEAL_SOLD_LISTENER, payload: {id}}) as const
