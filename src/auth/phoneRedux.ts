import {useEffect, useRef} from 'react'
import {useAppSelector} from '@/core'

/** What it was when the screen was last drawn; nothing at first. */
function usePrevious<Value>(value: Value) {
  const previous = useRef<Value>(undefined)
  useEffect(() => {
    previous.current = value
  })
  return previous.current
}

/** How the sending of codes goes, and what stands in the way of those who typed one. */
function usePhoneRedux() {
  const isSmsCodeSent = useAppSelector(state => state.phone.isSmsCodeSent)
  const isRequestingSmsCode = useAppSelector(state => state.phone.isRequestingSmsCode)
  return {
    isSmsCodeSent,
    prevIsSmsCodeSent: usePrevious(isSmsCodeSent),
    isRequestingSmsCode,
    prevIsRequestingSmsCode: usePrevious(isRequestingSmsCode),
    sendSmsError: useAppSelector(state => state.phone.error),
    loginError: useAppSelector(state => state.auth.error),
    profileUpdateError: useAppSelector(state => state.profile.error),
  }
}
export {usePhoneRedux as phoneRedux}
