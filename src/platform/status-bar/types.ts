export type StatusBarStyle = 'dark-content' | 'light-content'
export interface StatusBar {
  setStyle(style: StatusBarStyle, animated?: boolean): void
  setBackground(color: string): void
  /** Light signs on a dimmed strip while something lies over the screen. Returns the end. */
  cover(): () => void
}
