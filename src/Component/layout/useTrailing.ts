import {useCallback, useEffect, useRef} from 'react'
import {clock} from '@/platform/clock'
import {useSteady} from '../hooks'

/** Of a burst of calls only the last one runs, once `ms` have passed without another. */
export function useTrailing<Args extends unknown[]>(run: (...args: Args) => void, ms: number): (...args: Args) => void {
  const runNewest = useSteady(run)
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
