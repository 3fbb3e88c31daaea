import {useEffect, useEffectEvent, useRef} from 'react'

/**
 * Calls `onChange` when a value from the store changes, also while another screen is on top. The value at mount doesn't
 * count as a change, since it may stem from an earlier screen.
 */
export function useChange<Value>(value: Value, onChange: (value: Value) => void) {
  const notify = useEffectEvent(onChange)
  const known = useRef(value)
  useEffect(() => {
    if (known.current === value) return
    known.current = value
    notify(value)
  }, [value])
}
