import {useEffect, useRef} from 'react'
import {triggerLoading, triggerLoadingComplete, useAppDispatch} from '..'

/**
 * The app's loading cover. A control that leaves takes its own down with it. On iPhones it would lie on top of the phone's
 * pickers, and take every press: show it once they have answered.
 */
export function useOverlay(isOff = false) {
  const dispatch = useAppDispatch()
  const isShown = useRef(false)
  const hasLeft = useRef(false)
  const hide = useRef(() => {
    if (!isShown.current) return
    isShown.current = false
    dispatch(triggerLoadingComplete())
  }).current
  useEffect(() => {
    hasLeft.current = false
    return () => {
      hasLeft.current = true
      hide()
    }
  }, [hide])
  const show = () => {
    if (isOff || hasLeft.current) return
    isShown.current = true
    dispatch(triggerLoading())
  }
  return {show, hide}
}
