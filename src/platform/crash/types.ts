export interface CrashReporter {
  start(options: {address: string; environment: string; release: string; build: string}): void
  /** Takes the ref of the navigation container, and names performance traces after its screens. */
  followScreens(container: object): void
  breadcrumb(message: string, category: string): void
  exception(error: unknown): void
  message(text: string, level: 'info' | 'warning' | 'error'): void
  setUser(userId: string | null): void
  setTag(key: string, value: string): void
}
