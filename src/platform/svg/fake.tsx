import {View} from 'react-native'
import type {ShapeProps, SvgProps} from './types'

/** An empty view of the same size, without the shapes. */
export const Svg = ({width, height}: SvgProps) => <View style={{width, height}} />
const Nothing = (_: ShapeProps & Record<string, unknown>) => null

export const G = Nothing
export const Path = Nothing
export const Circle = Nothing
export const Ellipse = Nothing
export const Rect = Nothing
export const Defs = Nothing
export const ClipPath = Nothing
export const LinearGradient = Nothing
export const Stop = Nothing

export type * from './types'
