import AsyncStorage from '@react-native-async-storage/async-storage'
import {AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, deleteItemAsync, getItemAsync, setItemAsync} from 'expo-secure-store'
import {readOwnWrites} from './readOwnWrites'
import type {SecretStorage, Storage} from './types'

const disk = readOwnWrites({
  read: key => AsyncStorage.getItem(key),
  write: (key, value) => (value === null ? AsyncStorage.removeItem(key) : AsyncStorage.setItem(key, value)),
})

export const storage: Storage = {
  get: disk.get,
  getMany: async keys =>
    Object.fromEntries(await Promise.all(keys.map(async key => [key, await disk.get(key)] as const))),
  set: disk.set,
  remove: async (...keys) => void (await Promise.all(keys.map(key => disk.set(key, null)))),
  clear: async () => storage.remove(...(await AsyncStorage.getAllKeys())),
}

/** Readable while the phone is locked. Otherwise an app that a notification has started would find no session. */
const access = {keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY}

const keychain = readOwnWrites({
  read: key => getItemAsync(key),
  write: (key, value) => (value === null ? deleteItemAsync(key) : setItemAsync(key, value, access)),
})

export const secretStorage: SecretStorage = {
  get: keychain.get,
  set: keychain.set,
  remove: key => keychain.set(key, null),
}

export type * from './types'
