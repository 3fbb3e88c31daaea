export interface TemporaryFiles {
  /** Copies of picked photos and documents, recordings, and pictures kept after they were shown. */
  clear(): Promise<void>
}
