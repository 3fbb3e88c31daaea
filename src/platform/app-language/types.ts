/** The language the app is shown in, for texts that the platform code adds itself, such as an alert's OK button. */
export interface AppLanguage {
  /** A language tag such as "zh-hk". */
  readonly tag: string
  set(tag: string): void
}
