export interface Push {
  /** A click on a notification may be what started the app. */
  canStartApp: boolean
  start(appId: string): void
  /** The target address of the notification that was clicked, when it has one. */
  onClick(listener: (targetUrl: string | undefined) => void): () => void
  /** Notifications that arrive in the foreground are shown as well. */
  showInForeground(): void
  logIn(externalId: string): void
  logOut(): void
  addTag(key: string, value: string): void
  removeTag(key: string): void
  optIn(): void
}
