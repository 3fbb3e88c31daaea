import {useEffect, useEffectEvent, useState} from 'react'
import {useIntl} from 'react-intl'
import {USER_TYPE} from '@/buildSettings'
import {Button} from '@/Component/buttons/Button'
import {clearAuthError, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {
  clearProfileError,
  clearSmsError,
  requestLoginSmsCode,
  requestResetPasswordSmsCode,
  requestSmsCode,
} from '../actions'
import type {PhoneVerificationParams} from '../PhoneVerificationScreen'
import {SmsCountDown} from '../SmsCountDown'
import {useChange} from '../useChange'

const TICK_MS = 1000

/**
 * Sends another code when pressed, at most once a minute. On mount it sends the first code, unless one has just been
 * sent. The countdown's state is here and not in the screen, so that it re-renders only this button.
 */
export function ResendButton({params, isCodeInUse}: {params: PhoneVerificationParams; isCodeInUse: boolean}) {
  const {countryCode, phone, validType, userType = USER_TYPE, purpose, skipInitialSend} = params
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const isSent = useAppSelector(state => state.phone.isSmsCodeSent)
  const isRequesting = useAppSelector(state => state.phone.isRequestingSmsCode)
  const [seconds, setSeconds] = useState(() => SmsCountDown.secondsLeft(phone))
  const isCounting = seconds > 0

  const startCount = () => {
    SmsCountDown.start(phone)
    setSeconds(SmsCountDown.secondsLeft(phone))
  }
  const send = () => {
    dispatch(clearSmsError())
    dispatch(clearAuthError())
    dispatch(clearProfileError())
    if (validType === 'verifySMS') dispatch(requestResetPasswordSmsCode(countryCode, phone))
    else if (validType === 'loginSMS') dispatch(requestLoginSmsCode(countryCode, phone))
    else dispatch(requestSmsCode(countryCode, phone, userType, purpose))
  }

  const startOnMount = useEffectEvent(() => {
    if (isCounting) return
    if (skipInitialSend) startCount()
    else send()
  })
  useEffect(() => startOnMount(), [])

  useChange(isSent, () => {
    if (isSent) startCount()
  })

  useEffect(() => {
    if (!isCounting) return
    return clock.every(TICK_MS, () => setSeconds(SmsCountDown.secondsLeft(phone)))
  }, [isCounting, phone])

  const isBusy = isRequesting || isCodeInUse
  const text = formatMessage(
    {id: 'phoneVerificationScreen.resendVcode', defaultMessage: '重發驗證碼{second}'},
    {second: isCounting ? ` (${seconds}s)` : ''},
  )
  // The English text already has a space before the seconds.
  const label = text.replace(/ +/g, ' ').trim()
  return (
    <Button
      color="appColor"
      disabled={isCounting || isBusy}
      label={label}
      loading={isBusy}
      onPress={send}
      size="tiny"
    />
  )
}
