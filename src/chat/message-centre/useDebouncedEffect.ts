import {useEffect, useEffectEvent} from 'react'
import {clock} from '@/platform/clock'

const REST_MS = 500

/** Debounces: runs once the value has not changed for a moment, also for the first value. */
export function useDebouncedEffect(value: unknown, run: () => void) {
  const latest = useEffectEvent(run)
  useEffect(() => clock.after(REST_MS, () => latest()), [value])
}
