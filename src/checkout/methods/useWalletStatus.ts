import {useRef, useState} from 'react'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {isFromPreviousSession} from '@/core'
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
      const {errorMessage = networkError} = cause as ErrorRecord
      if (!isFromPreviousSession(cause)) setError({errorMessage})
    }
    isInFlight.current = false
    setIsChecking(false)
  }
  return {checkStatus, isChecking, error, clearError: () => setError(undefined)}
}
