import {useEffect, useRef} from 'react'
import {useSteady} from '@/Component/hooks'

/**
 * Some workers take one request at a time and drop what is asked meanwhile. A screen hands its requests to the function
 * that this returns: while one runs the newest wish waits, and goes out as soon as that one has ended.
 */
export function useTurns(isBusy: boolean): (send: () => void) => void {
  const waiting = useRef<(() => void) | undefined>(undefined)
  useEffect(() => {
    if (isBusy) return
    const send = waiting.current
    waiting.current = undefined
    send?.()
  }, [isBusy])
  return useSteady(send => {
    if (isBusy) waiting.current = send
    else send()
  })
}
