import {useRef} from 'react'
import {useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'
import type {requestLoginSmsCode, requestResetPasswordSmsCode, requestSmsCode} from './actions'
import {phoneRedux} from './phoneRedux'
import {useChange} from './useChange'

type SmsRequest = ReturnType<typeof requestSmsCode | typeof requestLoginSmsCode | typeof requestResetPasswordSmsCode>

/**
 * Asks for an SMS and tells what became of it. The code screen above may send again: that is its own business
 * and leaves this screen alone.
 */
export function useSmsRequest({onSent, onFailed}: {onSent: () => void; onFailed?: (error: ErrorRecord) => void}) {
  const dispatch = useAppDispatch()
  const {isRequestingSmsCode, isSmsCodeSent, sendSmsError} = phoneRedux()
  const isOurs = useRef(false)

  useChange(isRequestingSmsCode, () => {
    if (isRequestingSmsCode || !isOurs.current) return
    isOurs.current = false
    if (isSmsCodeSent) onSent()
    else onFailed?.(sendSmsError)
  })

  return {
    isRequesting: isRequestingSmsCode,
    send(request: SmsRequest) {
      isOurs.current = true
      dispatch(request)
    },
  }
}
