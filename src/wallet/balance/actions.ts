import {createRequestTypes} from '@/core'
import {CREDIT_ACCOUNT, PAGE_SIZE} from './requests'

export const FETCH_REMAINING_CREDIT = createRequestTypes('FETCH_REMAINING_CREDIT')
export const FETCH_TRANSACTION_HISTORY = createRequestTypes('FETCH_TRANSACTION_HISTORY')
export const CLEAR_HISTORY = 'CLEAR_HISTORY'

export const fetchRemainingCredit = () => ({type: FETCH_REMAINING_CREDIT.REQUEST})
/** `month` is "2026-01"; an empty string means the current one. */
export const fetchTransactionHistory = (month = '', limit = PAGE_SIZE, offset = 0, accountType = CREDIT_ACCOUNT) => ({
  type: FETCH_TRANSACTION_HISTORY.REQUEST,
  params: {month, limit, offset, accountType},
})
export const clearHistory = () => ({type: CLEAR_HISTORY}) as const
