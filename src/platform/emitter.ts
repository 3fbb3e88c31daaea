/** A list of listeners; `on` gives the release. */
export interface Emitter<Values extends unknown[]> {
  on(listener: (...values: Values) => void): () => void
  emit(...values: Values): void
}

export const createEmitter = <Values extends unknown[]>(): Emitter<Values> => {
  const listeners = new Set<(...values: Values) => void>()
  return {
    on: listener => {
      // A listener of its own, so that one function added twice is released twice.
      const own = (...values: Values) => listener(...values)
      listeners.add(own)
      return () => void listeners.delete(own)
    },
    emit: (...values) => [...listeners].forEach(listener => listener(...values)),
  }
}
