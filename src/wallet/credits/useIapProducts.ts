import {useCallback, useEffect, useState} from 'react'
import {useIntl} from 'react-intl'
import {STORE_CREDIT_PRODUCTS} from '@/buildSettings'
import {useIsMounted, useStableCallback} from '@/Component/hooks'
import {
  BugReporter,
  checkLastIAPTransaction,
  getIsAuthenticated,
  triggerError,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import {clock} from '@/platform/clock'
import {storePurchase} from '@/platform/store-purchase'
import type {StoreProduct} from '@/platform/store-purchase/types'
import {fetchRemainingCredit} from '../balance/actions'

const cheapestFirst = (one: StoreProduct, other: StoreProduct) => one.price - other.price

/** The products in the App Store, and whether purchases are allowed on this phone. */
export function useIapProducts() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const [products, setProducts] = useState<StoreProduct[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const [mayPay, setMayPay] = useState(true)
  const isMounted = useIsMounted()

  const showIapIsOff = () =>
    dispatch(
      triggerError({
        errorHead: formatMessage({id: 'wallet.buyCredit.errorHead', defaultMessage: 'App內購買功能已關閉'}),
        errorMessage: formatMessage(iapIsOff),
        errorButton: formatMessage({id: 'wallet.buyCredit.errorButton', defaultMessage: '了解'}),
      }),
    )

  const load = useStableCallback(async () => {
    setIsLoading(true)
    // If this check fails, a purchase may still work.
    const canPay = await storePurchase.canPay().catch((error: unknown) => {
      BugReporter.logError(error)
      return undefined
    })
    if (!isMounted.current) return
    if (canPay === false) {
      if (mayPay) showIapIsOff()
    } else {
      dispatch(checkLastIAPTransaction())
      try {
        const found = await storePurchase.products(STORE_CREDIT_PRODUCTS)
        setProducts([...found].sort(cheapestFirst))
      } catch (error) {
        BugReporter.logError(error)
      }
    }
    setMayPay(canPay !== false)
    setIsLoading(false)
  })

  useEffect(() => {
    if (!isSignedIn) return
    return clock.afterInteractions(() => {
      void load()
      UniversalTracker.logEvent('Credit', 'Purchase-Load')
    })
  }, [isSignedIn, load])

  const refresh = useCallback(() => {
    dispatch(fetchRemainingCredit())
    clock.afterInteractions(() => void load())
  }, [dispatch, load])
  return {products, isLoading, mayPay, refresh}
}

export const iapIsOff = {
  id: 'wallet.buyCredit.errorMessage',
  defaultMessage:
    '你手機上的「App內購買」功能已被關閉。如你想使用「App內購買」，請到「設定」>「一般」>「功能限制」中，啟動「App內購買」。',
}
