import {secretStorage} from '@/platform/storage'

const TOKEN_KEY = 'nftoken'

/** The session's token on the device: in the phone's keychain, never beside the other settings. */
export const sessionToken = {
  read: async () => (await secretStorage.get(TOKEN_KEY)) || undefined,
  write: (token: string) => secretStorage.set(TOKEN_KEY, token),
  remove: () => secretStorage.remove(TOKEN_KEY),
}
