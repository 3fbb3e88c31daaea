export interface Network {
  /** Null until the first check after a launch has finished. */
  isReachable(): Promise<boolean | null>
  onChange(listener: (isReachable: boolean | null) => void): () => void
}
