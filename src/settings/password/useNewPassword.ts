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
  /** The first one of an account that has none of its own yet. */
  password: string
  oldPassword: string
  newPassword: string
  confirmPassword: string
}

/** The back end has refused what a field holds: the same values would not do at the next try either. */
interface Refusal {
  field: 'oldPassword' | 'newPassword'
  message?: Displayable
}

/** The back end's code for a new password that will not do. Whatever else it refuses, it refuses the old one. */
const BAD_NEW_PASSWORD = '00165'

/**
 * Puts a new password on the account. The old one vouches for the change; where there is none that the person chose,
 * a code sent to the account's phone does.
 */
export function useNewPassword() {
  const dispatch = useAppDispatch()
  const {countryCode = '', phone = '', mustResetPassword} = useAppSelector(getUser)
  const isResetting = useAppSelector(state => state.auth.passwordUpdating)
  const isReset = useAppSelector(state => state.auth.passwordUpdated)
  const resetError = useAppSelector(state => state.auth.error)
  const [isDone, setIsDone] = useState(false)
  const [refusal, setRefusal] = useState<Refusal>()
  /** Sent once the code is typed. */
  const chosen = useRef<string>(undefined)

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
        onSubmit: vcode => void dispatch(resetPassword({countryCode, phone, newPassword: chosen.current, vcode})),
      }
      navigationService.navigate({routeName: 'PhoneVerification', params})
    },
    onFailed: error => void dispatch(triggerError(error)),
  })

  useChange(isResetting, () => {
    if (isResetting || chosen.current === undefined) return
    if (!isReset) {
      // The code screen tells it, unless it was left meanwhile.
      if (!navigationService.isShown('PhoneVerification')) dispatch(triggerError(resetError))
      return
    }
    chosen.current = undefined
    navigationService.leave('PhoneVerification')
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
  return {isBusy, isDone, close: () => setIsDone(false), refusal, clearRefusal: () => setRefusal(undefined), submit}
}
