/** Names of the sign-in methods in analytics. */
export const LOGIN_METHODS_MP_PARAM_NAME = {
  appleLogin: 'Apple',
  googleLogin: 'Google',
  fbLogin: 'Facebook',
  lineLogin: 'Line',
} as const
