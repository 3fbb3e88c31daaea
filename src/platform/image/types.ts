import type {ImageSourcePropType, ImageStyle, StyleProp} from 'react-native'

export interface CachedPictureProps {
  source: ImageSourcePropType | {uri?: string}
  style?: StyleProp<ImageStyle>
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center'
  tintColor?: string
  onLoad?: (size: {width: number; height: number}) => void
  onError?: () => void
  /** Leave it out for decorative pictures. */
  accessibilityLabel?: string
  testID?: string
}
