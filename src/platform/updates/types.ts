export interface UpdateMeta {
  label: string
}
/** Script updates over the air, and the app stores' own version check. */
export interface Updates {
  running(): Promise<UpdateMeta | null>
  latest(): Promise<UpdateMeta | null>
  /** Fetches and installs; the app starts again when something was installed. */
  sync(options: {
    key: string
    onStatus: (status: 'checking' | 'downloading' | 'installing' | 'installed' | 'upToDate' | 'failed') => void
    onProgress: (received: number, total: number) => void
  }): Promise<void>
  clearDownloads(): Promise<void>
  /** Whether the phone's store has a newer version, and its page there. */
  checkStore(): Promise<{isNeeded: boolean; storeUrl: string}>
}
