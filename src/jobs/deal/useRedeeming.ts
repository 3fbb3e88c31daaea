import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useStableCallback, useOnTurnTrue} from '@/Component/hooks'
import {navigationService, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {clearDealRedeemSucess, redeemCode, redeemCodeWithCheck, refetchTransactionDetail} from '../orders/actions'
import type {DealTransaction} from '../orders/requests'
import {selectIsOrderStale, selectRedeemSuccess} from '../orders/selectors'

/** "methods" and "typing" are two pages of the same sheet. */
export type RedeemStep = 'idle' | 'warning' | 'methods' | 'typing'

/**
 * The steps from the redeem button to a redeemed code: a warning the first time, then a sheet to choose between
 * scanning and typing. After a scanned code, "redeem again" goes straight back to the scanner.
 */
export function useRedeeming(
  {id = '', storeId}: Partial<DealTransaction>,
  lookedUpCode?: string,
  onSuccess?: () => void,
) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const [step, setStep] = useState<RedeemStep>('idle')
  /** Stays true until the sheet's closing animation has ended. */
  const [isSheetUp, setIsSheetUp] = useState(false)
  const [isSuccessRead, setIsSuccessRead] = useState(false)
  const [hasEverRedeemed, setHasEverRedeemed] = useState(false)
  const isWarned = useRef(false)
  const isScanNext = useRef(false)
  const lastMethod = useRef<'scan' | 'type'>('type')

  if (hasRedeemed && !hasEverRedeemed) setHasEverRedeemed(true)
  if (!hasRedeemed && isSuccessRead) setIsSuccessRead(false)

  const openSheet = (content: 'methods' | 'typing') => {
    setStep(content)
    setIsSheetUp(true)
  }
  const typeCode = useStableCallback(() => {
    lastMethod.current = 'type'
    openSheet('typing')
  })
  const openScanner = () => {
    lastMethod.current = 'scan'
    navigationService.navigate({
      routeName: 'RedeemDeal',
      params: {dealTransId: id, profileId: storeId, onInputClick: typeCode},
    })
  }

  const begin = (isNext = false) => {
    UniversalTracker.logEvent('Store', 'Redeem-Cta-Click', {storeId})
    if (hasRedeemed) dispatch(clearDealRedeemSucess())
    else if (lookedUpCode) return dispatch(redeemCode({redeemCode: lookedUpCode, storeId}))
    if (!isWarned.current) setStep('warning')
    else if (isNext && lastMethod.current === 'scan') openScanner()
    else openSheet('methods')
  }

  const isOrderStale = useAppSelector(selectIsOrderStale)
  // After a failed redemption, only a re-fetch shows how many service times are left.
  useOnTurnTrue(isOrderStale && !isSheetUp, () => void dispatch(refetchTransactionDetail(id)))

  const finish = useEffectEvent(() => {
    setStep('idle')
    onSuccess?.()
  })
  useEffect(() => {
    if (hasRedeemed) finish()
  }, [hasRedeemed])

  return {
    step,
    hasEverRedeemed,
    /** Waits until the sheet and the scanner have closed. */
    isSuccessShown: hasRedeemed && !isSuccessRead && !isSheetUp && isFocused,
    begin: () => void begin(),
    acceptWarning: () => {
      isWarned.current = true
      openSheet('methods')
    },
    close: () => setStep('idle'),
    typeCode,
    /** Closes the sheet; `onSheetGone` then opens the scanner. */
    scanCode: () => {
      isScanNext.current = true
      setStep('idle')
    },
    onSheetGone: () => {
      setIsSheetUp(false)
      if (isScanNext.current) openScanner()
      isScanNext.current = false
    },
    submit: (code: string) => {
      keyboard.dismiss()
      dispatch(redeemCodeWithCheck({code, dealTransId: id, profileId: storeId}))
    },
    dismissSuccess: () => setIsSuccessRead(true),
    redeemNext: () => begin(true),
  }
}
