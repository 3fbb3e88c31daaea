import AsyncStorage from '@react-native-async-storage/async-storage'
import {AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, deleteItemAsync, getItemAsync, setItemAsync} from 'expo-secure-store'
import {seeWrites} from './seeWrites'
import type {SecretStorage, Storage} from './types'

const files = seeWrites({
  read: key => AsyncStorage.getItem(key),
  write: (key, value) => (value === null ? AsyncStorage.removeItem(key) : AsyncStorage.setItem(key, value)),
})

export const storage: Storage = {
  get: files.get,
  getMany: async keys =>
    Object.fromEntries(await Promise.all(keys.map(async key => [key, await files.get(key)] as const))),
  set: files.set,
  remove: async (...keys) => void (await Promise.all(keys.map(key => files.set(key, null)))),
  clear: async () => storage.remove(...(await AsyncStorage.getAllKeys())),
}

/** Readable for an app that a notification woke in a locked phone, which would else start as signed out. */
const access = {keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY}

const keychain = seeWrites({
  read: key => getItemAsync(key),
  write: (key, value) => (value === null ? deleteItemAsync(key) : setItemAsync(key, value, access)),
})

export const secretStorage: SecretStorage = {
  get: keychain.get,
  set: keychain.set,
  remove: key => keychain.set(key, null),
}

export type * from './types'
