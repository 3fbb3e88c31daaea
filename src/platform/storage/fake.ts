import type {SecretStorage, Storage} from './types'

/** What is stored on the device, for tests to fill and read. */
export const fakeStorage = {kept: new Map<string, string>(), secrets: new Map<string, string>()}

const {kept, secrets} = fakeStorage

export const storage: Storage = {
  get: async key => kept.get(key) ?? null,
  getMany: async keys => Object.fromEntries(keys.map(key => [key, kept.get(key) ?? null])),
  set: async (key, value) => void kept.set(key, value),
  remove: async (...keys) => keys.forEach(key => kept.delete(key)),
  clear: async () => kept.clear(),
}

export const secretStorage: SecretStorage = {
  get: async key => secrets.get(key) ?? null,
  set: async (key, value) => void secrets.set(key, value),
  remove: async key => void secrets.delete(key),
}

export type * from './types'
