export type StatusBarStyle = 'dark-content' | 'light-content'
export interface StatusBar {
  setStyle(style: StatusBarStyle, animated?: boolean): void
  setBackground(color: string): void
}
