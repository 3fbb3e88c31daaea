type Store = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>

/** Replaces `localStorage` where the browser forbids it. Lasts as long as the page. */
function createMemoryStore(): Store {
  const values = new Map<string, string>()
  return {
    getItem: key => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, value),
    removeItem: key => void values.delete(key),
    clear: () => values.clear(),
  }
}

function openStore(): Store {
  try {
    return window.localStorage
  } catch {
    return createMemoryStore()
  }
}

export const browserStore = openStore()
