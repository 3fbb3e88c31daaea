/** The language that the app shows, for what the phone or the browser says of its own accord. */
export interface AppLanguage {
  /** A language tag such as "zh-hk". */
  readonly tag: string
  set(tag: string): void
}
