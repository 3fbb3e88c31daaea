import {memo, useState} from 'react'
import {type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {CachedImage} from './CachedImage'
import {DefaultAvatar} from './pictures'
import {colorsV1} from '../tokens'

interface UserAvatarProps {
  src?: string | null
  size?: number
  /** Always the default picture. */
  defaultLogo?: boolean
  /** Rounded corners instead of a circle. */
  useSquare?: boolean
  containerStyle?: StyleProp<ImageStyle>
}

/** The picture of a person or profile. Falls back to the default picture if there is none or it fails to load. */
export const UserAvatar = memo(function UserAvatar(props: UserAvatarProps) {
  const {src, size = 90, defaultLogo = false, useSquare = false, containerStyle} = props
  const [failedSrc, setFailedSrc] = useState<string | null>(null)
  const shape = {width: size, height: size, borderRadius: useSquare ? 8 : size / 2}
  if (src && !defaultLogo && src !== failedSrc) {
    return (
      <CachedImage
        source={{uri: src}}
        resizeMode="cover"
        style={[containerStyle, styles.avatar, shape]}
        onError={() => setFailedSrc(src)}
      />
    )
  }
  return (
    <View style={[styles.avatar as ViewStyle, shape]}>
      <DefaultAvatar size={size - 2} />
    </View>
  )
})

const styles = StyleSheet.create({
  avatar: {borderWidth: 1, borderColor: colorsV1.borderGrey, overflow: 'hidden'},
})
