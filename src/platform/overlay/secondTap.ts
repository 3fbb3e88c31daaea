import {clock} from '../clock'

/** A second tap this soon, and this near, is one with the first. */
const DOUBLE_TAP_MS = 300
export const DOUBLE_TAP_REACH = 50

export interface Tap {
  x: number
  y: number
  at: number
}

/**
 * A double tap on a button that closes its layer goes on below, where it presses whatever stands there. `lastTap` is the
 * layer's own, `hold` keeps taps away from its place until its answer is called.
 */
export function holdSecondTap(lastTap: Tap | undefined, hold: (tap: Tap) => () => void) {
  if (!lastTap) return
  const passed = clock.now() - lastTap.at
  if (passed >= 0 && passed < DOUBLE_TAP_MS) clock.after(DOUBLE_TAP_MS - passed, hold(lastTap))
}
