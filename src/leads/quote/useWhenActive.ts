import {useEffect, useRef} from 'react'
import {appState} from '@/platform/app-state'

/** Runs a step at once, or when the pro is back in the app. The latest one waits; none outlives the screen. */
export function useWhenActive() {
  const status = useRef(appState.current())
  const waiting = useRef<() => void>(undefined)

  useEffect(
    () =>
      appState.onChange(next => {
        status.current = next
        if (next !== 'active') return
        const step = waiting.current
        waiting.current = undefined
        step?.()
      }),
    [],
  )

  return (step: () => void) => {
    if (status.current === 'active') step()
    else waiting.current = step
  }
}
