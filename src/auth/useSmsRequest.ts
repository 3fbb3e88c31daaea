import {useRef} from 'react'
import {useAppDispatch, useAppSelector} from '@/core'
import type {ErrorRecord} from '@/core'
import type {requestLoginSmsCode, requestSmsCode} from './actions'
import {useChange} from './useChange'

type SmsRequest = ReturnType<typeof requestSmsCode | typeof requestLoginSmsCode>

/**
 * Asks for an SMS and tells what became of it. The code screen above may send again: that is its own business
 * and leaves this screen alone.
 */
export function useSmsRequest({onSent, onFailed}: {onSent: () => void; onFailed?: (error: ErrorRecord) => void}) {
  const dispatch = useAppDispatch()
  const isRequesting = useAppSelector(state => state.phone.isRequestingSmsCode)
  const isSent = useAppSelector(state => state.phone.isSmsCodeSent)
  const error = useAppSelector(state => state.phone.error)
  const isOurs = useRef(false)

  useChange(isRequesting, () => {
    if (isRequesting || !isOurs.current) return
    isOurs.current = false
    if (isSent) onSent()
    else onFailed?.(error)
  })

  return {
    isRequesting,
    send(request: SmsRequest) {
      isOurs.current = true
      dispatch(request)
    },
  }
}
