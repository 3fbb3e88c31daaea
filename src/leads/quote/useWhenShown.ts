import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {useIsOpen, useSteady} from '@/Component/hooks'
import {appState} from '@/platform/app-state'

/** Runs a step at once, or when the pro is back at this screen of the app. The latest one waits; none outlives the screen. */
export function useWhenShown() {
  const [isActive, setIsActive] = useState(appState.current() === 'active')
  useEffect(() => appState.onChange(status => setIsActive(status === 'active')), [])
  const isShown = useIsFocused() && isActive
  // A notification may close it while it still shows.
  const isOpen = useIsOpen()
  const waiting = useRef<() => void>(undefined)

  useEffect(() => {
    if (!isShown) return
    const step = waiting.current
    waiting.current = undefined
    step?.()
  }, [isShown])

  return useSteady((step: () => void) => {
    if (!isOpen.current) return
    if (isShown) step()
    else waiting.current = step
  })
}
