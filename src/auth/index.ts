export {loginFormReducer, phoneReducer, profileReducer, supplierMainReducer} from './slice'
export {mainSaga, phoneSaga, ProfileSaga} from './saga'
export {authRoutes, phoneVerificationRoute} from './routes'

export {
  clearProfileError,
  clearSmsError,
  requestResetPasswordSmsCode,
  requestSmsCode,
  setupProfile,
  verifyPhone,
} from './actions'
export {useChange} from './useChange'
