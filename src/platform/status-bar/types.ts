export type StatusBarStyle = 'dark-content' | 'light-content'
export interface StatusBar {
  setStyle(style: StatusBarStyle, animated?: boolean): void
  setBackground(color: string): void
  /** Shows light icons on a dimmed strip while a layer covers the screen. Returns the function that ends this. */
  cover(): () => void
}
