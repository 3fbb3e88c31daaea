import type {FormApi} from 'final-form'
import {useRef, useState} from 'react'
import {requestResetPasswordSmsCode, useChange, useSmsRequest} from '@/auth'
import type {PhoneVerificationParams} from '@/auth'
import type {Displayable} from '@/Component/displayable'
import {
  getUser, isUnanswered, navigationService, resetPassword, triggerError, useAppDispatch, useAppSelector,
  useMutationWithError,
} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {passwordChanger} from './changePassword'

export interface PasswordValues {
  /** The first one of an account that has none of its own yet. */
  password: string
  oldPassword: string
  newPassword: string
  confirmPassword: string
}

interface Failure {
  field: 'oldPassword' | 'newPassword'
  message?: Displayable
  /** The same values may do at the next try. */
  mayPass: boolean
}

/** The back end's word for a new password that will not do. */
const UNFIT_PASSWORD = '00165'

/**
 * Puts a new password on the account. The old one vouches for the change; where there is none that the person chose,
 * a code sent to the account's phone does.
 */
export function useNewPassword() {
  const dispatch = useAppDispatch()
  const {countryCode = '', phone = '', mustResetPassword} = useAppSelector(getUser)
  const isResetting = useAppSelector(state => state.auth.passwordUpdating)
  const isReset = useAppSelector(state => state.auth.passwordUpdated)
  const [isDone, setIsDone] = useState(false)
  const [failure, setFailure] = useState<Failure>()
  const [send] = useState(passwordChanger)
  /** Sent once the code is typed. */
  const chosen = useRef<string>(undefined)

  const change = useMutationWithError(send, {
    onSuccess: () => setIsDone(true),
    onError: error => setFailure({
      field: error.errorCode === UNFIT_PASSWORD ? 'newPassword' : 'oldPassword',
      message: error.errorMessage,
      mayPass: isUnanswered(error),
    }),
  }, true)

  const sms = useSmsRequest({
    onSent() {
      const params: PhoneVerificationParams = {
        countryCode,
        phone,
        validType: 'verifySMS',
        skipInitialSend: true,
        onSubmit: vcode => void dispatch(resetPassword({countryCode, phone, newPassword: chosen.current, vcode})),
      }
      navigationService.navigate({routeName: 'PhoneVerification', params})
    },
    onFailed: error => void dispatch(triggerError(error)),
  })

  useChange(isResetting, () => {
    if (isResetting || !isReset || chosen.current === undefined) return
    chosen.current = undefined
    navigationService.goBack()
    setIsDone(true)
  })

  const isBusy = change.isLoading || sms.isRequesting
  const submit = ({password, oldPassword, newPassword}: PasswordValues, form: FormApi<PasswordValues>) => {
    keyboard.dismiss()
    if (isBusy) return
    if (mustResetPassword) {
      chosen.current = password
      sms.send(requestResetPasswordSmsCode(countryCode, phone))
    } else {
      change.mutate({loginId: countryCode + phone, oldPassword, newPassword}, {onSuccess: () => form.restart()})
    }
  }
  return {isBusy, isDone, close: () => setIsDone(false), failure, clearFailure: () => setFailure(undefined), submit}
}
