interface Store {
  read(key: string): Promise<string | null>
  /** Null removes the key. */
  write(key: string, value: string | null): Promise<void>
}

/**
 * Wraps a store so that a read returns the newest value even while it is still being written: callers often do not
 * await their writes. The writes of each key are stored in order.
 */
export const readOwnWrites = (store: Store) => {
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
          // Reported to the earlier caller. This write continues regardless.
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
