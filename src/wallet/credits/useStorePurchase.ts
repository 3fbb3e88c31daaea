import {useState} from 'react'
import {
  BugReporter,
  buyCredit,
  checkLastIAPTransaction,
  getUser,
  requestAppEvent,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import {CANCELLED, storePurchase} from '@/platform/store-purchase'
import type {StoreError} from '@/platform/store-purchase/types'
import type {StorePriceItem} from './storeProducts'
import {forgetBuyer, getTransactionId, hasOpenSale, receiptBody, rememberBuyer, purchaseInProgress} from './storeSales'
import {creditsPendingError} from './texts'

/** Makes a purchase in the App Store, after a warning that the pro has to confirm. */
export function useStorePurchase() {
  const dispatch = useAppDispatch()
  const [selectedCredit, setSelectedCredit] = useState<StorePriceItem>()
  const {userId} = useAppSelector(getUser)

  const sendEvent = (code: string, data: string) => dispatch(requestAppEvent(code, data, true))

  /** The store may have taken the money before it failed: then the phone has a receipt. */
  const lookForReceipt = async (error: StoreError) => {
    const {code, message, nativeStackIOS: _stack, userInfo: _info, ...facts} = error
    const text = JSON.stringify({code, message, ...facts})
    sendEvent('PEIAP', text)
    const kept = await getTransactionId()
    if ('response' in kept) {
      sendEvent('PSR', JSON.stringify({transactionReceipt: kept.response}))
      dispatch(buyCredit(receiptBody(kept.response), {errorMessage: message}))
      return
    }
    const isPaid = await hasOpenSale()
    dispatch(checkLastIAPTransaction())
    dispatch(triggerLoadingComplete())
    dispatch(triggerError(isPaid ? creditsPendingError() : {errorMessage: message}))
    BugReporter.logError(text)
    sendEvent('PER', text)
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
    sendEvent('PINIT', JSON.stringify(item))
    try {
      await rememberBuyer(userId)
      const purchase = await storePurchase.purchase(productIdentifier)
      sendEvent('PS', JSON.stringify(purchase))
      dispatch(triggerLoadingComplete())
      if (purchase.transactionReceipt) dispatch(buyCredit(receiptBody(purchase.transactionReceipt)))
      else dispatch(checkLastIAPTransaction())
    } catch (cause) {
      const error = cause as StoreError
      if (error.code === CANCELLED) {
        dispatch(triggerLoadingComplete())
        void forgetBuyer()
      } else await lookForReceipt(error)
    }
  }

  return {
    selectedCredit,
    openBuyWarning: setSelectedCredit,
    inAppPurchaseCredit: () => {
      if (!selectedCredit || purchaseInProgress.current) return
      purchaseInProgress.current = true
      setSelectedCredit(undefined)
      void buy(selectedCredit).finally(() => void (purchaseInProgress.current = false))
    },
  }
}
