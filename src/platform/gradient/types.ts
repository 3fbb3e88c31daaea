import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

export interface GradientProps {
  colors: readonly [string, string, ...string[]]
  locations?: readonly [number, number, ...number[]]
  /** Degrees, 0 upwards, clockwise, as style sheets count. From top to bottom when nothing is said. */
  angle?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}
/** Exported as `Gradient`. */
