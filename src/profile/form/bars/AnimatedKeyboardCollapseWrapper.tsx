import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {Collapsible} from '@/Component/layout/Collapsible'
import {clock} from '@/platform/clock'

const COLLAPSE_MS = 150
/** Waits until the keyboard has closed. */
const RETURN_DELAY = 250

/** Collapses a footer while the keyboard is up, to leave more room for the form. */
export function AnimatedKeyboardCollapseWrapper({children}: {children: ReactNode}) {
  const [, isKeyboardShown] = useKeyboardHeight()
  const [isOpen, setIsOpen] = useState(true)
  if (isKeyboardShown && isOpen) setIsOpen(false)
  useEffect(() => (isKeyboardShown ? undefined : clock.after(RETURN_DELAY, () => setIsOpen(true))), [isKeyboardShown])
  return (
    <Collapsible isOpen={isOpen} duration={COLLAPSE_MS}>
      {children}
    </Collapsible>
  )
}
