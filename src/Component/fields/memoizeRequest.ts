/**
 * Sends each value only once, unless the request fails, and caches the reply. For fields that the back end validates,
 * such as an e-mail address: a form validates all of its fields whenever one of them changes. The cached reply is never
 * updated, since an address that was free at first may have been taken by this very pro.
 */
export function memoizeRequest<Value extends string | object, Reply>(request: (value: Value) => Promise<Reply>) {
  const cache = new Map<string, Reply | Promise<Reply>>()

  return (value: Value): Reply | Promise<Reply> => {
    const key = JSON.stringify(value)
    if (cache.has(key)) return cache.get(key) as Reply | Promise<Reply>
    const pending = request(value)
    cache.set(key, pending)
    pending.then(
      reply => cache.set(key, reply),
      () => cache.delete(key),
    )
    return pending
  }
}
