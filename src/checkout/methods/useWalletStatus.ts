import {useRef, useState} from 'react'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {lackedSession, triggerError, useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'
import {networkError} from '../ownTexts'
import {getWalletStatus} from '../requests'
import type {ProviderPaymentStatus, Wallet} from '../requests'
import {notCompleted} from './walletTexts'

/** The error to show for an unpaid bill. X Wallet gives no reasons. */
function reasonOf({paid, statusTitle, statusMessage}: ProviderPaymentStatus, wallet: Wallet): ErrorDialogRecord {
  if (wallet === 'xpay') return {errorMessage: notCompleted}
  return paid === false && (statusTitle || statusMessage)
    ? {errorHead: statusTitle || undefined, errorMessage: statusMessage}
    : {errorHead: '', errorMessage: notCompleted, alignCenter: true}
}

/** Checks with the wallet's provider whether the bill is paid, with one request at a time. */
export function useWalletStatus(wallet: Wallet, billId: string, onPaid: () => void) {
  const dispatch = useAppDispatch()
  const [isChecking, setIsChecking] = useState(false)
  const isInFlight = useRef(false)
  const [error, setError] = useState<ErrorDialogRecord>()

  const checkStatus = async () => {
    if (isInFlight.current) return
    isInFlight.current = true
    setIsChecking(true)
    try {
      const {data} = await getWalletStatus(wallet, billId)
      if (data?.paid) onPaid()
      else setError(reasonOf(data ?? {}, wallet))
    } catch (cause) {
      const failure = cause as ErrorRecord
      if (lackedSession(failure)) dispatch(triggerError(failure))
      else setError({errorMessage: failure.errorMessage ?? networkError})
    }
    isInFlight.current = false
    setIsChecking(false)
  }
  return {checkStatus, isChecking, error, clearError: () => setError(undefined)}
}
