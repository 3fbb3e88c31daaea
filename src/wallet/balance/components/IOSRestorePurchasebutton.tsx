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
import {hasOpenSale, isOthersSale, receiptBody} from '../../credits/storeSales'
import {paidInAdvance, paidInVain} from '../../credits/texts'

const texts = {
  noRecord: {id: 'wallet.walletManagement.noRecord', defaultMessage: '沒有相關購買記錄'},
  storeFailed: {id: 'wallet.walletManagement.restorePurchaseItuneError', defaultMessage: '連接iTunes失敗，請稍後再試'},
  failed: {id: 'wallet.walletManagement.restorePurchaseFailed', defaultMessage: '還原失敗，請稍後再試'},
}

const log = (event: string) => UniversalTracker.logEvent('Credit', `IOS-Restore-Button-${event}`)

/** Sends what the phone's store sold once more, for credits that never arrived. */
export function IOSRestorePurchasebutton({onRefresh}: {onRefresh: () => void}) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {restoringIAP, restoreSuccess, restoreFailed, newAppleReceipt, storeSale, storeSaleRefusal} =
    useAppSelector(selectPayment)
  const {userId} = useAppSelector(getUser)
  const [showSuccessBox, setShowSuccessBox] = useState(false)
  const isReading = useRef(false)

  const tell = (text: keyof typeof texts) => dispatch(triggerError({errorMessage: formatMessage(texts[text])}))
  const stop = (event: string, text: keyof typeof texts) => {
    log(event)
    dispatch(triggerLoadingComplete())
    tell(text)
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
        dispatch(triggerError(paidInAdvance()))
        dispatch(checkLastIAPTransaction(true))
      } else {
        stop('no-record', 'noRecord')
      }
    } catch {
      stop('itune-error', 'storeFailed')
    } finally {
      isReading.current = false
    }
  }

  const before = useRef({restoringIAP, restoreSuccess, restoreFailed})
  const follow = useEffectEvent(() => {
    const was = before.current
    before.current = {restoringIAP, restoreSuccess, restoreFailed}
    if (was.restoringIAP && !restoringIAP) dispatch(triggerLoadingComplete())
    if (!was.restoreSuccess && restoreSuccess) {
      if (newAppleReceipt) setShowSuccessBox(true)
      else tell('noRecord')
    }
    if (!was.restoreFailed && restoreFailed) {
      if (storeSale === 'refused') dispatch(triggerError(paidInVain(storeSaleRefusal)))
      else tell('failed')
    }
  })
  useEffect(() => follow(), [restoringIAP, restoreSuccess, restoreFailed])

  const uncover = useEffectEvent(() => {
    if (restoringIAP) dispatch(triggerLoadingComplete())
  })
  // A link may lead away meanwhile; nobody else would lift the cover.
  useEffect(() => () => uncover(), [])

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
