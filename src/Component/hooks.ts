import {useEffect, useState} from 'react'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'

/** The keyboard's height (0 while it is down) and whether it shows. */
function useKeyboardHeight(): [height: number, isShown: boolean] {
  const [height, setHeight] = useState(0)
  useEffect(() => keyboard.onChange((newHeight, isShown) => setHeight(isShown ? newHeight : 0)), [])
  return [height, height > 0]
}
export {useKeyboardHeight as getKeyboardHeight}

/** Runs once, later, whatever happens meanwhile. */
export function delayAction(action: () => void, delay = 300): void {
  clock.after(delay, action)
}
