import {useEffect, useRef, useState} from 'react'
import {USER_TYPE} from '@/buildSettings'
import {useBackPress} from '@/Component/hooks'
import {
  getIsAuthenticated,
  getUser,
  isUnanswered,
  LOGIN_METHODS_MP_PARAM_NAME,
  logout,
  navigationService,
  preloadScreen,
  register,
  revalidateToken,
  triggerError,
  triggerLoginSuccessNavigation,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
  useMutationWithError,
} from '@/core'
import type {ScreenNavigation} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {clearProfileError, clearSmsError, requestSmsCode, setupProfile} from './actions'
import {bindingFailure, isBoundAlready} from './bindingFailure'
import type {PhoneVerificationParams} from './PhoneVerificationScreen'
import {checkPhoneAndEmail} from './requests'
import type {AccountValues, UpdateProfileParams} from './updateProfileParams'
import {useChange} from './useChange'
import {useSmsRequest} from './useSmsRequest'

export interface UpdateProfileValues {
  email: string
  countryCode: string
  phone: string
  password: string
}

type HubDialog = 'leaveRegistration' | 'leaveUpdate' | 'bind' | 'created'

const trackedMethodOf = ({mode, methodFrom, extraData}: UpdateProfileParams) => {
  if (mode !== 'register') return undefined
  if (methodFrom !== 'social') return methodFrom === 'email' ? 'Email' : 'Phone'
  return extraData?.socialLoginType && LOGIN_METHODS_MP_PARAM_NAME[extraData.socialLoginType]
}

/**
 * Completes an account, whichever way it began: verifies the phone number by SMS if one was typed, then registers,
 * binds or updates the account. A registration that began by phone is left to the next screen, `CreatePassword`. The
 * results arrive through the store, mostly while another screen is on top.
 */
export function useUpdateProfile(navigation: ScreenNavigation, params: UpdateProfileParams) {
  const {mode, methodFrom, fields, extraData = {}, onSuccessCallback} = params
  const isRegistering = mode === 'register'
  const isSocial = isRegistering && methodFrom === 'social'
  /** The number may belong to an existing account, to which the provider's identity will be bound. */
  const purpose = isSocial ? 'bindUser' : undefined
  const dispatch = useAppDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const isUpdating = useAppSelector(state => state.profile.updating)
  const isUpdated = useAppSelector(state => state.profile.updated)
  const isAuthenticating = useAppSelector(state => state.auth.logging)
  const updateError = useAppSelector(state => state.profile.error)
  const user = useAppSelector(getUser)
  const isRefetchingAccount = useRef(false)
  const check = useMutationWithError(checkPhoneAndEmail, {}, true)
  const [dialog, setDialog] = useState<HubDialog>()
  const submitted = useRef<Partial<UpdateProfileValues>>({})

  useEffect(() => preloadScreen(methodFrom === 'phone' ? 'CreatePassword' : 'PhoneVerification'), [methodFrom])
  useEffect(
    () => () => {
      dispatch(clearSmsError())
      dispatch(clearProfileError())
    },
    [dispatch],
  )

  const saveAccount = (vcode: string) => {
    const {countryCode, phone, email, password} = submitted.current
    const values: AccountValues = {countryCode, phone, vcode, email, password}
    if (!isRegistering) {
      const contactFields = (['email', 'phone'] as const).filter(field => fields.includes(field))
      dispatch(setupProfile({...values, fields: contactFields}))
    } else if (isSocial) {
      extraData.submitSocialLogin?.(values)
    } else {
      dispatch(register({...values, ...extraData, slient: true}))
    }
  }

  const sms = useSmsRequest({
    onSent: () => {
      const {countryCode = '', phone = ''} = submitted.current
      const verification: PhoneVerificationParams = {
        countryCode,
        phone,
        validType: 'validSMS',
        purpose,
        skipInitialSend: true,
        stayRouteStack: isRegistering,
        onSubmit: saveAccount,
      }
      navigation.navigate('PhoneVerification', verification)
    },
  })
  const requestCode = () => {
    const {countryCode = '', phone = ''} = submitted.current
    sms.send(requestSmsCode(countryCode, phone, USER_TYPE, purpose))
  }

  const submit = (values: UpdateProfileValues) => {
    if (check.isLoading || sms.isRequesting || isUpdating) return
    submitted.current = values
    keyboard.dismiss()
    const {countryCode, phone, email} = values
    if (isSocial) {
      check.mutate(
        {email, countryCode, phone},
        {
          onSuccess: ({data}) => {
            if (isBoundAlready(extraData.socialLoginType, data)) dispatch(triggerError(bindingFailure()))
            else if (data?.exists) setDialog('bind')
            else requestCode()
          },
          onError: failure => dispatch(triggerError(bindingFailure(failure))),
        },
      )
    } else if (isRegistering && methodFrom === 'phone') {
      // The number has already been verified. The next screen registers the account.
      navigation.navigate('CreatePassword', {...extraData, email, onSuccessCallback})
    } else if (!isRegistering && !phone) {
      dispatch(setupProfile({email, fields: ['email']}))
    } else {
      requestCode()
    }
  }

  const answerBinding = (type: 'Confirm' | 'Cancel') => {
    UniversalTracker.mpEventTrack('Account Merge Clicked', {
      business_model: 'Generic',
      login_method: trackedMethodOf(params),
      type,
    })
    setDialog(undefined)
    if (type === 'Confirm') requestCode()
  }

  useChange(isAuthenticated, () => {
    if (!isAuthenticated || !isRegistering) return
    UniversalTracker.mpEventTrack('Authentication Success', {
      authentication_status: 'Account Creation Success',
      login_method: trackedMethodOf(params),
      business_model: 'Generic',
    })
    // Hidden while another screen is on top. `CreatePassword` shows a dialog of its own instead.
    setDialog('created')
  })

  // The re-fetched account decides what comes next. If the reply got lost, it also shows whether the change was saved.
  useChange(isUpdating, () => {
    isRefetchingAccount.current = !isUpdating && (isUpdated || isUnanswered(updateError))
    if (!isRefetchingAccount.current) return
    const {countryCode, phone, email} = submitted.current
    const saved = {...(email && {email}), ...(phone && {countryCode, phone, phoneVerified: true})}
    dispatch(revalidateToken(isUpdated ? saved : undefined))
  })
  useChange(isAuthenticating, () => {
    if (isAuthenticating || !isRefetchingAccount.current) return
    isRefetchingAccount.current = false
    if (isAuthenticated) {
      const isComplete = fields.every(field => (field === 'phone' ? user.phone && user.phoneVerified : user.email))
      // The account still lacks the typed data: the form stays open, so that the pro can try again.
      if (!isComplete) return
      dispatch(triggerLoginSuccessNavigation())
    } else {
      // The session has ended. The code screen may still be on top.
      if (!navigation.isFocused()) navigationService.goBack()
      navigation.dismiss?.()
    }
    onSuccessCallback?.()
  })

  const close = () => setDialog(isRegistering ? 'leaveRegistration' : 'leaveUpdate')
  // A signed-in pro would get back to the home tabs, which need a complete account: the dialog offers to sign out.
  useBackPress(isRegistering ? navigation.goBack : close)

  return {
    dialog,
    isBusy: check.isLoading || sms.isRequesting || isUpdating || isAuthenticating,
    submit,
    answerBinding,
    close,
    stay: () => setDialog(undefined),
    leave() {
      setDialog(undefined)
      if (!isRegistering) dispatch(logout(USER_TYPE))
      else if (isSocial) navigation.goBack()
      else navigation.dismiss?.()
    },
    finishRegistration() {
      setDialog(undefined)
      navigation.dismiss?.()
      onSuccessCallback?.()
    },
  }
}
