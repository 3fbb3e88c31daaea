import {useEffect, useRef, useState} from 'react'
import {useSteady, useTurnsTrue} from '@/Component/hooks'
import {useAppDispatch, useAppSelector} from '@/core'
import {addDealSoldListen, removeDealSoldListen} from './actions'
import type {DealTransaction} from './requests'
import {selectDealDetail, selectRedeemSuccess} from './selectors'

interface OrderList {
  /** The parameters that led to the list: others with each link, also where it was open already. */
  link?: object
  isFetching: boolean
  isInFront: boolean
  /** Whether the list says the same of an order that was read by itself. */
  agreesWith: (order: Partial<DealTransaction>) => boolean
  renew: () => Promise<unknown>
}

/**
 * Brings the list up to date whenever a deal was sold, a code redeemed, an order found changed or a link led to it, as soon
 * as nothing else loads in it. What fails is tried again when the pro is back at the list.
 */
export function useReloads({link, isFetching, isInFront, agreesWith, renew}: OrderList) {
  const dispatch = useAppDispatch()
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const order = useAppSelector(selectDealDetail)
  // Deals that were sold together are told one by one.
  const [isDue, setIsDue] = useState(false)
  // One at a time: should the earlier of two answer last, the newest order would vanish again.
  const [isRenewing, setIsRenewing] = useState(false)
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
  const compare = useSteady(() => {
    if (!agreesWith(order)) setIsDue(true)
  })
  useEffect(compare, [order, compare])
  useTurnsTrue(isInFront, () => {
    if (hasFailed.current) setIsDue(true)
  })

  const run = useSteady(async () => {
    try {
      await renew()
      hasFailed.current = false
    } catch {
      hasFailed.current = true
    }
    setIsRenewing(false)
  })
  useEffect(() => {
    if (!isDue || isFetching || isRenewing) return
    setIsDue(false)
    setIsRenewing(true)
    void run()
  }, [isDue, isFetching, isRenewing, run])
}
