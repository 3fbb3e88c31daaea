/** The app's only source of time, so that tests can control it. */
export interface Clock {
  now(): number
  /** Monotonic time in ms: it ignores changes of the phone's clock, and on some phones stops during sleep. */
  monotonicNow(): number
  /** Returns a function that cancels it. */
  after(ms: number, run: () => void): () => void
  every(ms: number, run: () => void): () => void
  /** Runs once the app is idle, such as after a screen transition. Returns a function that cancels it. */
  afterInteractions(run: () => void): () => void
}
