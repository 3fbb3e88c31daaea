import {ok, refuse, localized, paramOf} from '../kit'
import type {Handler, Routes} from '../kit'
import type {Provider} from '../seeds/accounts'
import {SMS_CODE, accountsOf, byEmail, byPhone, register, signIn, wrongCode} from './accounts'

const checkProvider =
  (provider: Provider): Handler =>
  call => {
    const token = paramOf(call, 'accessToken')
    const user = accountsOf(call).find(account => account.providers[provider] === token)
    return ok(user ? {exists: true, email: user.email} : {exists: false, email: `${provider}.friend@example.com`})
  }

/** One call signs a linked account in, binds the identity to an existing account, or registers a new one. */
const loginByProvider =
  (provider: Provider): Handler =>
  call => {
    const token = paramOf(call, 'accessToken')
    if (!token) return refuse('00060', localized(call, '第三方登入失敗。', 'The sign-in with this provider failed.'))
    const linked = accountsOf(call).find(user => user.providers[provider] === token)
    if (linked) return signIn(call, linked)
    if (call.body.vcode === undefined) {
      return refuse('00061', localized(call, '此帳戶尚未連結。', 'No account is linked to this identity.'))
    }
    if (paramOf(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    const user = byPhone(call) ?? byEmail(call) ?? register(call, {mustResetPassword: true, password: ''})
    user.providers[provider] = token
    user.phoneVerified = true
    return signIn(call, user)
  }

/** Signing in with Apple, Google, Facebook or LINE. */
export const providersRoutes: Routes = {
  'POST /api/user/checkapple': checkProvider('apple'),
  'POST /api/user/checkgoogle': checkProvider('google'),
  'POST /api/user/checkfacebook': checkProvider('facebook'),
  'POST /api/user/checkline': checkProvider('line'),
  'POST /api/user/applelogin/v2': loginByProvider('apple'),
  'POST /api/user/googlelogin': loginByProvider('google'),
  'POST /api/user/facebookLogin/v2': loginByProvider('facebook'),
  'POST /api/user/lineLogin/v2': loginByProvider('line'),
}
