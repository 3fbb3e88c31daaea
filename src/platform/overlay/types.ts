import type {ReactNode} from 'react'

/** `Overlay` covers everything that was shown before it, until it is unmounted. */
export interface OverlayProps {
  children?: ReactNode
  /** Id of the element that holds the title, which screen readers read when the overlay opens. */
  labelledBy?: string
  /** Hidden and out of reach, while its content keeps its state: entered text, scroll positions, the focus. */
  isHidden: boolean
  /** The back button was pressed. Android notifies only the topmost window, so `back` does not get the press. */
  onBack: () => void
}
