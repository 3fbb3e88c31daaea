import {isUnanswered, postApi} from '@/core'
import type {ErrorRecord} from '@/core'

interface PasswordChange {
  /** Of the account. */
  loginId: string
  oldPassword: string
  newPassword: string
}

const opensAccount = (loginId: string, password: string) =>
  postApi('/api/user/login/', {data: {loginId, password}}).then(() => true, (error: ErrorRecord) => {
    if (isUnanswered(error)) throw error
    return false
  })

/**
 * Makes a sender of password changes. One whose answer got lost may hold already: the old password would then be
 * refused as wrong, so the next try looks first which of the two opens the account.
 */
export function passwordChanger() {
  let lostPassword: string | undefined
  return async ({loginId, oldPassword, newPassword}: PasswordChange) => {
    const isHeld = lostPassword !== undefined && await opensAccount(loginId, lostPassword)
    const password = isHeld && lostPassword ? lostPassword : oldPassword
    if (isHeld && password === newPassword) return {success: true}
    lostPassword = isHeld ? lostPassword : undefined
    try {
      return await postApi('/api/user/resetpassword', {data: {newPassword, password}})
    } catch (error) {
      if (isUnanswered(error as ErrorRecord)) lostPassword = newPassword
      throw error
    }
  }
}
