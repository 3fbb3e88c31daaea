interface Store {
  read(key: string): Promise<string | null>
  /** Null takes the key away. */
  write(key: string, value: string | null): Promise<void>
}

/**
 * Writes are often started and not awaited, and their key is read right after. Such a read sees
 * the new value, and the writes of one key reach the disk in the order in which they were started.
 */
export const seeWrites = (store: Store) => {
  const unsaved = new Map<string, {value: string | null; saved: Promise<void>}>()

  return {
    get: async (key: string): Promise<string | null> => {
      const writing = unsaved.get(key)
      return writing ? writing.value : store.read(key)
    },
    set: (key: string, value: string | null): Promise<void> => {
      const earlier = unsaved.get(key)?.saved ?? Promise.resolve()
      const saved = earlier
        .catch(() => {
          // The earlier writer was told; this write stands on its own.
        })
        .then(() => store.write(key, value))
        .finally(() => {
          if (unsaved.get(key)?.saved === saved) unsaved.delete(key)
        })
      unsaved.set(key, {value, saved})
      return saved
    },
  }
}
