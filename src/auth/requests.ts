import {postApi} from '@/core'
import type {PhoneNumber} from '@/intl/phone'

interface Existence {
  exists?: boolean
}

export const checkEmailExist = (data: {email: string}) => postApi<Existence>('/api/user/checkemail', {data})

export const checkPhoneExist = (data: PhoneNumber) => postApi<Existence>('/api/user/checkphone', {data})

/** Whether an account has this phone number or e-mail address, and which providers are bound to it. */
export interface PhoneEmailCheckResult extends Existence {
  appleOpenIdBind?: boolean
  googleOpenIdBind?: boolean
  facebookOpenIdBind?: boolean
  lineOpenIdBind?: boolean
}

export const checkPhoneAndEmail = (data: PhoneNumber & {email: string}) =>
  postApi<PhoneEmailCheckResult>('/api/user/checkphoneemail', {data})

/** Whether an account is bound to a provider's identity, and the e-mail that the provider knows. */
export const checkIdentity = ({provider, accessToken}: {provider: string; accessToken: string}) =>
  postApi<Existence & {email?: string}>(`/api/user/check${provider}`, {data: {accessToken}})

export const sendResetPasswordEmail = (email: string) => postApi('/api/user/sendresetpasswordemail', {data: {email}})

export const replacePassword = (newPassword: string) => postApi('/api/user/resetpassword', {data: {newPassword}})
