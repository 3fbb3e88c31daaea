/** The one road by which an address leaves the app, and by which links come in. */
export interface Links {
  /** The address that started the app, if one did. */
  getInitial(): Promise<string | null>
  onLink(listener: (address: string) => void): () => void
  /** A screen is asked for by the name of its route; only a browser's console does so. */
  onScreen(listener: (routeName: string, params?: object) => void): () => void
  /** False for schemes that are never opened (script, data, file, content, blob, about, intent). */
  canOpen(address: string): Promise<boolean>
  /** Rejects when the address is refused or nothing on the phone opens it. */
  open(address: string): Promise<void>
  /** The app's own page in the phone's settings. */
  openSettings(): Promise<void>
}
