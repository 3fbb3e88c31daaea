export interface Push {
  /** Whether a click on a notification can start the app. */
  canStartApp: boolean
  start(appId: string): void
  /** The listener gets the target URL of the clicked notification, if it has one. */
  onClick(listener: (targetUrl: string | undefined) => void): () => void
  /** Also shows notifications that arrive while the app is in the foreground. */
  showInForeground(): void
  logIn(externalId: string): void
  logOut(): void
  addTag(key: string, value: string): void
  removeTag(key: string): void
  optIn(): void
}
