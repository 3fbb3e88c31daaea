import {secretStorage} from '@/platform/storage'
import {BugReporter} from '../tracking/BugReporter'

const TOKEN_KEY = 'nftoken'

/** The session's token on the device: in the phone's keychain, never beside the other settings. */
export const sessionToken = {
  /** A keychain that cannot be read is like one without a token: the person signs in again. */
  async read() {
    try {
      return (await secretStorage.get(TOKEN_KEY)) || undefined
    } catch (error) {
      BugReporter.logError(error)
      return undefined
    }
  },
  write: (token: string) => secretStorage.set(TOKEN_KEY, token),
  remove: () => secretStorage.remove(TOKEN_KEY),
}
