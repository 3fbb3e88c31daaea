import {useEffect} from 'react'
import {FormattedMessage} from 'react-intl'
import {navigationService, preloadScreen, UniversalTracker} from '@/core'
import {loginMessages} from '../texts'
import {AuthPage} from './AuthPage'
import {LoginMethodSelect} from './LoginMethodSelect'

interface AuthenticationScreenProps {
  onBackPress: () => void
  /** Called when an account has been created, and the dialog that says so is closed. */
  onRegisterSuccess: () => void
}

/** Offers the ways to sign in or to create an account. */
export function AuthenticationScreen({onBackPress, onRegisterSuccess}: AuthenticationScreenProps) {
  useEffect(() => {
    UniversalTracker.mpEventTrack('Form Step Viewed', {form_type: 'Authentication Page', business_model: 'Generic'})
    preloadScreen('EmailLogin')
    preloadScreen('PhoneLogin')
  }, [])

  const open = (routeName: string, method: string) => () => {
    UniversalTracker.mpEventTrack('Form Step Viewed', {
      form_type: 'Login Methods',
      business_model: 'Generic',
      login_method: method,
    })
    navigationService.navigate({routeName, params: {onRegisterSuccess}})
  }
  return (
    <AuthPage
      leftButton={{icon: 'close', onPress: onBackPress}}
      title={<FormattedMessage {...loginMessages.pageHeader} />}
    >
      <LoginMethodSelect
        onEmailLoginPress={open('EmailLogin', 'Email')}
        onPhoneLoginPress={open('PhoneLogin', 'Phone')}
        onRegisterSuccess={onRegisterSuccess}
      />
    </AuthPage>
  )
}
