import {clock} from '@/platform/clock'

const PAUSE_MS = 60_000

/** Till when no other code is sent, and to whom. It outlives the code screen, which people leave and open again. */
let running = {phone: '', endsAt: 0}

export const SmsCountDown = {
  start(phone: string) {
    running = {phone, endsAt: clock.now() + PAUSE_MS}
  },
  /** Whole seconds still to wait; 0 for a number that no count belongs to. */
  secondsLeft(phone: string) {
    if (running.phone !== phone) return 0
    // The second that is passing is not shown, so that the count begins with 59.
    return Math.max(0, Math.ceil((running.endsAt - clock.now()) / 1000) - 1)
  },
}
