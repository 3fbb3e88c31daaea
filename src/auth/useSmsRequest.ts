import {useRef} from 'react'
import {useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'
import type {requestLoginSmsCode, requestResetPasswordSmsCode, requestSmsCode} from './actions'
import {phoneRedux} from './phoneRedux'
import {useChange} from './useChange'

type SmsRequest = ReturnType<typeof requestSmsCode | typeof requestLoginSmsCode | typeof requestResetPasswordSmsCode>

/**
 * Requests an SMS code and reports the outcome. When the code screen on top requests another one, the callbacks are not
 * called.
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
