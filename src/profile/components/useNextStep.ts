import {useState} from 'react'

/** What a sheet's button leads to: chosen at the press, taken once the sheet has gone. Any other way out leads nowhere. */
export function useNextStep() {
  const [handle] = useState(() => {
    let next: (() => void) | undefined
    return {
      choose: (step: () => void) => void (next = step),
      /** For the sheet's `onCloseAnimationEnd`. */
      take: () => {
        const step = next
        next = undefined
        step?.()
      },
    }
  })
  return handle
}
