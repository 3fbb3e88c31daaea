import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useSteady, useTurnsTrue} from '@/Component/hooks'
import {navigationService, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {clearDealRedeemSucess, redeemCode, redeemCodeWithCheck, renewTransactionDetail} from '../orders/actions'
import type {DealTransaction} from '../orders/requests'
import {selectIsOrderInDoubt, selectRedeemSuccess} from '../orders/selectors'

/** "methods" and "typing" are the two contents of one sheet. */
type Step = 'idle' | 'warning' | 'methods' | 'typing'

/**
 * The way from the button to a redeemed code: a warning the first time, then a sheet to choose between scanning
 * and typing. After a success it begins anew, by the same method.
 */
export function useRedeeming(
  {id = '', storeId}: Partial<DealTransaction>,
  lookedUpCode?: string,
  onSuccess?: () => void,
) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const [step, setStep] = useState<Step>('idle')
  /** Also while the sheet is still on its way down. */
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
  const type = useSteady(() => {
    lastMethod.current = 'type'
    openSheet('typing')
  })
  const openScanner = () => {
    lastMethod.current = 'scan'
    navigationService.navigate({
      routeName: 'RedeemDeal',
      params: {dealTransId: id, profileId: storeId, onInputClick: type},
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

  const isInDoubt = useAppSelector(selectIsOrderInDoubt)
  // What is left of the order is not known before it is read again.
  useTurnsTrue(isInDoubt && !isSheetUp, () => void dispatch(renewTransactionDetail(id)))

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
    /** Once sheet and scanner have gone. */
    isSuccessShown: hasRedeemed && !isSuccessRead && !isSheetUp && isFocused,
    begin: () => void begin(),
    acceptWarning: () => {
      isWarned.current = true
      openSheet('methods')
    },
    close: () => setStep('idle'),
    type,
    /** The camera opens when the sheet has gone. */
    scan: () => {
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
    readSuccess: () => setIsSuccessRead(true),
    redeemNext: () => begin(true),
  }
}
