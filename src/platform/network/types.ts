export interface Network {
  /** Null while the phone has not found out yet. */
  isReachable(): Promise<boolean | null>
  onChange(listener: (isReachable: boolean | null) => void): () => void
}
