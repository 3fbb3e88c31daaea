const mockDisk = new Map<string, string>()
const mockKeychain = new Map<string, {value: string; options: unknown}>()

jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (key: string) => mockDisk.get(key) ?? null,
  setItem: async (key: string, value: string) => void mockDisk.set(key, value),
  removeItem: async (key: string) => void mockDisk.delete(key),
}))
jest.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 'this phone, once unlocked',
  getItemAsync: async (key: string) => mockKeychain.get(key)?.value ?? null,
  setItemAsync: async (key: string, value: string, options: unknown) => void mockKeychain.set(key, {value, options}),
  deleteItemAsync: async (key: string) => void mockKeychain.delete(key),
}))

import {secretStorage, storage} from './index'

test("the session token is stored only in this phone's keychain, not on its disk", async () => {
  await storage.set('locale', 'en')
  await secretStorage.set('nftoken', 'T')
  expect([...mockDisk]).toEqual([['locale', 'en']])
  expect(mockKeychain.get('nftoken')).toEqual({value: 'T', options: {keychainAccessible: 'this phone, once unlocked'}})

  expect(await secretStorage.get('nftoken')).toBe('T')
  await secretStorage.remove('nftoken')
  expect(mockKeychain.size).toBe(0)
})
