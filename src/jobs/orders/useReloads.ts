import {useEffect, useRef} from 'react'
import {useSteady} from '@/Component/hooks'
import {useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {addDealSoldListen, removeDealSoldListen} from './actions'
import {selectRedeemSuccess} from './selectors'

/** Loads the list again whenever a deal was sold or a code redeemed. */
export function useReloads(refetch: () => unknown) {
  const dispatch = useAppDispatch()
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const reload = useSteady(() => void refetch())

  const cancelReload = useRef(() => {})
  useEffect(() => {
    const {payload} = dispatch(
      addDealSoldListen(() => {
        // Deals that were sold together are told one by one.
        cancelReload.current()
        cancelReload.current = clock.after(0, reload)
      }),
    )
    return () => {
      cancelReload.current()
      dispatch(removeDealSoldListen(payload.id))
    }
  }, [dispatch, reload])

  useEffect(() => {
    if (hasRedeemed) reload()
  }, [hasRedeemed, reload])
}
