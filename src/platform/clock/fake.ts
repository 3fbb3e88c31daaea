import type {Clock} from './types'

/** Plain timers, so that Jest's fake timers drive them. */
export const clock: Clock = {
  now: () => Date.now(),
  monotonicNow: () => performance.now(),
  after: (ms, run) => {
    const timer = setTimeout(run, ms)
    return () => clearTimeout(timer)
  },
  every: (ms, run) => {
    const timer = setInterval(run, ms)
    return () => clearInterval(timer)
  },
  afterInteractions: run => clock.after(0, run),
}

export type * from './types'
