import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

/** `Draggable` follows a finger only after a long press, so that its content can still be scrolled and pressed. */
export interface DraggableProps {
  /** How long a finger must rest before it drags, in ms. A mouse may drag at once, because it scrolls by its wheel. */
  holdDelay: number
  onStart: () => void
  /** The distance from where the touch began. */
  onMove: (across: number, down: number) => void
  onEnd: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}
