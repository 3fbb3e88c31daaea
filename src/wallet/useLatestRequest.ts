import {useEffect, useRef} from 'react'
import {useStableCallback} from '@/Component/hooks'

/**
 * For sagas that ignore new requests while one is in flight. The returned function sends a request at once, or else as
 * soon as the current one has ended; if several are waiting, only the newest is sent.
 */
export function useLatestRequest(isBusy: boolean): (send: () => void) => void {
  const waiting = useRef<(() => void) | undefined>(undefined)
  useEffect(() => {
    if (isBusy) return
    const send = waiting.current
    waiting.current = undefined
    send?.()
  }, [isBusy])
  return useStableCallback(send => {
    if (isBusy) waiting.current = send
    else send()
  })
}
