/**
 * Sign-in and registration, by phone, e-mail or the account of another provider, and forgotten passwords.
 *
 * `LoginScreen` offers the ways to sign in. `UpdateProfileScreen`, the "registration hub", asks for what a new or
 * incomplete account still lacks. `PhoneVerificationScreen` asks for the code from an SMS, and hands it to the screen
 * that opened it. That one stays mounted below, and reads the outcome from the store (`useChange`).
 *
 * The steps of a registration depend on how it begins:
 * - by e-mail: `EmailLoginScreen`, the hub for phone number and password, the SMS code
 * - by phone: `PhoneLoginScreen`, the SMS code, the hub for the e-mail address, `CreatePasswordScreen`
 * - with a provider: its own sign-in window, the hub for e-mail address and phone number, the SMS code
 *
 * The session itself is kept in `core/session/`.
 */
export {loginFormReducer, phoneReducer, profileReducer, supplierMainReducer} from './slice'
export {mainSaga, phoneSaga, ProfileSaga} from './saga'
export {authRoutes, FBLoginButton, LineLoginButton, phoneVerificationRoute, ResetPasswordSuccessDialog} from './routes'

export {clearProfileError, requestResetPasswordSmsCode, setupProfile, verifyPhone} from './actions'
export {useChange} from './useChange'
export {useSmsRequest} from './useSmsRequest'
export type {PhoneVerificationParams} from './PhoneVerificationScreen'

export {loginMessages} from './texts'
