import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

export interface GradientProps {
  colors: readonly [string, string, ...string[]]
  locations?: readonly [number, number, ...number[]]
  /** In degrees as in CSS: 0 points up, 90 to the right. Default: 180, from top to bottom. */
  angle?: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}
