import {clock} from '../clock'

/** A second tap within this time is one with the first. */
const DOUBLE_TAP_MS = 300

/**
 * A double tap on a button that closes its layer goes on below, where it presses whatever stands there.
 * `tappedAt` is the layer's last tap, `hold` keeps taps away until its answer is called.
 */
export function holdSecondTap(tappedAt: number, hold: () => () => void) {
  const passed = clock.now() - tappedAt
  if (passed >= 0 && passed < DOUBLE_TAP_MS) clock.after(DOUBLE_TAP_MS - passed, hold())
}
