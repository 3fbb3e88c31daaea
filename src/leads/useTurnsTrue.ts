import {useEffect, useEffectEvent, useRef} from 'react'

/** Acts each time a flag turns from false to true; not when it is true already at the first drawing. */
export function useTurnsTrue(flag: boolean, act: () => void) {
  const run = useEffectEvent(act)
  const before = useRef(flag)
  useEffect(() => {
    if (flag && !before.current) run()
    before.current = flag
  }, [flag])
}
