import {clock} from '@/platform/clock'

const PAUSE_MS = 60_000

/** The number that last got a code, and when it may get another. Survives closing and reopening the code screen. */
let running = {phone: '', endsAt: 0}

export const SmsCountDown = {
  start(phone: string) {
    running = {phone, endsAt: clock.now() + PAUSE_MS}
  },
  /** Whole seconds left to wait, or 0 for any other number. */
  secondsLeft(phone: string) {
    if (running.phone !== phone) return 0
    // Minus one, so that the count starts at 59.
    return Math.max(0, Math.ceil((running.endsAt - clock.now()) / 1000) - 1)
  },
}
