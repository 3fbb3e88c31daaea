import {ok, refuse, say, signedOut, text, userOf} from '../kit'
import type {Call, Envelope, Handler, Routes} from '../kit'
import {newAccount} from '../seeds/accounts'
import type {Account, Provider} from '../seeds/accounts'
import {endSession, findAccount, openSession, signedInUser} from '../sessions'

const SMS_CODE = '1234'

const wrongCode = (call: Call) =>
  refuse('00050', say(call, '驗證碼不正確，請重新輸入。', 'Wrong verification code. Please try again.'))
const emailTaken = (call: Call) => refuse('00177', say(call, '此電郵已被註冊。', 'This email is already registered.'))
const phoneTaken = (call: Call) =>
  refuse('00178', say(call, '此電話號碼已被註冊。', 'This phone number is already registered.'))

const signIn = (call: Call, user: Account): Envelope => ok(signedInUser(user, openSession(call.world, user)))

const byEmail = (call: Call): Account | undefined => {
  const email = text(call, 'email').trim().toLowerCase()
  return email ? Object.values(call.world.data.accounts.users).find(user => user.email.toLowerCase() === email) : undefined
}

/** People write a number in groups. */
const phoneOf = (call: Call): string => text(call, 'phone').replace(/\s/g, '')

const byPhone = (call: Call): Account | undefined => {
  const phone = phoneOf(call)
  const countryCode = text(call, 'countryCode') || '+852'
  return phone
    ? Object.values(call.world.data.accounts.users).find(user => user.phone === phone && user.countryCode === countryCode)
    : undefined
}

const register = (call: Call, own: Partial<Account>): Account => {
  const now = new Date()
  const month = `${now.getFullYear()}${String(now.getMonth() + 1).padStart(2, '0')}`
  const userId = `${month}01${String(call.world.nextId('user')).padStart(4, '0')}`
  const user = newAccount({
    userId,
    email: text(call, 'email').trim(),
    countryCode: text(call, 'countryCode') || '+852',
    phone: phoneOf(call),
    ...own,
  })
  call.world.data.accounts.users[userId] = user
  return user
}

const login: Handler = call => {
  const user = findAccount(call.world, text(call, 'email') || text(call, 'loginId').replace(/\s/g, ''))
  if (call.body.vcode !== undefined) {
    if (text(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    if (user) user.phoneVerified = true
  } else if (user?.password !== text(call, 'password')) {
    return refuse('00011', say(call, '帳戶或密碼不正確。', 'Wrong account or password.'))
  }
  return user ? signIn(call, user) : refuse('00012', say(call, '找不到此帳戶。', 'No such account.'))
}

const sendSms =
  (needsAccount: boolean): Handler =>
  call => {
    if (!/^\d{7,11}$/.test(phoneOf(call))) {
      return refuse('00052', say(call, '電話號碼不正確。', 'This phone number is not valid.'))
    }
    return needsAccount && !byPhone(call)
      ? refuse('00051', say(call, '此電話號碼未註冊。', 'This phone number is not registered.'))
      : ok()
  }

const checkProvider =
  (provider: Provider): Handler =>
  call => {
    const token = text(call, 'accessToken')
    const user = Object.values(call.world.data.accounts.users).find(one => one.providers[provider] === token)
    return ok(user ? {exists: true, email: user.email} : {exists: false, email: `${provider}.friend@example.com`})
  }

/** One call signs a linked account in, binds the identity to an existing account, or registers a new one. */
const loginByProvider =
  (provider: Provider): Handler =>
  call => {
    const token = text(call, 'accessToken')
    if (!token) return refuse('00060', say(call, '第三方登入失敗。', 'The sign-in with this provider failed.'))
    const linked = Object.values(call.world.data.accounts.users).find(user => user.providers[provider] === token)
    if (linked) return signIn(call, linked)
    if (call.body.vcode === undefined) {
      return refuse('00061', say(call, '此帳戶尚未連結。', 'No account is linked to this identity.'))
    }
    if (text(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    const user = byPhone(call) ?? byEmail(call) ?? register(call, {mustResetPassword: true, password: ''})
    user.providers[provider] = token
    user.phoneVerified = true
    return signIn(call, user)
  }

export const accountsRoutes: Routes = {
  'POST /api/user/login': login,

  'POST /api/user/register': call => {
    if (text(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    if (byEmail(call)) return emailTaken(call)
    if (byPhone(call)) return phoneTaken(call)
    const password = text(call, 'password')
    return signIn(call, register(call, {password, mustResetPassword: !password}))
  },

  'POST /api/supplier/register': call => {
    const user = userOf(call)
    if (!user) return signedOut()
    Object.assign(user, {userType: 'S', hasSupplierInfo: true})
    return ok(signedInUser(user, call.token ?? ''))
  },

  'GET /api/supplierdetail/:id': call => {
    const user = Object.values(call.world.data.accounts.users).find(one => one.userId === call.params.id)
    return user ? ok({id: user.userId, name: user.fullname, logoUrl: user.logoUrl}) : refuse('00404', '找不到此專家。')
  },

  'POST /api/user/loginstatus': call => {
    const user = userOf(call)
    return user ? ok(signedInUser(user, call.token ?? '')) : signedOut()
  },

  'POST /api/user/logout': call => {
    if (call.token) endSession(call.world, call.token)
    return ok()
  },

  'POST /api/user/gettemplogintoken': call => {
    const user = userOf(call)
    return user ? ok(openSession(call.world, user)) : signedOut()
  },

  'POST /api/user/sendresetpasswordemail': call =>
    byEmail(call) ? ok() : refuse('00013', say(call, '此電郵未註冊。', 'This email is not registered.')),

  'POST /api/user/resetpassword': call => {
    const user = userOf(call)
    if (!user) return signedOut()
    // A password in use is proven itself; one that was never chosen is replaced by an SMS code.
    const {password, vcode} = call.body
    if (password !== undefined && password !== user.password) {
      return refuse('00014', say(call, '現有密碼不正確。', 'The current password is wrong.'))
    }
    if (vcode !== undefined && vcode !== SMS_CODE) return wrongCode(call)
    const newPassword = text(call, 'newPassword')
    if (newPassword.length < 6) return refuse('00165', say(call, '密碼長度最少6個字元。', 'At least 6 characters.'))
    Object.assign(user, {password: newPassword, tempPassword: false, mustResetPassword: false})
    return ok()
  },

  'POST /api/user/resetpasswordsms/verify': call => {
    const user = byPhone(call)
    if (text(call, 'vcode') !== SMS_CODE || !user) return wrongCode(call)
    return ok({nftoken: openSession(call.world, user)})
  },

  'POST /api/user/checkemail': call => ok({exists: byEmail(call) !== undefined}),

  'POST /api/user/checkphone': call => {
    const owner = byPhone(call)
    // The one who is about to verify a number of his own must not be told that it is taken.
    const isOwnUnverified = owner !== undefined && owner === userOf(call) && !owner.phoneVerified
    return ok({exists: owner !== undefined && !isOwnUnverified, contractVerified: owner?.storeOwner ?? false})
  },

  'POST /api/user/checkphoneemail': call => {
    const emailOwner = byEmail(call)
    const phoneOwner = byPhone(call)
    if (emailOwner && phoneOwner && emailOwner !== phoneOwner) {
      return refuse('00171', say(call, '電話和電郵屬於不同帳戶。', 'Phone and email belong to different accounts.'))
    }
    if (emailOwner && !phoneOwner && emailOwner.phone) return emailTaken(call)
    if (phoneOwner && !emailOwner && phoneOwner.email) return phoneTaken(call)
    const owner = emailOwner ?? phoneOwner
    return ok({
      exists: owner !== undefined,
      appleOpenIdBind: Boolean(owner?.providers.apple),
      googleOpenIdBind: Boolean(owner?.providers.google),
      facebookOpenIdBind: Boolean(owner?.providers.facebook),
      lineOpenIdBind: Boolean(owner?.providers.line),
    })
  },

  'POST /api/user/basicinfo': call => {
    const user = userOf(call)
    if (!user) return signedOut()
    const emailOwner = byEmail(call)
    const phoneOwner = byPhone(call)
    if (emailOwner && emailOwner !== user) return emailTaken(call)
    if (phoneOwner && phoneOwner !== user) return phoneTaken(call)
    if (call.body.vcode !== undefined) {
      if (text(call, 'vcode') !== SMS_CODE) return wrongCode(call)
      user.phoneVerified = true
    }
    for (const field of ['email', 'countryCode', 'phone', 'fullname', 'name'] as const) {
      if (call.body[field] !== undefined) user[field] = field === 'phone' ? phoneOf(call) : text(call, field).trim()
    }
    return ok({email: user.email, countryCode: user.countryCode, phone: user.phone})
  },

  'POST /api/phone/sendvalidsms': sendSms(false),
  'POST /api/phone/sendloginsms': sendSms(true),
  'POST /api/phone/sendresetpwdsms': sendSms(true),
  'POST /api/phone/verify': call => {
    if (text(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    const user = userOf(call)
    const owner = byPhone(call)
    if (user && owner && owner !== user) return phoneTaken(call)
    if (user) Object.assign(user, {countryCode: text(call, 'countryCode') || '+852', phone: phoneOf(call), phoneVerified: true})
    return ok()
  },

  'POST /api/user/checkapple': checkProvider('apple'),
  'POST /api/user/checkgoogle': checkProvider('google'),
  'POST /api/user/checkfacebook': checkProvider('facebook'),
  'POST /api/user/checkline': checkProvider('line'),
  'POST /api/user/applelogin/v2': loginByProvider('apple'),
  'POST /api/user/googlelogin': loginByProvider('google'),
  'POST /api/user/facebookLogin/v2': loginByProvider('facebook'),
  'POST /api/user/lineLogin/v2': loginByProvider('line'),
}
