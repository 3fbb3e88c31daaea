import {useEffect, useEffectEvent, useRef} from 'react'

/**
 * Calls `onChange` when the value changes, also while another screen is on top. The value at mount doesn't count as a
 * change: in the store, it may stem from an earlier screen.
 */
export function useChange<Value>(value: Value, onChange: (value: Value) => void) {
  const notify = useEffectEvent(onChange)
  const previous = useRef(value)
  useEffect(() => {
    if (previous.current === value) return
    previous.current = value
    notify(value)
  }, [value])
}
