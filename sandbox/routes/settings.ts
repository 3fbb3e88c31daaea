import {requireSession, ok, refuse, localized, paramOf} from '../kit'
import type {Call, Routes, UserCall} from '../kit'
import {changeAccount} from '../sessions'
import {accountsOf} from './accounts'
import {proPageRoutes} from './proPage'

/** Links a social account. The token works once, and only for the user who asked for it. */
const linkAccount =
  (provider: 'facebook' | 'line', idField: 'fbId' | 'lineId', identityOf: (call: Call) => string) =>
  (call: UserCall) => {
    const {bindTokens} = call.world.data.settings
    const token = paramOf(call, 'vakoActBindToken')
    const isValid = Object.hasOwn(bindTokens, token) && bindTokens[token] === call.user.userId
    delete bindTokens[token]
    if (!isValid)
      return refuse('00062', localized(call, '連結已過期，請重新再試。', 'This link has expired. Please try again.'))
    const identity = identityOf(call)
    if (accountsOf(call).some(user => user !== call.user && user.providers[provider] === identity)) {
      return refuse(
        '00063',
        localized(call, '此社交帳戶已連結至另一個帳戶。', 'This account is linked to somebody else already.'),
      )
    }
    call.user.providers[provider] = identity
    changeAccount(call.user, {[idField]: identity})
    return ok()
  }

const deleteAccount = (call: UserCall) => {
  const {users} = call.world.data.accounts
  const name = Object.keys(users).find(key => users[key] === call.user)
  if (call.params.id !== call.user.userId || name === undefined) {
    return refuse('00403', localized(call, '你不能移除此帳戶。', 'You cannot delete this account.'))
  }
  delete users[name]
  return ok()
}

const helpPage = (title: string, text: string) => ({
  status: 200,
  headers: {'content-type': 'text/html; charset=utf-8'},
  body: `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>
<body style="font:16px/1.6 sans-serif;color:#323740;margin:24px 16px"><h1 style="font-size:24px">${title}</h1><p>${text}</p></body>`,
})

/** The account's own settings, and the help centre. */
export const settingsRoutes: Routes = {
  ...requireSession({
    'POST /api/user/generate/bindtoken': ({world, user}) => {
      const token = `bind-${world.nextId('bindToken')}`
      world.data.settings.bindTokens[token] = user.userId
      return ok(token)
    },
    'POST /api/user/fblogin': linkAccount('facebook', 'fbId', call => paramOf(call, 'userID')),
    'POST /api/user/linelogin': linkAccount('line', 'lineId', call => paramOf(call, 'lineAccessToken')),
    'POST /api/user/:id/delete': deleteAccount,
  }),
  // Without an id in the path, the query names the profile.
  'GET /api/review': call => proPageRoutes['GET /api/review/:id']!({...call, params: {id: paramOf(call, 'profileId')}}),
  'GET /api/review/tags': () => ok([]),
  'GET /hc/zh-tw': () => helpPage('支援及教學中心', '在此找到報價、金幣及檔案的教學。'),
  'GET /hc/en': () => helpPage('Help & Education Center', 'Guides to quotes, credits and profiles.'),
}
