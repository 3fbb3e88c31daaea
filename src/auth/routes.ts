import {lazyPart} from '@/Component/layout/lazyPart'
import {lazyScreen, noSwipeBack, slidesIn} from '@/core'
import type {RouteRecord} from '@/core'

/** The sign-in screens, which open and close together; the first one is where they open. */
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

/** Stands above the sign-in screens as well as above the account's. */
export const phoneVerificationRoute: RouteRecord = {
  name: 'PhoneVerification',
  component: lazyScreen(() => import('./PhoneVerificationScreen').then(m => m.PhoneVerificationScreen)),
}

// What the account's own screens use of ours.

export const ResetPasswordSuccessDialog = lazyPart(() =>
  import('./components/ResetPasswordSuccessDialog').then(m => m.ResetPasswordSuccessDialog),
)
export const FBLoginButton = lazyPart(() => import('./components/ProviderButtons').then(m => m.FBLoginButton))
export const LineLoginButton = lazyPart(() => import('./components/ProviderButtons').then(m => m.LineLoginButton))
