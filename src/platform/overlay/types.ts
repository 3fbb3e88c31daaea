import type {ReactNode} from 'react'

export interface OverlayProps {
  children?: ReactNode
  /** Id of the text that names it, read by screen readers when it opens. */
  labelledBy?: string
  /** Out of sight and reach, with all that it holds: texts, places in lists, the focus. */
  isAside: boolean
  /** Android tells the back button to the newest window alone, so it comes this way and not through `back`. */
  onBack: () => void
}
/** Exported as `Overlay`: stands above everything that showed before it, until it is taken away. */
