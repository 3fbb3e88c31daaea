export interface CrashReporter {
  start(options: {address: string; environment: string; release: string; build: string}): void
  /** Names performance traces after the screens in this navigation container, given as a ref. */
  followScreens(container: object): void
  breadcrumb(message: string, category: string): void
  exception(error: unknown): void
  message(text: string, level: 'info' | 'warning' | 'error'): void
  setUser(userId: string | null): void
  setTag(key: string, value: string): void
}
