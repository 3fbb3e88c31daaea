import {useCallback, useEffect} from 'react'
import {FormattedMessage} from 'react-intl'
import {
  getIsAuthenticated,
  navigationRef,
  navigationService,
  triggerLoginSuccessNavigation,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {ScreenProps} from '@/core'
import {AuthPage} from './components/AuthPage'
import {LoginMethodSelect} from './components/LoginMethodSelect'
import {loginMessages} from './messages'

const trackMethod = (method: string) => UniversalTracker.mpEventTrack('Form Step Viewed', {
  form_type: 'Login Methods',
  business_model: 'Generic',
  login_method: method,
})

/** The ways of signing in. It lies under all of them and leads everybody on who has signed in. */
export function LoginScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const goOn = useCallback(() => void dispatch(triggerLoginSuccessNavigation()), [dispatch])

  useEffect(() => {
    if (!isAuthenticated) return
    const {name, params} = navigationRef.getCurrentRoute() ?? {}
    // The new account's dialog stands there and leads on when it is closed.
    if (name === 'CreatePassword') return
    const isRegistering = (params as {stayRouteStack?: boolean} | undefined)?.stayRouteStack === true
    if (name === 'PhoneVerification' && isRegistering) navigationService.goBack()
    else goOn()
  }, [isAuthenticated, goOn])

  useEffect(() => {
    UniversalTracker.mpEventTrack('Page Viewed', {page_name: 'Login', business_model: 'Generic'})
    UniversalTracker.mpEventTrack('Form Step Viewed', {form_type: 'Authentication Page', business_model: 'Generic'})
  }, [])

  const open = (routeName: string, method: string) => () => {
    trackMethod(method)
    navigation.navigate(routeName, {onRegisterSuccess: goOn})
  }
  return (
    <AuthPage
      leftButton={{icon: 'close', onPress: () => navigation.dismiss?.()}}
      title={<FormattedMessage {...loginMessages.pageHeader} />}
    >
      <LoginMethodSelect
        navigation={navigation}
        onEmailLoginPress={open('EmailLogin', 'Email')}
        onPhoneLoginPress={open('PhoneLogin', 'Phone')}
        onRegisterSuccess={goOn}
      />
    </AuthPage>
  )
}
