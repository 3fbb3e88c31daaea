import {useEffect, useEffectEvent, useRef} from 'react'

/**
 * Tells when a value of the store changes. What it holds when the screen first shows is no news: it may stem
 * from an earlier screen. Screens that lie under another go on listening.
 */
export function useChange<Value>(value: Value, onChange: (value: Value) => void) {
  const tell = useEffectEvent(onChange)
  const known = useRef(value)
  useEffect(() => {
    if (known.current === value) return
    known.current = value
    tell(value)
  }, [value])
}
