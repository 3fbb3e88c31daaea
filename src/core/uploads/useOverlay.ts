import {useEffect, useRef} from 'react'
import {useIsMounted} from '@/Component/hooks'
import {triggerLoading, triggerLoadingComplete, useAppDispatch} from '..'

/**
 * Shows and hides the app's loading overlay, and hides it when the component unmounts. Show it only after a picker of
 * the phone has closed: on an iPhone it would cover the picker and block all touches.
 */
export function useOverlay(isDisabled = false) {
  const dispatch = useAppDispatch()
  const isShown = useRef(false)
  const isMounted = useIsMounted()
  const hide = useRef(() => {
    if (!isShown.current) return
    isShown.current = false
    dispatch(triggerLoadingComplete())
  }).current
  useEffect(() => hide, [hide])
  const show = () => {
    if (isDisabled || !isMounted.current) return
    isShown.current = true
    dispatch(triggerLoading())
  }
  return {show, hide}
}
