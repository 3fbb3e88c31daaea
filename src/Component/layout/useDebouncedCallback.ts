import {useCallback, useEffect, useRef} from 'react'
import {clock} from '@/platform/clock'
import {useStableCallback} from '../hooks'

/** Debounces `run`: of several quick calls only the last one runs, `ms` after it was made. */
export function useDebouncedCallback<Args extends unknown[]>(
  run: (...args: Args) => void,
  ms: number,
): (...args: Args) => void {
  const runNewest = useStableCallback(run)
  const cancel = useRef<(() => void) | null>(null)
  useEffect(() => () => cancel.current?.(), [])
  return useCallback(
    (...args: Args) => {
      cancel.current?.()
      cancel.current = clock.after(ms, () => runNewest(...args))
    },
    [ms, runNewest],
  )
}
