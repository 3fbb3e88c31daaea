import type {ImageSourcePropType, ImageStyle, StyleProp} from 'react-native'

export interface CachedPictureProps {
  source: ImageSourcePropType | {uri?: string}
  style?: StyleProp<ImageStyle>
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center'
  tintColor?: string
  onLoad?: (size: {width: number; height: number}) => void
  onError?: () => void
  /** Left out for pictures that only decorate. */
  accessibilityLabel?: string
  testID?: string
}
/** Exported as `CachedPicture`: kept on the phone's disk after the first load. */
