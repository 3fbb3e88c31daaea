type Store = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>

/** For browsers that forbid pages to keep anything: it lasts as long as the page. */
function memory(): Store {
  const kept = new Map<string, string>()
  return {
    getItem: key => kept.get(key) ?? null,
    setItem: (key, value) => void kept.set(key, value),
    removeItem: key => void kept.delete(key),
    clear: () => kept.clear(),
  }
}

function open(): Store {
  try {
    return window.localStorage
  } catch {
    return memory()
  }
}

export const browserStore = open()
