/**
 * Exports Svg, G, Path, Circle, Ellipse, Rect, Defs, ClipPath, LinearGradient and Stop, with the props that phones and
 * browsers both support. Browsers use their own elements, so no library has to load before the first screen.
 */
import type {ReactNode} from 'react'

export interface ShapeProps {
  id?: string
  fill?: string
  fillOpacity?: number
  fillRule?: 'evenodd' | 'nonzero'
  clipRule?: 'evenodd' | 'nonzero'
  clipPath?: string
  stroke?: string
  strokeWidth?: number
  strokeLinecap?: 'butt' | 'round' | 'square'
  strokeLinejoin?: 'miter' | 'round' | 'bevel'
  strokeDasharray?: string
  opacity?: number
  transform?: string
  children?: ReactNode
}
export interface SvgProps extends ShapeProps {
  width: number
  height: number
  viewBox?: string
}
export interface PathProps extends ShapeProps {
  d: string
}
export interface CircleProps extends ShapeProps {
  cx: number
  cy: number
  r: number
}
export interface EllipseProps extends ShapeProps {
  cx: number
  cy: number
  rx: number
  ry: number
}
export interface RectProps extends ShapeProps {
  x?: number
  y?: number
  width: number
  height: number
  rx?: number
}
export interface GradientProps {
  id: string
  x1?: string
  y1?: string
  x2?: string
  y2?: string
  gradientUnits?: 'userSpaceOnUse' | 'objectBoundingBox'
  children?: ReactNode
}
export interface StopProps {
  offset: string
  stopColor: string
  stopOpacity?: number
}
