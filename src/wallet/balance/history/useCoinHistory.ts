import {useEffect, useState} from 'react'
import {useSteady} from '@/Component/hooks'
import {getIsAuthenticated, getUser, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {useTurns} from '../../useTurns'
import {clearHistory, fetchTransactionHistory} from '../actions'
import {PAGE_SIZE} from '../requests'
import {monthsSince} from './months'

/** One month's credits, page by page; the rows always become those of the month and page that were chosen last. */
export function useCoinHistory(accountType: string) {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const {userId} = useAppSelector(getUser)
  const {transactionHistory, historyTotalCount, fetchingTransHistory: isFetching, creditError} =
    useAppSelector(state => state.account)
  const [months] = useState(() => monthsSince(userId, new Date(clock.now())))
  const [month, setMonth] = useState<string>()
  const [page, setPage] = useState(1)
  /** Until our own first answer the store may hold what somebody asked before. */
  const [status, setStatus] = useState<'waiting' | 'asked' | 'answered'>('waiting')
  const inTurn = useTurns(isFetching)

  const load = useSteady((ofMonth: string, toPage: number) =>
    inTurn(() => {
      setStatus(before => (before === 'waiting' ? 'asked' : before))
      dispatch(fetchTransactionHistory(ofMonth, PAGE_SIZE, (toPage - 1) * PAGE_SIZE, accountType))
    }))

  useEffect(() => {
    if (!isSignedIn) return
    return clock.afterInteractions(() => {
      // Without a month the back end answers for the present one.
      load('', 1)
      setMonth(months[0])
    })
  }, [isSignedIn, load, months])
  useEffect(() => {
    if (status === 'asked' && !isFetching) setStatus('answered')
    // The request leaves with the same drawing that tells of it.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isFetching])
  useEffect(() => () => void dispatch(clearHistory()), [dispatch])

  const pageCount = Math.ceil((historyTotalCount || 1) / PAGE_SIZE)
  const turnTo = (next: number) => {
    if (next < 1 || next > pageCount) return
    setPage(next)
    load(month ?? '', next)
  }
  const hasRows = status === 'answered'
  const isEmpty = hasRows && !isFetching && transactionHistory.length === 0
  return {
    months,
    month,
    page,
    pageCount,
    rows: hasRows ? transactionHistory : NO_ROWS,
    isLoading: isSignedIn && (!hasRows || isFetching),
    isEmpty,
    hasFailed: isEmpty && Object.keys(creditError).length > 0,
    turnTo,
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
