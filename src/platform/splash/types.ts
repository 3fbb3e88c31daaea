export interface Splash {
  keep(): void
  hide(): void
}
