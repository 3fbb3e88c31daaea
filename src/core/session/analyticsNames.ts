/** How the trackers name the ways of signing in. */
export const LOGIN_METHODS_MP_PARAM_NAME = {
  appleLogin: 'Apple',
  googleLogin: 'Google',
  fbLogin: 'Facebook',
  lineLogin: 'Line',
} as const
