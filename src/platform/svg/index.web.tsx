import {createElement, type ComponentType} from 'react'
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

/** React renders a DOM element by its tag name, so no component is needed around it. */
const element = <Props,>(name: string) => name as unknown as ComponentType<Props>

// Icons keep their size where space is short. Screen readers skip them and read the parent's label.
const fixedSize = {flexShrink: 0}
export const Svg = (props: SvgProps) =>
  createElement('svg', {...props, style: fixedSize, 'aria-hidden': true, focusable: false})

export const G = element<ShapeProps>('g')
export const Path = element<PathProps>('path')
export const Circle = element<CircleProps>('circle')
export const Ellipse = element<EllipseProps>('ellipse')
export const Rect = element<RectProps>('rect')
export const Defs = element<ShapeProps>('defs')
export const ClipPath = element<ShapeProps>('clipPath')
export const LinearGradient = element<GradientProps>('linearGradient')
export const Stop = element<StopProps>('stop')

export type * from './types'
