import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

/** Exported as `Draggable`: follows a finger that rests on its content, so that one can still scroll and press there. */
export interface DraggableProps {
  /** How long a finger rests before it drags, in ms. A mouse, which scrolls by its wheel, need not wait. */
  holdDelay: number
  onStart: () => void
  /** The way from where the drag began. */
  onMove: (across: number, down: number) => void
  onEnd: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}
