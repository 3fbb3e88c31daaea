import {cloneElement, isValidElement, type ReactElement} from 'react'
import type {ImageSourcePropType, ImageStyle, StyleProp} from 'react-native'
import {CachedImage} from '../CachedImage'

export interface GlyphProps {
  width?: number
  height?: number
  color?: string
}
/** A drawn icon, or a picture that is tinted. */
export type GlyphSource = ReactElement<GlyphProps> | ImageSourcePropType

interface Props {
  icon: GlyphSource
  size: number
  color?: string
  style?: StyleProp<ImageStyle>
}

export function Glyph({icon, size, color, style}: Props) {
  if (isValidElement<GlyphProps>(icon)) {
    return cloneElement(icon, {width: size, height: size, ...(color ? {color} : null)})
  }
  return <CachedImage source={icon as ImageSourcePropType} style={[{width: size, height: size, tintColor: color}, style]} />
}
