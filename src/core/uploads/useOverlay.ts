import {useEffect, useRef} from 'react'
import {triggerLoading, triggerLoadingComplete, useAppDispatch} from '..'

/** The app's loading cover. A control that leaves takes its own down with it. */
export function useOverlay(isOff = false) {
  const dispatch = useAppDispatch()
  const isShown = useRef(false)
  const hide = useRef(() => {
    if (!isShown.current) return
    isShown.current = false
    dispatch(triggerLoadingComplete())
  }).current
  useEffect(() => hide, [hide])
  const show = () => {
    if (isOff) return
    isShown.current = true
    dispatch(triggerLoading())
  }
  return {show, hide}
}
