import {useEffect, useRef} from 'react'
import {useIntl} from 'react-intl'
import {useSteady} from '@/Component/hooks'
import {checkLastIAPTransaction, triggerError, useAppDispatch, useAppSelector} from '@/core'
import {selectPayment} from './slice'

/** Sends the phone's receipt once more, unless that is under way, and tells when it brought credits after all. */
export function useLastReceipt() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {isCheckingLastIAPTrans: isChecking, newAppleReceipt: isNew} = useAppSelector(selectPayment)

  const tell = useSteady(() =>
    dispatch(triggerError({
      errorMessage: formatMessage({
        id: 'supplier.buyCredit.restoreNewReceiptSuccessful',
        defaultMessage: '已成功還原上一次購買記錄,可返回上一頁查看金幣記錄',
      }),
    })))
  const wasChecking = useRef(isChecking)
  useEffect(() => {
    if (wasChecking.current && !isChecking && isNew) tell()
    wasChecking.current = isChecking
  }, [isChecking, isNew, tell])

  return useSteady(() => {
    if (!isChecking) dispatch(checkLastIAPTransaction())
  })
}
