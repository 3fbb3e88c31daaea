import type {Clock} from './types'

/** Work that can wait goes on by then, however busy the app is. */
const LONGEST_WAIT = 500

export const clock: Clock = {
  now: () => Date.now(),
  after: (ms, run) => {
    const timer = setTimeout(run, ms)
    return () => clearTimeout(timer)
  },
  every: (ms, run) => {
    const timer = setInterval(run, ms)
    return () => clearInterval(timer)
  },
  afterInteractions: run => {
    // Some browsers cannot tell when they are idle.
    if (typeof requestIdleCallback !== 'function') return clock.after(0, run)
    const wait = requestIdleCallback(() => run(), {timeout: LONGEST_WAIT})
    return () => cancelIdleCallback(wait)
  },
}

export type * from './types'
