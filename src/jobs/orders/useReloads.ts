import {useEffect, useState} from 'react'
import {useSteady} from '@/Component/hooks'
import {useAppDispatch, useAppSelector} from '@/core'
import {addDealSoldListen, removeDealSoldListen} from './actions'
import {selectRedeemSuccess} from './selectors'

/** Brings the list up to date whenever a deal was sold or a code redeemed, as soon as nothing else loads in it. */
export function useReloads(isFetching: boolean, renew: () => Promise<unknown>) {
  const dispatch = useAppDispatch()
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  // Deals that were sold together are told one by one.
  const [isDue, setIsDue] = useState(false)
  // One at a time: should the earlier of two answer last, the newest order would vanish again.
  const [isRenewing, setIsRenewing] = useState(false)
  useEffect(() => {
    const {payload} = dispatch(addDealSoldListen(() => setIsDue(true)))
    return () => void dispatch(removeDealSoldListen(payload.id))
  }, [dispatch])
  useEffect(() => {
    if (hasRedeemed) setIsDue(true)
  }, [hasRedeemed])

  const run = useSteady(() => void renew().finally(() => setIsRenewing(false)))
  useEffect(() => {
    if (!isDue || isFetching || isRenewing) return
    setIsDue(false)
    setIsRenewing(true)
    run()
  }, [isDue, isFetching, isRenewing, run])
}
