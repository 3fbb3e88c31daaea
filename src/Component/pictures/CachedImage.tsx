import {type ImageStyle, StyleSheet} from 'react-native'
import {CachedPicture} from '@/platform/image'
import type {CachedPictureProps} from '@/platform/image/types'

/** The app's usual image component. A `tintColor` in the style recolours a picture of one colour. */
export function CachedImage({style, tintColor, ...rest}: CachedPictureProps) {
  const tint = tintColor ?? (StyleSheet.flatten(style) as ImageStyle | undefined)?.tintColor
  return <CachedPicture {...rest} style={style} tintColor={typeof tint === 'string' ? tint : undefined} />
}
