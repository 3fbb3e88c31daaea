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

/** Stays mounted below the sign-in screens that it opens, and leaves them all when somebody has signed in. */
export function LoginScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const leaveSignIn = useCallback(() => void dispatch(triggerLoginSuccessNavigation()), [dispatch])

  useEffect(() => {
    if (!isAuthenticated) return
    const {name, params} = navigationRef.getCurrentRoute() ?? {}
    // After a registration, a dialog about the new account comes first: on `CreatePassword`, or on the screen below
    // `PhoneVerification`. Closing the dialog leaves the sign-in.
    if (name === 'CreatePassword') return
    const isRegistering = (params as {stayRouteStack?: boolean} | undefined)?.stayRouteStack === true
    if (name === 'PhoneVerification' && isRegistering) navigationService.goBack()
    else leaveSignIn()
  }, [isAuthenticated, leaveSignIn])

  useEffect(() => {
    UniversalTracker.mpEventTrack('Page Viewed', {page_name: 'Login', business_model: 'Generic'})
  }, [])

  return <AuthenticationScreen onBackPress={() => navigation.dismiss?.()} onRegisterSuccess={leaveSignIn} />
}
