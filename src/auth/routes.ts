import {lazyPart} from '@/Component/layout/lazyPart'
import {lazyScreen, noSwipeBack, slidesIn} from '@/core'
import type {RouteRecord} from '@/core'

/**
 * The sign-in screens, which open and close together. The first one is `Login` or, for a signed-in pro whose account is
 * incomplete, the screen that completes it.
 */
export const authRoutes: readonly RouteRecord[] = [
  {name: 'Login', component: lazyScreen(() => import('./LoginScreen').then(m => m.LoginScreen))},
  {name: 'EmailLogin', component: lazyScreen(() => import('./EmailLoginScreen').then(m => m.EmailLoginScreen))},
  {name: 'PhoneLogin', component: lazyScreen(() => import('./PhoneLoginScreen').then(m => m.PhoneLoginScreen))},
  {
    name: 'ForgetPassword',
    component: lazyScreen(() => import('./ForgetPasswordScreen').then(m => m.ForgetPasswordScreen)),
  },
  {
    name: 'UpdateProfile',
    component: lazyScreen(() => import('./UpdateProfileScreen').then(m => m.UpdateProfileScreen)),
    options: noSwipeBack,
  },
  {
    name: 'CreatePassword',
    component: lazyScreen(() => import('./CreatePasswordScreen').then(m => m.CreatePasswordScreen)),
    options: {...noSwipeBack, ...slidesIn},
  },
  {
    name: 'ResetPassword',
    component: lazyScreen(() => import('./ResetPasswordScreen').then(m => m.ResetPasswordScreen)),
    options: noSwipeBack,
  },
]

/** Opens above the sign-in screens, and above those of the account settings. */
export const phoneVerificationRoute: RouteRecord = {
  name: 'PhoneVerification',
  component: lazyScreen(() => import('./PhoneVerificationScreen').then(m => m.PhoneVerificationScreen)),
}

// Components that the account settings use.

export const ResetPasswordSuccessDialog = lazyPart(() =>
  import('./components/ResetPasswordSuccessDialog').then(m => m.ResetPasswordSuccessDialog),
)
export const FBLoginButton = lazyPart(() => import('./components/ProviderButtons').then(m => m.FBLoginButton))
export const LineLoginButton = lazyPart(() => import('./components/ProviderButtons').then(m => m.LineLoginButton))
