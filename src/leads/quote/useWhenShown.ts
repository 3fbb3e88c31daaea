import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {useIsMounted, useStableCallback} from '@/Component/hooks'
import {appState} from '@/platform/app-state'

/**
 * Returns a function that runs a step now, or when the screen is visible again. Only the latest step waits, and closing
 * the screen drops it.
 */
export function useWhenShown() {
  const [isActive, setIsActive] = useState(appState.current() === 'active')
  useEffect(() => appState.onChange(status => setIsActive(status === 'active')), [])
  const isShown = useIsFocused() && isActive
  // A notification may close the screen while `isShown` is still true.
  const isMounted = useIsMounted()
  const waiting = useRef<() => void>(undefined)

  useEffect(() => {
    if (!isShown) return
    const step = waiting.current
    waiting.current = undefined
    step?.()
  }, [isShown])

  return useStableCallback((step: () => void) => {
    if (!isMounted.current) return
    if (isShown) step()
    else waiting.current = step
  })
}
