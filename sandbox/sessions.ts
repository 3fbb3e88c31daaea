import {randomBytes} from 'node:crypto'
import type {World} from './kit'
import type {Account} from './seeds/accounts'

/**
 * A token begins with its account's key in `users`, so that a browser stays signed in
 * when the sandbox starts again with new worlds.
 */
export const openSession = (world: World, user: Account): string => {
  const name = Object.keys(world.data.accounts.users).find(key => world.data.accounts.users[key] === user)
  user.sessionEnded = false
  return `${name}-${randomBytes(12).toString('hex')}`
}

export const accountOfToken = (world: World, token: string | undefined): Account | undefined => {
  if (!token || world.data.accounts.endedSessions.includes(token)) return undefined
  const [, name] = /^(.+)-[0-9a-f]{24}$/.exec(token) ?? []
  const {users} = world.data.accounts
  const user = name !== undefined && Object.hasOwn(users, name) ? users[name] : undefined
  return user?.sessionEnded ? undefined : user
}

export const endSession = (world: World, token: string): void => {
  world.data.accounts.endedSessions.push(token)
}

/** What the app gets as its signed-in user. */
export const signedInUser = (user: Account, token: string) => {
  const {password: _password, providers: _providers, sessionEnded: _ended, ...record} = user
  return {...record, nftoken: token}
}

const ACCOUNT_LAG_MS = 300

/** Accounts that have just been changed, as they were before. */
const previousAccounts = new WeakMap<Account, Account>()

/** Applies a change by the pro. For a moment session checks still return the old account, which the app must handle. */
export const changeAccount = (user: Account, changes: Partial<Account>): void => {
  if (!previousAccounts.has(user)) {
    previousAccounts.set(user, {...user})
    setTimeout(() => previousAccounts.delete(user), ACCOUNT_LAG_MS)
  }
  Object.assign(user, changes)
}

/** The user in the reply to a session check. */
export const checkedUser = (user: Account, token: string) => signedInUser(previousAccounts.get(user) ?? user, token)

/** An account by its key in `users` (such as "pro"), e-mail address or phone number. */
export const findAccount = (world: World, who: string): Account | undefined => {
  const {users} = world.data.accounts
  if (Object.hasOwn(users, who)) return users[who]
  const email = who.toLowerCase()
  if (!email) return undefined
  return Object.values(users).find(
    user =>
      user.email.toLowerCase() === email || (user.phone && [user.phone, user.countryCode + user.phone].includes(who)),
  )
}
