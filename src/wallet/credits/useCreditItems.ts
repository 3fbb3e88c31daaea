import {useCallback, useEffect, useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import {fetchAllPriceItems, getIsAuthenticated, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {fetchRemainingCredit} from '../balance/actions'
import {useLatestRequest} from '../useLatestRequest'
import type {CreditItem} from './requests'
import {selectPayment} from './slice'

/**
 * The packages for sale. Their prices always match the promo code that the next bill will have, so that the price shown
 * is the one that is charged.
 */
export function useCreditItems() {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const {creditItemList, itemsCoupon, refusedCoupon, error, fetchingItems} = useAppSelector(selectPayment)
  /** The promo code that the pro entered last, accepted or not. */
  const [code, setCode] = useState('')
  const [hasLoaded, setHasLoaded] = useState(false)
  const sendLatest = useLatestRequest(fetchingItems)

  const isRefused = code !== '' && refusedCoupon === code
  const coupon = !isRefused && itemsCoupon === code ? code : ''
  const hasOtherPrices = itemsCoupon !== coupon

  const load = useCallback(
    (nextCode: string) => {
      setCode(nextCode)
      setHasLoaded(true)
      sendLatest(() => dispatch(fetchAllPriceItems(nextCode)))
    },
    [dispatch, sendLatest],
  )
  useEffect(() => {
    if (!isSignedIn) return
    return clock.afterInteractions(() => {
      load('')
      UniversalTracker.logEvent('Credit', 'Purchase-Load')
    })
  }, [isSignedIn, load])

  // Runs a moment after the pull gesture, when another code may have been entered.
  const reload = useStableCallback(() => load(isRefused ? '' : code))

  return {
    items: creditItemList,
    coupon,
    /** The item as it will be charged: without the discount of another promo code. */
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
