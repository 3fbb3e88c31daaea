import {createRequestTypes} from '@/core'
import type {DayRange, NewPayoutAccount} from './requests'

type Id = string | number

export const FETCH_PAYOUT_DASHBOARD = createRequestTypes('FETCH_PAYOUT_DASHBOARD')
export const FETCH_PAYOUT_HISTORY_DETAIL = createRequestTypes('FETCH_PAYOUT_HISTORY_DETAIL')
export const FETCH_TRANSACTION_DETAIL = createRequestTypes('FETCH_TRANSACTION_DETAIL')
export const FETCH_PAYOUT_DETAIL = createRequestTypes('FETCH_PAYOUT_DETAIL')
export const GET_PAYOUT_HISTORY_REPORT = createRequestTypes('GET_PAYOUT_HISTORY_REPORT')
export const FETCH_REDEEM_HISTORY = createRequestTypes('FETCH_REDEEM_HISTORY')
export const FETCH_PAYOUT_CARD = createRequestTypes('FETCH_PAYOUT_CARD')
export const UPDATE_PAYOUT_CARD = createRequestTypes('UPDATE_PAYOUT_CARD')
export const FETCH_BANK_LIST = createRequestTypes('FETCH_BANK_LIST')
export const CLEAR_PAYOUT_DASHBOARD = 'CLEAR_PAYOUT_DASHBOARD'
export const CLEAR_TRANSACTION_DETAIL = 'CLEAR_TRANSACTION_DETAIL'
export const CLEAR_UPDATE_PAYOUT_CARD = 'CLEAR_UPDATE_PAYOUT_CARD'

export const fetchPayoutCard = () => ({type: FETCH_PAYOUT_CARD.REQUEST})
export const postPayoutCard = (data: NewPayoutAccount) => ({type: UPDATE_PAYOUT_CARD.REQUEST, data})
export const fetchBankList = () => ({type: FETCH_BANK_LIST.REQUEST})
export const fetchPayoutDetail = (id: Id) => ({type: FETCH_PAYOUT_DETAIL.REQUEST, id})
/** `refresh`: for the days that were requested last, instead of those since the newest transfer. */
export const fetchPayoutDashboard = (refresh = false) => ({type: FETCH_PAYOUT_DASHBOARD.REQUEST, refresh})
export const clearPayoutDashboard = () => ({type: CLEAR_PAYOUT_DASHBOARD}) as const
export const fetchPayoutHistoryDetail = (params: DayRange & {type: string}) => ({
  type: FETCH_PAYOUT_HISTORY_DETAIL.REQUEST,
  params,
})
/** One redeemed service. */
export const fetchTransactionDetail = (id: Id) => ({type: FETCH_TRANSACTION_DETAIL.REQUEST, id})
export const fetchRedeemHistory = () => ({type: FETCH_REDEEM_HISTORY.REQUEST, params: {redeemed: true}})
export const getPayoutHistoryReport = (data: object) => ({type: GET_PAYOUT_HISTORY_REPORT.REQUEST, data})
export const clearTransactionDetail = () => ({type: CLEAR_TRANSACTION_DETAIL}) as const
export const clearUpdatePayoutCard = () => ({type: CLEAR_UPDATE_PAYOUT_CARD}) as const
