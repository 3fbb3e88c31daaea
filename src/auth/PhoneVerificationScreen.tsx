import {useLayoutEffect, useRef} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {clearAuthError, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clearProfileError, clearSmsError} from './actions'
import type {SmsCodeRequest} from './actions'
import {AuthPage} from './components/AuthPage'
import {ResendButton} from './components/ResendButton'
import {VcodeField} from './components/VcodeField'
import {phoneRedux} from './phoneRedux'

export interface PhoneVerificationParams {
  countryCode: string
  phone: string
  /** What the SMS code is for: verifying a number, signing in, or replacing a password. */
  validType?: 'validSMS' | 'loginSMS' | 'verifySMS'
  userType?: string
  /** Sent along when this screen requests a code. */
  purpose?: SmsCodeRequest['purpose']
  /** The screen that opened this one has just sent the code. */
  skipInitialSend?: boolean
  /** A successful sign-in then closes only this screen, and the one below continues. */
  stayRouteStack?: boolean
  onSubmit: (vcode: string) => void
  onBack?: () => void
  /** Called only once, when the first complete code has been entered. */
  logEventOnce?: () => void
}

/** Asks for the code from an SMS, and hands it to the screen that opened this one. */
export function PhoneVerificationScreen({navigation, route: {params}}: ScreenProps<PhoneVerificationParams>) {
  const dispatch = useAppDispatch()
  const hasLoggedEvent = useRef(false)
  const isCodeInUse = useAppSelector(
    ({auth, phone, profile}) => auth.logging || auth.passwordUpdating || profile.updating || phone.phoneVerifing,
  )
  const {sendSmsError, loginError, profileUpdateError} = phoneRedux()
  const error = sendSmsError.errorMessage || loginError.errorMessage || profileUpdateError.errorMessage

  // Clears errors that earlier screens have left in the store and, on leaving, those about this code.
  useLayoutEffect(() => {
    const clearErrors = () => {
      dispatch(clearSmsError())
      dispatch(clearAuthError())
      dispatch(clearProfileError())
    }
    clearErrors()
    return clearErrors
  }, [dispatch])

  const goBack = () => {
    params.onBack?.()
    navigation.goBack()
  }
  const submit = (vcode: string) => {
    if (!hasLoggedEvent.current) params.logEventOnce?.()
    hasLoggedEvent.current = true
    params.onSubmit(vcode)
  }
  return (
    <AuthPage
      description={
        <FormattedMessage
          defaultMessage={'輸入剛剛傳送至\n{countryCode} {phone}的驗證碼'}
          id="phoneVerificationScreen.description"
          values={{countryCode: params.countryCode, phone: params.phone}}
        />
      }
      leftButton={{icon: 'back', onPress: goBack}}
      title={<FormattedMessage defaultMessage="電話號碼驗證" id="phoneVerificationScreen.title" />}
    >
      <VcodeField error={error} isLocked={isCodeInUse} onInputCompleted={submit} />
      <View style={styles.resend}>
        <ResendButton isCodeInUse={isCodeInUse} params={params} />
      </View>
    </AuthPage>
  )
}

const styles = StyleSheet.create({resend: {alignItems: 'center', marginTop: 24}})
