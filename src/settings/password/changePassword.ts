import {isNetworkIssue, isUnanswered, postApi} from '@/core'
import type {ErrorRecord} from '@/core'

interface PasswordChange {
  loginId: string
  oldPassword: string
  newPassword: string
}

/**
 * New passwords whose change got no reply, newest first. One of them may be valid already, and then the old one is
 * refused. The keys contain the old password, so that only a pro who knows it can use this list.
 */
const unconfirmed = new Map<string, readonly string[]>()

const canSignIn = (loginId: string, password: string) =>
  postApi('/api/user/login/', {data: {loginId, password}}).then(
    () => true,
    (error: ErrorRecord) => {
      if (isUnanswered(error)) throw error
      return false
    },
  )

async function findValidPassword(loginId: string, passwords: readonly string[] = []): Promise<string | undefined> {
  for (const password of passwords) if (await canSignIn(loginId, password)) return password
  return undefined
}

/** Resolves once the new password is valid. */
export async function changePassword({loginId, oldPassword, newPassword}: PasswordChange): Promise<{success: boolean}> {
  const key = `${loginId}\n${oldPassword}`
  // Set if an earlier change has succeeded although its reply was lost. It then replaces `oldPassword`.
  const validPassword = await findValidPassword(loginId, unconfirmed.get(key))
  if (validPassword !== newPassword) {
    const confirmed = validPassword === undefined ? [] : [validPassword]
    unconfirmed.set(key, confirmed)
    try {
      await postApi('/api/user/resetpassword', {data: {newPassword, password: validPassword ?? oldPassword}})
    } catch (cause) {
      const error = cause as ErrorRecord
      if (!isUnanswered(error)) throw error
      unconfirmed.set(key, [newPassword, ...confirmed])
      // A gateway has replied in place of the back end: the connection works, so the check can be made right away.
      const isChanged = !isNetworkIssue(error) && (await canSignIn(loginId, newPassword).catch(() => false))
      if (!isChanged) throw error
    }
  }
  unconfirmed.delete(key)
  return {success: true}
}
