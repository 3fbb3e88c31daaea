export interface Splash {
  /** Keeps the splash screen open until `hide` is called. */
  keep(): void
  hide(): void
}
