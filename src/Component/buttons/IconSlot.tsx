import {cloneElement, isValidElement, type ReactElement} from 'react'
import type {ImageSourcePropType, ImageStyle, StyleProp, ViewStyle} from 'react-native'
import {CachedImage} from '../pictures/CachedImage'
import type {IconProps} from '../icons'

/** One of the app's icons, another element, or an image. */
export type IconSource = ReactElement | ImageSourcePropType

interface IconSlotProps {
  icon: IconSource
  size: number
  /** By default the icon keeps its own colours. */
  color?: string
  style?: StyleProp<ViewStyle>
}

/** Renders any kind of icon in the given size and colour. */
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
