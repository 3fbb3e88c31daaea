import {useCallback, useEffect} from 'react'
import {fetchContractProfiles, useAppDispatch, useAppSelector, useQueryWithError} from '@/core'
import {useHasEnded} from '../../useHasEnded'
import {clearPayoutDashboard, fetchPayoutCard, fetchPayoutDashboard} from '../actions'
import {getPayoutDetails, getPayoutHistory} from '../requests'
import type {PayoutDashboard, PayoutHistoryItem} from '../requests'
import type {MonthOption} from './months'

/** Whether the pro sells deals, which requires a profile under contract. Undefined until that is known. */
export function useIsSeller(): boolean | undefined {
  const dispatch = useAppDispatch()
  const hasContract = useAppSelector(state => state.supplier.profile.contractProfileList.length > 0)
  const isFetching = useAppSelector(state => state.supplier.profile.isFetchingProfiles)
  const hasFetched = useHasEnded(isFetching)
  useEffect(() => {
    if (hasContract) dispatch(fetchPayoutCard())
    else if (!isFetching) dispatch(fetchContractProfiles())
    // `isFetching` only matters when the screen opens: profiles that are in flight then are not requested again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dispatch, hasContract])
  useEffect(() => () => void dispatch(clearPayoutDashboard()), [dispatch])
  return hasContract || (hasFetched && !isFetching ? false : undefined)
}

export type EarningsTab = 'redeemed' | 'paid'

const NO_TRANSFERS: PayoutHistoryItem[] = []

/** A month's earnings, and all transfers so far. */
export function useEarnings(month: MonthOption, tab: EarningsTab) {
  const dispatch = useAppDispatch()
  const redeemed = useQueryWithError<PayoutDashboard>(['redeemded-order', month.value], () =>
    getPayoutDetails({startDay: month.value, endDay: month.endDate}),
  )
  const transfers = useQueryWithError<PayoutHistoryItem[]>(
    ['payout-history'],
    getPayoutHistory,
    false,
    {enabled: tab === 'paid'},
    NO_TRANSFERS,
  )
  const shown = tab === 'paid' ? transfers : redeemed
  const isRefetching = [redeemed, transfers].some(({isFetching, isLoading}) => isFetching && !isLoading)
  const isFetchingDashboard = useAppSelector(state => state.payout.fetchingPayoutDashboard)

  const {refetch} = shown
  const refresh = useCallback(() => {
    dispatch(fetchPayoutCard())
    dispatch(fetchPayoutDashboard())
    void refetch()
  }, [dispatch, refetch])
  return {
    earnings: redeemed,
    transfers: transfers.data,
    isLoading: shown.isLoading,
    error: shown.isError && !shown.isFetching ? shown.error : undefined,
    isRefreshing: isRefetching || isFetchingDashboard,
    refresh,
  }
}
