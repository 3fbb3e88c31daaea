import type {ComponentType} from 'react'
import * as drawing from 'react-native-svg'
import type {
  CircleProps,
  EllipseProps,
  GradientProps,
  PathProps,
  RectProps,
  ShapeProps,
  StopProps,
  SvgProps,
} from './types'

/** Limits the library's props to those that browsers support as well. */
const shape = <Props,>(component: unknown) => component as ComponentType<Props>

export const Svg = shape<SvgProps>(drawing.Svg)
export const G = shape<ShapeProps>(drawing.G)
export const Path = shape<PathProps>(drawing.Path)
export const Circle = shape<CircleProps>(drawing.Circle)
export const Ellipse = shape<EllipseProps>(drawing.Ellipse)
export const Rect = shape<RectProps>(drawing.Rect)
export const Defs = shape<ShapeProps>(drawing.Defs)
export const ClipPath = shape<ShapeProps>(drawing.ClipPath)
export const LinearGradient = shape<GradientProps>(drawing.LinearGradient)
export const Stop = shape<StopProps>(drawing.Stop)

export type * from './types'
