import {useEffect, useRef, useState} from 'react'
import {useStableCallback, useOnTurnTrue} from '@/Component/hooks'
import {useAppDispatch, useAppSelector} from '@/core'
import {addDealSoldListen, removeDealSoldListen} from './actions'
import type {DealTransaction} from './requests'
import {selectDealDetail, selectRedeemSuccess} from './selectors'

interface AutoRefreshOptions {
  /** The route's parameters. Each link to the list brings a new object, even if the list is already open. */
  link?: object
  isFetching: boolean
  /** Whether the list's screen is in front. */
  isFocused: boolean
  /** Whether the list is up to date with an order that was fetched on its own. */
  agreesWith: (order: Partial<DealTransaction>) => boolean
  refetch: () => Promise<unknown>
}

/**
 * Re-fetches the list after a deal was sold, a code was redeemed, an order turned out to have changed, or a link led to
 * it. It waits while the list is loading, and tries again after a failure when the pro returns to the list.
 */
export function useAutoRefresh({link, isFetching, isFocused, agreesWith, refetch}: AutoRefreshOptions) {
  const dispatch = useAppDispatch()
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const order = useAppSelector(selectDealDetail)
  // A flag, because several deals sold at once are reported one by one and need only one re-fetch.
  const [isDue, setIsDue] = useState(false)
  // One re-fetch at a time: if the earlier of two answered last, the newest order would vanish again.
  const [isRefetching, setIsRefetching] = useState(false)
  const hasFailed = useRef(false)
  const [lastLink, setLastLink] = useState(link)
  if (link !== lastLink) {
    setLastLink(link)
    setIsDue(true)
  }
  useEffect(() => {
    const {payload} = dispatch(addDealSoldListen(() => setIsDue(true)))
    return () => void dispatch(removeDealSoldListen(payload.id))
  }, [dispatch])
  useEffect(() => {
    if (hasRedeemed) setIsDue(true)
  }, [hasRedeemed])
  const compare = useStableCallback(() => {
    if (!agreesWith(order)) setIsDue(true)
  })
  useEffect(compare, [order, compare])
  useOnTurnTrue(isFocused, () => {
    if (hasFailed.current) setIsDue(true)
  })

  const run = useStableCallback(async () => {
    try {
      await refetch()
      hasFailed.current = false
    } catch {
      hasFailed.current = true
    }
    setIsRefetching(false)
  })
  useEffect(() => {
    if (!isDue || isFetching || isRefetching) return
    setIsDue(false)
    setIsRefetching(true)
    void run()
  }, [isDue, isFetching, isRefetching, run])
}
