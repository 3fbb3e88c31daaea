import {browserStore as store} from '../browser/store'
import type {SecretStorage, Storage} from './types'

export const storage: Storage = {
  get: async key => store.getItem(key),
  getMany: async keys => Object.fromEntries(keys.map(key => [key, store.getItem(key)])),
  set: async (key, value) => store.setItem(key, value),
  remove: async (...keys) => keys.forEach(key => store.removeItem(key)),
  clear: async () => store.clear(),
}

/** A browser has no keychain. */
export const secretStorage: SecretStorage = storage

export type * from './types'
