import {useCallback, useEffect} from 'react'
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
import {AuthenticationScreen} from './components/AuthenticationScreen'

/** Lies under all other sign-in screens and leads everybody on who has signed in. */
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
  }, [])

  return <AuthenticationScreen onBackPress={() => navigation.dismiss?.()} onRegisterSuccess={goOn} />
}
