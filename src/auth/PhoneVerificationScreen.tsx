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
  /** Which SMS is sent: for a number to be proven, for signing in, or for replacing a password. */
  validType?: 'validSMS' | 'loginSMS' | 'verifySMS'
  userType?: string
  /** What the first code was asked for; the next ones must do the same. */
  purpose?: SmsCodeRequest['purpose']
  /** The opening screen has just sent the code. */
  skipInitialSend?: boolean
  /** A sign-in that succeeds meanwhile only closes this screen; the one beneath goes on. */
  stayRouteStack?: boolean
  onSubmit: (vcode: string) => void
  onBack?: () => void
  /** Once, at the first whole code. */
  logEventOnce?: () => void
}

/** Asks for the code of an SMS. What it is good for is the opening screen's business. */
export function PhoneVerificationScreen({navigation, route: {params}}: ScreenProps<PhoneVerificationParams>) {
  const dispatch = useAppDispatch()
  const isLogged = useRef(false)
  const isCodeInUse = useAppSelector(
    ({auth, phone, profile}) => auth.logging || auth.passwordUpdating || profile.updating || phone.phoneVerifing,
  )
  const {sendSmsError, loginError, profileUpdateError} = phoneRedux()
  const error = sendSmsError.errorMessage || loginError.errorMessage || profileUpdateError.errorMessage

  // Neither does an earlier failure belong to this code, nor this one's to later screens.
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
    if (!isLogged.current) params.logEventOnce?.()
    isLogged.current = true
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
