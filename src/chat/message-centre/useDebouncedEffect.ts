import {useEffect, useEffectEvent} from 'react'
import {clock} from '@/platform/clock'

const DEBOUNCE_MS = 500

/** Runs once the value has not changed for a moment, also for the first value. */
export function useDebouncedEffect(value: unknown, run: () => void) {
  const runLatest = useEffectEvent(run)
  useEffect(() => clock.after(DEBOUNCE_MS, () => runLatest()), [value])
}
