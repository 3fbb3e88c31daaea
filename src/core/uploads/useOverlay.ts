import {useEffect, useRef} from 'react'
import {useIsOpen} from '@/Component/hooks'
import {triggerLoading, triggerLoadingComplete, useAppDispatch} from '..'

/**
 * The app's loading cover. A control that leaves takes its own down with it. On iPhones it would lie on top of the phone's
 * pickers, and take every press: show it once they have answered.
 */
export function useOverlay(isOff = false) {
  const dispatch = useAppDispatch()
  const isShown = useRef(false)
  const isOpen = useIsOpen()
  const hide = useRef(() => {
    if (!isShown.current) return
    isShown.current = false
    dispatch(triggerLoadingComplete())
  }).current
  useEffect(() => hide, [hide])
  const show = () => {
    if (isOff || !isOpen.current) return
    isShown.current = true
    dispatch(triggerLoading())
  }
  return {show, hide}
}
