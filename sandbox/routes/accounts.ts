import {requireSession, localTime, ok, refuse, refuseAsError, localized, paramOf} from '../kit'
import type {Call, Envelope, Handler, Routes} from '../kit'
import {newAccount} from '../seeds/accounts'
import type {Account} from '../seeds/accounts'
import {changeAccount, checkedUser, endSession, findAccount, openSession, signedInUser} from '../sessions'

export const SMS_CODE = '1234'

export const wrongCode = (call: Call) =>
  refuse('00050', localized(call, '驗證碼不正確，請重新輸入。', 'Wrong verification code. Please try again.'))
const emailTaken = (call: Call) =>
  refuse('00177', localized(call, '此電郵已被註冊。', 'This email is already registered.'))
const phoneTaken = (call: Call) =>
  refuse('00178', localized(call, '此電話號碼已被註冊。', 'This phone number is already registered.'))

export const signIn = (call: Call, user: Account): Envelope => ok(signedInUser(user, openSession(call.world, user)))

export const accountsOf = ({world}: Call): Account[] => Object.values(world.data.accounts.users)

export const byEmail = (call: Call): Account | undefined => {
  const email = paramOf(call, 'email').toLowerCase()
  return email ? accountsOf(call).find(user => user.email.toLowerCase() === email) : undefined
}

export const byPhone = (call: Call): Account | undefined => {
  const phone = paramOf(call, 'phone')
  const countryCode = paramOf(call, 'countryCode') || '+852'
  return phone ? accountsOf(call).find(user => user.phone === phone && user.countryCode === countryCode) : undefined
}

export const register = (call: Call, overrides: Partial<Account>): Account => {
  const month = localTime().slice(0, 7).replace('-', '')
  const userId = `${month}01${String(call.world.nextId('user')).padStart(4, '0')}`
  const user = newAccount({
    userId,
    userType: 'C',
    hasSupplierInfo: false,
    email: paramOf(call, 'email'),
    countryCode: paramOf(call, 'countryCode') || '+852',
    phone: paramOf(call, 'phone'),
    ...overrides,
  })
  call.world.data.accounts.users[userId] = user
  return user
}

const login: Handler = call => {
  const user = findAccount(call.world, paramOf(call, 'email') || paramOf(call, 'loginId'))
  if (call.body.vcode !== undefined) {
    if (paramOf(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    if (user) user.phoneVerified = true
  } else if (user?.password !== paramOf(call, 'password')) {
    return refuseAsError('00011', localized(call, '帳戶或密碼不正確。', 'Wrong account or password.'))
  }
  return user ? signIn(call, user) : refuse('00012', localized(call, '找不到此帳戶。', 'No such account.'))
}

const sendSms =
  (needsAccount: boolean): Handler =>
  call => {
    if (!/^\d{7,11}$/.test(paramOf(call, 'phone'))) {
      return refuse('00052', localized(call, '電話號碼不正確。', 'This phone number is not valid.'))
    }
    return needsAccount && !byPhone(call)
      ? refuse('00051', localized(call, '此電話號碼未註冊。', 'This phone number is not registered.'))
      : ok()
  }

export const accountsRoutes: Routes = {
  'POST /api/user/login': login,

  'POST /api/user/register': call => {
    if (paramOf(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    if (byEmail(call)) return emailTaken(call)
    if (byPhone(call)) return phoneTaken(call)
    const password = paramOf(call, 'password')
    return signIn(call, register(call, {password, mustResetPassword: !password}))
  },

  'GET /api/supplierdetail/:id': call => {
    const user = accountsOf(call).find(account => account.userId === call.params.id)
    return user ? ok({id: user.userId, name: user.fullname, logoUrl: user.logoUrl}) : refuse('00404', '找不到此專家。')
  },

  'POST /api/user/logout': ({world, token, user}) => {
    if (token) endSession(world, token)
    // The next sign-in is no longer the first.
    if (user) user.firstTimeLogin = false
    return ok()
  },

  ...requireSession({
    'POST /api/supplier/register': ({user, token}) => {
      Object.assign(user, {userType: 'S', hasSupplierInfo: true})
      return ok(signedInUser(user, token ?? ''))
    },

    'POST /api/user/loginstatus': ({user, token}) => ok(checkedUser(user, token ?? '')),
    'POST /api/user/gettemplogintoken': ({user, world}) => ok(openSession(world, user)),

    'POST /api/user/resetpassword': call => {
      const {user} = call
      // The pro proves who they are with the current password, or with an SMS code if they never chose one. For a
      // temporary password the app sends neither.
      const {password, vcode} = call.body
      if (password !== undefined && password !== user.password) {
        return refuse('00019', localized(call, '現有密碼不正確。', 'The current password is wrong.'))
      }
      if (vcode !== undefined && vcode !== SMS_CODE) return wrongCode(call)
      const newPassword = paramOf(call, 'newPassword')
      if (newPassword.length < 6)
        return refuse('00165', localized(call, '密碼長度最少6個字元。', 'At least 6 characters.'))
      changeAccount(user, {password: newPassword, tempPassword: false, mustResetPassword: false})
      return ok()
    },

    'POST /api/user/basicinfo': call => {
      const {user} = call
      const emailOwner = byEmail(call)
      const phoneOwner = byPhone(call)
      if (emailOwner && emailOwner !== user) return emailTaken(call)
      if (phoneOwner && phoneOwner !== user) return phoneTaken(call)
      if (call.body.vcode !== undefined && paramOf(call, 'vcode') !== SMS_CODE) return wrongCode(call)
      const sentFields = (['email', 'countryCode', 'phone', 'fullname', 'name'] as const).filter(
        field => call.body[field] !== undefined,
      )
      changeAccount(user, {
        ...Object.fromEntries(sentFields.map(field => [field, paramOf(call, field)])),
        phoneVerified: user.phoneVerified || call.body.vcode !== undefined,
      })
      return ok({email: user.email, countryCode: user.countryCode, phone: user.phone})
    },
  }),

  'POST /api/user/sendresetpasswordemail': call =>
    byEmail(call) ? ok() : refuse('00013', localized(call, '此電郵未註冊。', 'This email is not registered.')),

  'POST /api/user/resetpasswordsms/verify': call => {
    const user = byPhone(call)
    if (paramOf(call, 'vcode') !== SMS_CODE || !user) return wrongCode(call)
    return ok({nftoken: openSession(call.world, user)})
  },

  'POST /api/user/checkemail': call => ok({exists: byEmail(call) !== undefined}),

  'POST /api/user/checkphone': call => {
    const owner = byPhone(call)
    // The pro's own number, not verified yet, is not reported as taken.
    const isOwnUnverified = owner !== undefined && owner === call.user && !owner.phoneVerified
    return ok({exists: owner !== undefined && !isOwnUnverified, contractVerified: owner?.storeOwner ?? false})
  },

  'POST /api/user/checkphoneemail': call => {
    const emailOwner = byEmail(call)
    const phoneOwner = byPhone(call)
    if (emailOwner && phoneOwner && emailOwner !== phoneOwner) {
      return refuse(
        '00171',
        localized(call, '電話和電郵屬於不同帳戶。', 'Phone and email belong to different accounts.'),
      )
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

  'POST /api/phone/sendvalidsms': sendSms(false),
  'POST /api/phone/sendloginsms': sendSms(true),
  'POST /api/phone/sendresetpwdsms': sendSms(true),
  'POST /api/phone/verify': call => {
    if (paramOf(call, 'vcode') !== SMS_CODE) return wrongCode(call)
    const {user} = call
    const owner = byPhone(call)
    if (user && owner && owner !== user) return phoneTaken(call)
    if (user)
      changeAccount(user, {
        countryCode: paramOf(call, 'countryCode') || '+852',
        phone: paramOf(call, 'phone'),
        phoneVerified: true,
      })
    return ok()
  },
}
