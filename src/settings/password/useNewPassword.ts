import type {FormApi} from 'final-form'
import {useRef, useState} from 'react'
import {requestResetPasswordSmsCode, useChange, useSmsRequest} from '@/auth'
import type {PhoneVerificationParams} from '@/auth'
import type {Displayable} from '@/Component/displayable'
import {
  getUser,
  isSessionOver,
  isUnanswered,
  navigationService,
  resetPassword,
  triggerError,
  useAppDispatch,
  useAppSelector,
  useMutationWithError,
} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {changePassword} from './changePassword'
import {maybeChanged} from './texts'

export interface PasswordValues {
  /** The first password, if the pro has not chosen one yet. */
  password: string
  oldPassword: string
  newPassword: string
  confirmPassword: string
}

/** The back end refused the value of a field. The form stays blocked until the pro changes something. */
interface Refusal {
  field: 'oldPassword' | 'newPassword'
  message?: Displayable
}

/** The back end's code for a new password that it does not accept. Any other refusal is about the old one. */
const BAD_NEW_PASSWORD = '00165'

/** Sets a new password. The change is authorised by the old one or, if the pro has never chosen one, by an SMS code. */
export function useNewPassword() {
  const dispatch = useAppDispatch()
  const {countryCode = '', phone = '', mustResetPassword} = useAppSelector(getUser)
  const isResetting = useAppSelector(state => state.auth.passwordUpdating)
  const isReset = useAppSelector(state => state.auth.passwordUpdated)
  const resetError = useAppSelector(state => state.auth.error)
  const [isDone, setIsDone] = useState(false)
  const [refusal, setRefusal] = useState<Refusal>()
  /** The new password, which is sent together with the SMS code. */
  const chosenPassword = useRef<string>(undefined)

  const change = useMutationWithError(
    changePassword,
    {
      onSuccess: () => setIsDone(true),
      onError(error) {
        if (isUnanswered(error)) dispatch(triggerError({errorMessage: maybeChanged}))
        else if (isSessionOver(error)) dispatch(triggerError(error))
        else
          setRefusal({
            field: error.errorCode === BAD_NEW_PASSWORD ? 'newPassword' : 'oldPassword',
            message: error.errorMessage,
          })
      },
    },
    true,
  )

  const sms = useSmsRequest({
    onSent() {
      const params: PhoneVerificationParams = {
        countryCode,
        phone,
        validType: 'verifySMS',
        skipInitialSend: true,
        onSubmit: vcode =>
          void dispatch(resetPassword({countryCode, phone, newPassword: chosenPassword.current, vcode})),
      }
      navigationService.navigate({routeName: 'PhoneVerification', params})
    },
    onFailed: error => void dispatch(triggerError(error)),
  })

  useChange(isResetting, () => {
    if (isResetting || chosenPassword.current === undefined) return
    if (!isReset) {
      // The screen for the SMS code shows the error, unless the pro has left it.
      if (!navigationService.isShown('PhoneVerification')) dispatch(triggerError(resetError))
      return
    }
    chosenPassword.current = undefined
    navigationService.closeIfShown('PhoneVerification')
    setIsDone(true)
  })

  const isBusy = change.isLoading || sms.isRequesting
  const submit = ({password, oldPassword, newPassword}: PasswordValues, form: FormApi<PasswordValues>) => {
    keyboard.dismiss()
    if (isBusy) return
    if (mustResetPassword) {
      chosenPassword.current = password
      sms.send(requestResetPasswordSmsCode(countryCode, phone))
    } else {
      change.mutate({loginId: countryCode + phone, oldPassword, newPassword}, {onSuccess: () => form.restart()})
    }
  }
  return {isBusy, isDone, close: () => setIsDone(false), refusal, clearRefusal: () => setRefusal(undefined), submit}
}
