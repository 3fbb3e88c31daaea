import type {StyleProp, ViewStyle} from 'react-native'

export interface VideoViewProps {
  uri: string
  style?: StyleProp<ViewStyle>
  /** Read by screen readers. */
  label: string
  autoPlay?: boolean
  /** Pauses the video. It continues only when the pro presses play. */
  isPaused?: boolean
}
