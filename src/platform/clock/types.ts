/** The app's one clock: tests and checks drive it. */
export interface Clock {
  now(): number
  /** Milliseconds of a clock that nobody can set. On some phones it stands still while they sleep. */
  steady(): number
  /** Returns the cancel. */
  after(ms: number, run: () => void): () => void
  every(ms: number, run: () => void): () => void
  /** Runs once transitions and touches have ended. Returns the cancel. */
  afterInteractions(run: () => void): () => void
}
