import {useEffect, useRef} from 'react'
import {useAppSelector} from '@/core'

/** The value at the previous render; undefined at first. */
function usePrevious<Value>(value: Value) {
  const previous = useRef<Value>(undefined)
  useEffect(() => {
    previous.current = value
  })
  return previous.current
}

/** The progress of sending SMS codes, and the errors of sending or using one. */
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
/** A hook, although its name lacks `use`. */
export {usePhoneRedux as phoneRedux}
