import {secretStorage} from '@/platform/storage'
import {BugReporter} from '../tracking/BugReporter'

const TOKEN_KEY = 'nftoken'

let isSetAside = false

/** The session token on the device. It is stored in the phone's keychain, apart from the other settings. */
export const sessionToken = {
  /** If the keychain cannot be read, there is no token, and the pro has to sign in again. */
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
  /** Ignores the stored token until a new one replaces it. The next launch uses it again. */
  setAside() {
    isSetAside = true
  },
  remove: () => secretStorage.remove(TOKEN_KEY),
}
