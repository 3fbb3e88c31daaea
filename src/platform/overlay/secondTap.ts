import {clock} from '../clock'

/** A second tap this soon, and this near, is one with the first. */
const DOUBLE_TAP_MS = 300
const DOUBLE_TAP_REACH = 50

export interface Tap {
  x: number
  y: number
  at: number
}

let closing: Tap | undefined

/** A layer has gone. Its last tap may have closed it. */
export const noteLastTap = (tap: Tap | undefined) => {
  if (tap) closing = tap
}

/** A double tap on a button that closes its layer goes on below, where it would press whatever stands there. */
export function isSecondTap(x: number, y: number): boolean {
  if (!closing) return false
  const passed = clock.now() - closing.at
  return passed >= 0 && passed < DOUBLE_TAP_MS && Math.hypot(x - closing.x, y - closing.y) < DOUBLE_TAP_REACH
}
