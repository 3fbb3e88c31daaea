export interface UpdateMeta {
  label: string
}
/** Over-the-air updates of the app's JavaScript, and the version check in the app stores. */
export interface Updates {
  /** The update that is running; null for the version that is built into the app. */
  running(): Promise<UpdateMeta | null>
  /** The update that the last `sync` found, if any. */
  latest(): Promise<UpdateMeta | null>
  /** Downloads and installs an update, if there is one. The app then restarts. */
  sync(options: {
    key: string
    onStatus: (status: 'checking' | 'downloading' | 'installing' | 'installed' | 'upToDate' | 'failed') => void
    onProgress: (received: number, total: number) => void
  }): Promise<void>
  clearDownloads(): Promise<void>
  /** Whether the phone's store has a newer version, and its page there. */
  checkStore(): Promise<{isNeeded: boolean; storeUrl: string}>
}
