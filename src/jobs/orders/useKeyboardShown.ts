import {useEffect, useState} from 'react'
import {keyboard} from '@/platform/keyboard'

/** Also true in a browser, which makes room for its keyboard itself. */
export function useKeyboardShown(): boolean {
  const [isShown, setIsShown] = useState(false)
  useEffect(() => keyboard.onChange((_height, isUp) => setIsShown(isUp)), [])
  return isShown
}
