import {useEffect, useRef} from 'react'

/** For what goes on after a press: by its end the panel may have been closed. */
export function useIsOpen() {
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])
  return isOpen
}
