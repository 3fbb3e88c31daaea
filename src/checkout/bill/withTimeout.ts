import {clock} from '@/platform/clock'
import {notCharged} from './failures'

/** Long enough for a reply over a slow connection. */
const CHECK_TIMEOUT_MS = 12_000

/** Adds a timeout to requests that precede the charge. If it fires, nothing was charged and the pro can try again. */
export async function withTimeout<Answer>(request: Promise<Answer>): Promise<Answer> {
  let stopWaiting = () => {}
  const tooLate = new Promise<never>((_, reject) => {
    stopWaiting = clock.after(CHECK_TIMEOUT_MS, () => reject(notCharged))
  })
  return Promise.race([request, tooLate]).finally(() => stopWaiting())
}
