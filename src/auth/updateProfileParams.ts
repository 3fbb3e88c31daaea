import type {LOGIN_METHODS_MP_PARAM_NAME} from '@/core'

export type SocialLoginType = keyof typeof LOGIN_METHODS_MP_PARAM_NAME

/** What a new account is made of. */
export interface AccountValues {
  countryCode?: string
  phone?: string
  vcode?: string
  email?: string
  password?: string
}

/** What the registration hub is opened with, by each way that leads to it. */
export interface UpdateProfileParams {
  /** "update" completes the account of somebody who is signed in. */
  mode: 'register' | 'update'
  methodFrom: 'email' | 'phone' | 'social' | 'validate'
  /** What the form asks for. */
  fields: ('email' | 'phone' | 'password')[]
  /** What is known already, or what to do with the rest. */
  extraData?: AccountValues & {
    initialValues?: {email?: string}
    socialLoginType?: SocialLoginType
    submitSocialLogin?: (values: AccountValues) => void
  }
  onSuccessCallback?: () => void
}
