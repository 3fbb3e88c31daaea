import type {LOGIN_METHODS_MP_PARAM_NAME} from '@/core'

export type SocialLoginType = keyof typeof LOGIN_METHODS_MP_PARAM_NAME

/** The data of a new account. */
export interface AccountValues {
  countryCode?: string
  phone?: string
  vcode?: string
  email?: string
  password?: string
}

/** Parameters of the registration hub (`UpdateProfileScreen`). They depend on where it is opened from. */
export interface UpdateProfileParams {
  /** "update" completes the account of somebody who is signed in. */
  mode: 'register' | 'update'
  /** How the registration began. For "update" it is always "validate". */
  methodFrom: 'email' | 'phone' | 'social' | 'validate'
  /** What the form asks for. */
  fields: ('email' | 'phone' | 'password')[]
  /** What is already known about the account and, for "social", how to submit the rest. */
  extraData?: AccountValues & {
    initialValues?: {email?: string}
    socialLoginType?: SocialLoginType
    submitSocialLogin?: (values: AccountValues) => void
  }
  onSuccessCallback?: () => void
}
