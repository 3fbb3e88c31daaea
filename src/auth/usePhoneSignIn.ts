import {useEffect, useRef, useState} from 'react'
import type {Displayable} from '@/Component/displayable'
import {USER_TYPE} from '@/buildSettings'
import type {PhoneNumber} from '@/intl/phone'
import {
  clearAuthError,
  login,
  preloadScreen,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
  useMutationWithError,
} from '@/core'
import type {ScreenNavigation} from '@/core'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {requestLoginSmsCode, requestSmsCode, verifyPhone} from './actions'
import type {PhoneVerificationParams} from './PhoneVerificationScreen'
import {checkPhoneExist} from './requests'
import type {UpdateProfileParams} from './updateProfileParams'
import {useChange} from './useChange'
import {useSmsRequest} from './useSmsRequest'

export interface PhoneLoginValues extends PhoneNumber {
  password?: string
}

const AUTHENTICATION = {form_id: 'authentication', business_model: 'Generic'}
const loginIdOf = ({countryCode, phone}: PhoneNumber) => countryCode + phone

/**
 * Signs in with a phone number, by the account's password or by a code sent to the number. If the number has no
 * account, the code verifies it, and the registration follows.
 */
export function usePhoneSignIn(navigation: ScreenNavigation, onRegisterSuccess?: () => void) {
  const dispatch = useAppDispatch()
  const isSigningIn = useAppSelector(state => state.auth.logging)
  const loginError = useAppSelector(state => state.auth.error)
  const isVerifying = useAppSelector(state => state.phone.phoneVerifing)
  const isVerified = useAppSelector(state => state.phone.phoneVerified)
  const check = useMutationWithError(checkPhoneExist, {}, true)
  const [mode, setMode] = useState<'sms' | 'password'>('sms')
  const [error, setError] = useState<Displayable>()
  /** The number that the code is sent to and, if it has no account, the code that the pro has typed. */
  const attempt = useRef<PhoneNumber & {hasAccount: boolean; vcode?: string}>(undefined)

  useEffect(() => {
    UniversalTracker.mpEventTrack('Form Step Viewed', {
      ...AUTHENTICATION,
      form_type: 'Authentication SMS Login',
      form_step: 1,
    })
    preloadScreen('PhoneVerification')
    return () => void dispatch(clearAuthError())
  }, [dispatch])

  const submitCode = (vcode: string) => {
    if (!attempt.current) return
    UniversalTracker.mpEventTrack('Form Step Completed', {
      ...AUTHENTICATION,
      form_type: 'Authentication',
      form_step: 2,
      form_question_id: 'vcode',
      form_question: 'Verficiation Code',
    })
    const {countryCode, phone, hasAccount} = attempt.current
    if (hasAccount) {
      dispatch(login({loginId: loginIdOf(attempt.current), vcode, loginMethod: 'SMS', slient: true}))
    } else {
      attempt.current.vcode = vcode
      dispatch(verifyPhone(countryCode, phone, vcode))
    }
  }

  const sms = useSmsRequest({
    onSent: () => {
      // If the pro has moved on to another screen meanwhile, the code screen doesn't open.
      if (!attempt.current || !navigation.isFocused()) return
      const {countryCode, phone, hasAccount} = attempt.current
      const params: PhoneVerificationParams = {
        countryCode,
        phone,
        validType: hasAccount ? 'loginSMS' : 'validSMS',
        skipInitialSend: true,
        onSubmit: submitCode,
      }
      navigation.navigate('PhoneVerification', params)
    },
    onFailed: failure => setError(failure.errorMessage),
  })

  useChange(isVerifying, () => {
    if (isVerifying || !isVerified || !attempt.current) return
    const {countryCode, phone, vcode} = attempt.current
    const params: UpdateProfileParams = {
      mode: 'register',
      methodFrom: 'phone',
      fields: ['email'],
      extraData: {countryCode, phone, vcode},
      onSuccessCallback: onRegisterSuccess,
    }
    // Also closes the code screen, which is still on top.
    clock.after(0, () => navigation.navigate('UpdateProfile', params))
  })

  useChange(isSigningIn, () => {
    if (!isSigningIn && mode === 'password') setError(loginError.errorMessage)
  })

  const isBusy = mode === 'sms' ? check.isLoading || sms.isRequesting : isSigningIn
  const submit = ({countryCode, phone, password}: PhoneLoginValues) => {
    const number = {countryCode, phone}
    setError(undefined)
    if (isBusy) return
    keyboard.dismiss()
    UniversalTracker.mpEventTrack('Form Step Viewed', {...AUTHENTICATION, form_type: 'Authentication', form_step: 2})
    if (mode === 'password') {
      dispatch(login({loginId: loginIdOf(number), password, slient: true, loginMethod: 'Phone'}))
      return
    }
    check.mutate(number, {
      onSuccess: ({data}) => {
        const hasAccount = data?.exists === true
        attempt.current = {...number, hasAccount}
        sms.send(hasAccount ? requestLoginSmsCode(countryCode, phone) : requestSmsCode(countryCode, phone, USER_TYPE))
      },
      onError: failure => setError(failure.errorMessage),
    })
  }

  return {
    mode,
    error,
    isBusy,
    submit,
    clearError: () => setError(undefined),
    switchMode() {
      setError(undefined)
      if (Object.keys(loginError).length) dispatch(clearAuthError())
      setMode(mode === 'sms' ? 'password' : 'sms')
    },
  }
}
