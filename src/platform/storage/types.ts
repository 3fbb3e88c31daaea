/** The device's key-value storage. A read gets the newest value, even if its write was not awaited. */
export interface Storage {
  get(key: string): Promise<string | null>
  getMany(keys: readonly string[]): Promise<Record<string, string | null>>
  set(key: string, value: string): Promise<void>
  remove(...keys: string[]): Promise<void>
  clear(): Promise<void>
}

/** For the session token: the keychain on phones, the browser's own store in a browser. */
export interface SecretStorage {
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
}
