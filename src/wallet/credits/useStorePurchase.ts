import {useRef, useState} from 'react'
import {
  BugReporter, buyCredit, checkLastIAPTransaction, requestAppEvent, triggerError, triggerLoading, triggerLoadingComplete,
  UniversalTracker, useAppDispatch,
} from '@/core'
import {CANCELLED, storePurchase} from '@/platform/store-purchase'
import type {StoreError} from '@/platform/store-purchase/types'
import type {StorePriceItem} from './storeProducts'
import {getTransactionId, receiptBody} from './storeSaga'

/** One purchase in the phone's own store, after a word of warning. */
export function useStorePurchase() {
  const dispatch = useAppDispatch()
  const [selectedCredit, setSelectedCredit] = useState<StorePriceItem>()
  const isPurchasing = useRef(false)

  const tell = (code: string, data: string) => dispatch(requestAppEvent(code, data, true))

  /** The store may have taken the money before it failed: then the phone has a receipt. */
  const lookForReceipt = async (error: StoreError) => {
    const {code, message, nativeStackIOS: _stack, userInfo: _info, ...facts} = error
    const text = JSON.stringify({code, message, ...facts})
    tell('PEIAP', text)
    const kept = await getTransactionId()
    if ('response' in kept) {
      tell('PSR', JSON.stringify({transactionReceipt: kept.response}))
      dispatch(buyCredit(receiptBody(kept.response), {errorMessage: message}))
      return
    }
    dispatch(checkLastIAPTransaction())
    dispatch(triggerLoadingComplete())
    dispatch(triggerError({errorMessage: message}))
    BugReporter.logError(text)
    tell('PER', text)
  }

  const buy = async (item: StorePriceItem) => {
    const {credit, price, productIdentifier} = item
    UniversalTracker.mpEventTrack('Credits Purchase Started', {
      credit,
      vertial_name: 'Lead',
      original_amount: price / 100,
      originCurrency: undefined,
    })
    dispatch(triggerLoading())
    UniversalTracker.logEvent('Credit', 'Purchase-Enter')
    tell('PINIT', JSON.stringify(item))
    try {
      const purchase = await storePurchase.purchase(productIdentifier)
      tell('PS', JSON.stringify(purchase))
      dispatch(triggerLoadingComplete())
      if (purchase.transactionReceipt) dispatch(buyCredit(receiptBody(purchase.transactionReceipt)))
      else dispatch(checkLastIAPTransaction())
    } catch (cause) {
      const error = cause as StoreError
      if (error.code === CANCELLED) dispatch(triggerLoadingComplete())
      else await lookForReceipt(error)
    }
  }

  return {
    selectedCredit,
    openBuyWarning: setSelectedCredit,
    inAppPurchaseCredit: () => {
      if (!selectedCredit || isPurchasing.current) return
      isPurchasing.current = true
      setSelectedCredit(undefined)
      void buy(selectedCredit).finally(() => {
        isPurchasing.current = false
      })
    },
  }
}
