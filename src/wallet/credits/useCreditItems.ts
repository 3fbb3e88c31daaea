import {useCallback, useEffect, useState} from 'react'
import {useSteady} from '@/Component/hooks'
import {fetchAllPriceItems, getIsAuthenticated, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {fetchRemainingCredit} from '../balance/actions'
import {useTurns} from '../useTurns'
import type {CreditItem} from './requests'
import {selectPayment} from './slice'

/**
 * The packages for sale, priced for the promo code that the next bill will carry and for no other: the price that
 * shows is the one that is charged.
 */
export function useCreditItems() {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const {creditItemList, itemsCoupon, refusedCoupon, error, fetchingItems} = useAppSelector(selectPayment)
  /** As the pro gave it last; whether it holds, only the back end knows. */
  const [code, setCode] = useState('')
  const [hasLoaded, setHasLoaded] = useState(false)
  const inTurn = useTurns(fetchingItems)

  const isRefused = code !== '' && refusedCoupon === code
  const coupon = !isRefused && itemsCoupon === code ? code : ''
  const hasOtherPrices = itemsCoupon !== coupon

  const load = useCallback(
    (nextCode: string) => {
      setCode(nextCode)
      setHasLoaded(true)
      inTurn(() => dispatch(fetchAllPriceItems(nextCode)))
    },
    [dispatch, inTurn],
  )
  useEffect(() => {
    if (!isSignedIn) return
    return clock.afterInteractions(() => {
      load('')
      UniversalTracker.logEvent('Credit', 'Purchase-Load')
    })
  }, [isSignedIn, load])

  // It runs a moment after the pull: by then another code may have been given.
  const reload = useSteady(() => load(isRefused ? '' : code))

  return {
    items: creditItemList,
    coupon,
    /** An item as it is sold now. */
    priced: (item: CreditItem): CreditItem => (hasOtherPrices ? {...item, discountPrice: undefined} : item),
    isLoading: fetchingItems || !hasLoaded,
    /** The prices are about to change. */
    isPricing: fetchingItems && itemsCoupon !== code,
    refusal: isRefused ? error.errorMessage : undefined,
    isDiscounted: coupon !== '' && !fetchingItems && !!creditItemList[0]?.discountPrice,
    hasFailed: hasLoaded && !fetchingItems && creditItemList.length === 0,
    applyCode: load,
    refresh: () => {
      dispatch(fetchRemainingCredit())
      clock.afterInteractions(reload)
    },
  }
}
