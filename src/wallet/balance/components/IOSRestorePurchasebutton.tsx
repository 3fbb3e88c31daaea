import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import {
  checkLastIAPTransaction,
  getUser,
  restorIAPurchase,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import {storePurchase} from '@/platform/store-purchase'
import {selectPayment} from '../../credits/slice'
import {hasOpenSale, isOthersSale, receiptBody} from '../../credits/iapSales'
import {creditsPendingError, saleRefusedError} from '../../credits/texts'

const texts = {
  noRecord: {id: 'wallet.walletManagement.noRecord', defaultMessage: '沒有相關購買記錄'},
  storeFailed: {id: 'wallet.walletManagement.restorePurchaseItuneError', defaultMessage: '連接iTunes失敗，請稍後再試'},
  failed: {id: 'wallet.walletManagement.restorePurchaseFailed', defaultMessage: '還原失敗，請稍後再試'},
}

const log = (event: string) => UniversalTracker.logEvent('Credit', `IOS-Restore-Button-${event}`)

/** Sends the App Store's receipt once more, for credits that were paid for but never arrived. */
export function IOSRestorePurchasebutton({onRefresh}: {onRefresh: () => void}) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {restoringIAP, restoreSuccess, restoreFailed, newAppleReceipt, iapSale, iapSaleRefusal} =
    useAppSelector(selectPayment)
  const {userId} = useAppSelector(getUser)
  const [showSuccessBox, setShowSuccessBox] = useState(false)
  const isReading = useRef(false)

  const showMessage = (text: keyof typeof texts) => dispatch(triggerError({errorMessage: formatMessage(texts[text])}))
  const giveUp = (event: string, text: keyof typeof texts) => {
    log(event)
    dispatch(triggerLoadingComplete())
    showMessage(text)
  }
  const restore = async () => {
    if (restoringIAP || isReading.current) return
    isReading.current = true
    dispatch(triggerLoading({noAnimation: true}))
    log('click')
    try {
      const receipt = await storePurchase.receipt(true)
      if (receipt) {
        log('submit-buy')
        dispatch(restorIAPurchase(receiptBody(receipt)))
      } else if ((await hasOpenSale()) && !(await isOthersSale(userId))) {
        dispatch(triggerLoadingComplete())
        dispatch(triggerError(creditsPendingError()))
        dispatch(checkLastIAPTransaction(true))
      } else {
        giveUp('no-record', 'noRecord')
      }
    } catch {
      giveUp('itune-error', 'storeFailed')
    } finally {
      isReading.current = false
    }
  }

  const previousState = useRef({restoringIAP, restoreSuccess, restoreFailed})
  const reportResult = useEffectEvent(() => {
    const previous = previousState.current
    previousState.current = {restoringIAP, restoreSuccess, restoreFailed}
    if (previous.restoringIAP && !restoringIAP) dispatch(triggerLoadingComplete())
    if (!previous.restoreSuccess && restoreSuccess) {
      if (newAppleReceipt) setShowSuccessBox(true)
      else showMessage('noRecord')
    }
    if (!previous.restoreFailed && restoreFailed) {
      if (iapSale === 'refused') dispatch(triggerError(saleRefusedError(iapSaleRefusal)))
      else showMessage('failed')
    }
  })
  useEffect(() => reportResult(), [restoringIAP, restoreSuccess, restoreFailed])

  const hideLoading = useEffectEvent(() => {
    if (restoringIAP) dispatch(triggerLoadingComplete())
  })
  // A link may close the screen meanwhile. Without this, the loading overlay would stay.
  useEffect(() => () => hideLoading(), [])

  const closeSuccess = () => {
    setShowSuccessBox(false)
    onRefresh()
  }
  return (
    <>
      <SettingsRowItem
        farRightIcon
        leftText={<FormattedMessage id="wallet.walletManagement.restorePurchase" defaultMessage="還原購買記錄" />}
        onPress={() => void restore()}
      />
      <ConfirmBoxModal
        isVisible={showSuccessBox}
        message={
          <FormattedMessage id="wallet.walletManagement.restorePurchaseSuccess" defaultMessage="已成功還原購買記錄" />
        }
        onConfirmPress={closeSuccess}
      />
    </>
  )
}
