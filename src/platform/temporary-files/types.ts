export interface TemporaryFiles {
  /** Deletes the copies of picked photos and documents, recordings, and cached pictures. */
  clear(): Promise<void>
}
