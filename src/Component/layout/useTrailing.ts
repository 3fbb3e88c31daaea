import {useCallback, useEffect, useLayoutEffect, useRef} from 'react'
import {clock} from '@/platform/clock'

/** Of a burst of calls only the last one runs, once `ms` have passed without another. */
export function useTrailing<Args extends unknown[]>(run: (...args: Args) => void, ms: number): (...args: Args) => void {
  const latest = useRef(run)
  const cancel = useRef<(() => void) | null>(null)
  useLayoutEffect(() => { latest.current = run })
  useEffect(() => () => cancel.current?.(), [])
  return useCallback((...args: Args) => {
    cancel.current?.()
    cancel.current = clock.after(ms, () => latest.current(...args))
  }, [ms])
}
