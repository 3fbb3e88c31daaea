/**
 * Ways into the app: by phone, e-mail or another account, with new accounts and forgotten passwords. The session
 * itself is the core's.
 */
export {loginFormReducer, phoneReducer, profileReducer, supplierMainReducer} from './slice'
export {mainSaga, phoneSaga, ProfileSaga} from './saga'
export {authRoutes, FBLoginButton, LineLoginButton, phoneVerificationRoute, ResetPasswordSuccessDialog} from './routes'

export {clearProfileError, requestResetPasswordSmsCode, setupProfile, verifyPhone} from './actions'
export {useChange} from './useChange'
export {useSmsRequest} from './useSmsRequest'
export type {PhoneVerificationParams} from './PhoneVerificationScreen'

export {loginMessages} from './texts'
