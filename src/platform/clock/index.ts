import {device} from '../device'
import type {Clock} from './types'

/** Phones attach a new screen to its window some frames after rendering; only then can its fields take the focus. */
const SCREEN_SETTLES_MS = device.isBrowser ? 0 : 100

/** After this long the work runs even if the app is still busy. */
const MAX_WAIT_MS = 500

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
  afterInteractions: run => {
    // Some browsers lack it.
    if (typeof requestIdleCallback !== 'function') return clock.after(0, run)
    let cancel = clock.after(SCREEN_SETTLES_MS, () => {
      const wait = requestIdleCallback(() => run(), {timeout: MAX_WAIT_MS})
      cancel = () => cancelIdleCallback(wait)
    })
    return () => cancel()
  },
}

export type * from './types'
