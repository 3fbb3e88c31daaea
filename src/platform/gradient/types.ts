import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

export interface GradientProps {
  colors: readonly [string, string, ...string[]]
  locations?: readonly [number, number, ...number[]]
  /** Degrees, 0 upwards, clockwise; or two points from 0 to 1. */
  angle?: number
  start?: {x: number; y: number}
  end?: {x: number; y: number}
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}
/** Exported as `Gradient`. */
