import {useEffect, useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import {getIsAuthenticated, getUser, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {useLatestRequest} from '../../useLatestRequest'
import {clearHistory, fetchTransactionHistory} from '../actions'
import {PAGE_SIZE} from '../requests'
import type {HistoryPage} from '../requests'
import {monthsSince} from './months'

const offsetOf = (page: number) => (page - 1) * PAGE_SIZE

/** One month's credit history, page by page. Never returns the rows of a month or page that was chosen before. */
export function useCoinHistory(accountType: string) {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const {userId} = useAppSelector(getUser)
  const {
    transactionHistory,
    historyTotalCount,
    fetchingTransHistory: isFetching,
    requestedHistoryPage,
    loadedHistoryPage,
  } = useAppSelector(state => state.account)
  const [months] = useState(() => monthsSince(userId, new Date(clock.now())))
  const [month, setMonth] = useState<string>()
  const [page, setPage] = useState(1)
  const sendLatest = useLatestRequest(isFetching)

  const load = useStableCallback((ofMonth: string, toPage: number) =>
    sendLatest(() => void dispatch(fetchTransactionHistory(ofMonth, PAGE_SIZE, offsetOf(toPage), accountType))),
  )

  useEffect(() => {
    if (!isSignedIn) return
    return clock.afterInteractions(() => {
      // Without a month the back end returns the current one.
      load('', 1)
      setMonth(months[0])
    })
  }, [isSignedIn, load, months])
  useEffect(() => () => void dispatch(clearHistory()), [dispatch])

  const isOfMonth = (historyPage?: HistoryPage) =>
    historyPage !== undefined && (historyPage.month || months[0]) === month
  const isChosen = (historyPage?: HistoryPage) => isOfMonth(historyPage) && historyPage?.offset === offsetOf(page)
  const isCurrent = isChosen(loadedHistoryPage)
  // The total count may still be that of another month.
  const pageCount = isOfMonth(loadedHistoryPage) ? Math.ceil((historyTotalCount || 1) / PAGE_SIZE) : page
  const rows = isCurrent ? transactionHistory : NO_ROWS
  return {
    months,
    month,
    page,
    pageCount,
    rows,
    isLoading: isSignedIn && (isFetching || !isChosen(requestedHistoryPage)),
    hasFailed: !isCurrent && !isFetching && isChosen(requestedHistoryPage),
    turnTo: (next: number) => {
      if (next < 1 || next > pageCount) return
      setPage(next)
      load(month ?? '', next)
    },
    refresh: () => load(month ?? '', page),
    chooseMonth: (next: string) => {
      if (next === month) return
      setMonth(next)
      setPage(1)
      load(next, 1)
    },
  }
}

const NO_ROWS: never[] = []
