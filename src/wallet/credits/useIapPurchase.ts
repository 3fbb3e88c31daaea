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
import type {IapPriceItem} from './iapProducts'
import {forgetBuyer, getTransactionId, hasOpenSale, receiptBody, rememberBuyer, purchaseInProgress} from './iapSales'
import {creditsPendingError} from './texts'

/** Makes a purchase in the App Store, after a warning that the pro has to confirm. */
export function useIapPurchase() {
  const dispatch = useAppDispatch()
  const [selectedCredit, setSelectedCredit] = useState<IapPriceItem>()
  const {userId} = useAppSelector(getUser)

  const sendEvent = (code: string, data: string) => dispatch(requestAppEvent(code, data, true))

  /** The store may have taken the money before it failed: then the phone has a receipt. */
  const lookForReceipt = async (error: StoreError) => {
    const {code, message, nativeStackIOS: _stack, userInfo: _info, ...details} = error
    const text = JSON.stringify({code, message, ...details})
    sendEvent('PEIAP', text)
    const receiptResult = await getTransactionId()
    if ('response' in receiptResult) {
      sendEvent('PSR', JSON.stringify({transactionReceipt: receiptResult.response}))
      dispatch(buyCredit(receiptBody(receiptResult.response), {errorMessage: message}))
      return
    }
    const isPaid = await hasOpenSale()
    dispatch(checkLastIAPTransaction())
    dispatch(triggerLoadingComplete())
    dispatch(triggerError(isPaid ? creditsPendingError() : {errorMessage: message}))
    BugReporter.logError(text)
    sendEvent('PER', text)
  }

  const buy = async (item: IapPriceItem) => {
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
