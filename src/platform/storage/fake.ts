import type {SecretStorage, Storage} from './types'

/** What is stored on the device, for tests to fill and read. */
export const fakeStorage = {values: new Map<string, string>(), secrets: new Map<string, string>()}

const {values, secrets} = fakeStorage

export const storage: Storage = {
  get: async key => values.get(key) ?? null,
  getMany: async keys => Object.fromEntries(keys.map(key => [key, values.get(key) ?? null])),
  set: async (key, value) => void values.set(key, value),
  remove: async (...keys) => keys.forEach(key => values.delete(key)),
  clear: async () => values.clear(),
}

export const secretStorage: SecretStorage = {
  get: async key => secrets.get(key) ?? null,
  set: async (key, value) => void secrets.set(key, value),
  remove: async key => void secrets.delete(key),
}

export type * from './types'
