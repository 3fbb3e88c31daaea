import {useEffect, useEffectEvent} from 'react'
import {clock} from '@/platform/clock'

const REST_MS = 500

/** Runs once the value has stood still for a moment: also for the first one. */
export function useAfterRest(value: unknown, run: () => void) {
  const latest = useEffectEvent(run)
  useEffect(() => clock.after(REST_MS, () => latest()), [value])
}
