/** All URLs that the app opens, and all links that it receives, pass through here. */
export interface Links {
  /** The link that started the app, if there was one. */
  getInitial(): Promise<string | null>
  onLink(listener: (address: string) => void): () => void
  /** Called with a route name by `phone.screen`, which exists only in a browser. */
  onScreen(listener: (routeName: string, params?: object) => void): () => void
  /** False if the phone has no app for it, and always for unsafe schemes, such as `javascript:` or `file:`. */
  canOpen(address: string): Promise<boolean>
  /** Rejects if the address is unsafe or no app on the phone can open it. */
  open(address: string): Promise<void>
  /** The app's own page in the phone's settings. */
  openSettings(): Promise<void>
}
