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
import {forgetBuyer, getTransactionId, hasOpenSale, receiptBody, rememberBuyer, storeVisit} from './storeSales'
import {paidInAdvance} from './texts'

/** One purchase in the phone's own store, after a word of warning. */
export function useStorePurchase() {
  const dispatch = useAppDispatch()
  const [selectedCredit, setSelectedCredit] = useState<StorePriceItem>()
  const {userId} = useAppSelector(getUser)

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
    const isPaid = await hasOpenSale()
    dispatch(checkLastIAPTransaction())
    dispatch(triggerLoadingComplete())
    dispatch(triggerError(isPaid ? paidInAdvance() : {errorMessage: message}))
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
      await rememberBuyer(userId)
      const purchase = await storePurchase.purchase(productIdentifier)
      tell('PS', JSON.stringify(purchase))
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
      if (!selectedCredit || storeVisit.isOpen) return
      storeVisit.isOpen = true
      setSelectedCredit(undefined)
      void buy(selectedCredit).finally(() => void (storeVisit.isOpen = false))
    },
  }
}
