import {cloneElement, isValidElement, type ReactElement} from 'react'
import type {ImageSourcePropType, ImageStyle, StyleProp, ViewStyle} from 'react-native'
import {CachedImage} from '../pictures/CachedImage'
import type {IconProps} from '../icons'

/** An icon of the set, another drawn element, or a picture. */
export type IconSource = ReactElement | ImageSourcePropType

interface IconSlotProps {
  icon: IconSource
  size: number
  /** Left out, the icon keeps its own colours. */
  color?: string
  style?: StyleProp<ViewStyle>
}

/** Gives whatever a caller hands in as icon the size and colour of its place. */
export function IconSlot({icon, size, color, style}: IconSlotProps) {
  if (isValidElement<IconProps>(icon)) {
    return cloneElement(icon, {
      width: size,
      height: size,
      ...(color ? {color} : {}),
      ...(style ? {style: [icon.props.style, style]} : {}),
    })
  }
  return (
    <CachedImage
      source={icon as ImageSourcePropType}
      resizeMode="contain"
      tintColor={color}
      style={[{width: size, height: size}, style as StyleProp<ImageStyle>]}
    />
  )
}
