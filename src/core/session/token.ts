import {secretStorage} from '@/platform/storage'
import {BugReporter} from '../tracking/BugReporter'

const TOKEN_KEY = 'nftoken'

let isSetAside = false

/** The session's token on the device: in the phone's keychain, never beside the other settings. */
export const sessionToken = {
  /** A keychain that cannot be read is like one without a token: the person signs in again. */
  async read() {
    if (isSetAside) return undefined
    try {
      return (await secretStorage.get(TOKEN_KEY)) || undefined
    } catch (error) {
      BugReporter.logError(error)
      return undefined
    }
  },
  write(token: string) {
    isSetAside = false
    return secretStorage.set(TOKEN_KEY, token)
  },
  /** Out of use, and out of the way of signing in, until another takes its place; the next launch tries it once more. */
  setAside() {
    isSetAside = true
  },
  remove: () => secretStorage.remove(TOKEN_KEY),
}
