import {isNetworkIssue, isUnanswered, postApi} from '@/core'
import type {ErrorRecord} from '@/core'

interface PasswordChange {
  /** Of the account. */
  loginId: string
  oldPassword: string
  newPassword: string
}

/**
 * New passwords whose change nobody answered, the newest first. One of them may hold already; then the old password would
 * be refused as wrong, also when the page was left meanwhile. By account and that old password: whoever types another one
 * has to know it.
 */
const unsure = new Map<string, readonly string[]>()

const opensAccount = (loginId: string, password: string) =>
  postApi('/api/user/login/', {data: {loginId, password}}).then(
    () => true,
    (error: ErrorRecord) => {
      if (isUnanswered(error)) throw error
      return false
    },
  )

async function findHeld(loginId: string, passwords: readonly string[] = []): Promise<string | undefined> {
  for (const password of passwords) if (await opensAccount(loginId, password)) return password
  return undefined
}

/** Resolves once the new password holds. */
export async function changePassword({loginId, oldPassword, newPassword}: PasswordChange): Promise<{success: boolean}> {
  const change = `${loginId}\n${oldPassword}`
  const held = await findHeld(loginId, unsure.get(change))
  if (held !== newPassword) {
    const current = held === undefined ? [] : [held]
    unsure.set(change, current)
    try {
      await postApi('/api/user/resetpassword', {data: {newPassword, password: held ?? oldPassword}})
    } catch (cause) {
      const error = cause as ErrorRecord
      if (!isUnanswered(error)) throw error
      unsure.set(change, [newPassword, ...current])
      // A gateway has answered in the back end's place: the line works.
      const holds = !isNetworkIssue(error) && (await opensAccount(loginId, newPassword).catch(() => false))
      if (!holds) throw error
    }
  }
  unsure.delete(change)
  return {success: true}
}
