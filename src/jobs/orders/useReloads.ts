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
  useEffect(() => {
    const {payload} = dispatch(addDealSoldListen(() => setIsDue(true)))
    return () => void dispatch(removeDealSoldListen(payload.id))
  }, [dispatch])
  useEffect(() => {
    if (hasRedeemed) setIsDue(true)
  }, [hasRedeemed])

  const run = useSteady(() => void renew())
  useEffect(() => {
    if (!isDue || isFetching) return
    setIsDue(false)
    run()
  }, [isDue, isFetching, run])
}
