import {device} from '../device'
import type {Clock} from './types'

/** A phone hangs a new screen into its window some frames after drawing it; before, no field of it can take the keyboard. */
const SCREEN_SETTLES = device.isBrowser ? 0 : 100

/** Work that can wait goes on by then, however busy the app is. */
const LONGEST_WAIT = 500

export const clock: Clock = {
  now: () => Date.now(),
  steady: () => performance.now(),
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
    let cancel = clock.after(SCREEN_SETTLES, () => {
      const wait = requestIdleCallback(() => run(), {timeout: LONGEST_WAIT})
      cancel = () => cancelIdleCallback(wait)
    })
    return () => cancel()
  },
}

export type * from './types'
