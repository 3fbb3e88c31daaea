/** A set of listeners. `on` returns the function that removes the listener. */
export interface Emitter<Values extends unknown[]> {
  on(listener: (...values: Values) => void): () => void
  emit(...values: Values): void
}

export const createEmitter = <Values extends unknown[]>(): Emitter<Values> => {
  const listeners = new Set<(...values: Values) => void>()
  return {
    on: listener => {
      // Wrapped, because the set would keep a function only once even if it was added twice.
      const entry = (...values: Values) => listener(...values)
      listeners.add(entry)
      return () => void listeners.delete(entry)
    },
    emit: (...values) => [...listeners].forEach(listener => listener(...values)),
  }
}
