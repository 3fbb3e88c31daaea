import {useState} from 'react'

/** Runs what a sheet's button leads to, once the sheet has closed. If the sheet is dismissed, nothing runs. */
export function useNextStep() {
  const [handle] = useState(() => {
    let next: (() => void) | undefined
    return {
      runAfterClose: (step: () => void) => void (next = step),
      /** For the sheet's `onCloseAnimationEnd`. */
      onClosed: () => {
        const step = next
        next = undefined
        step?.()
      },
    }
  })
  return handle
}
