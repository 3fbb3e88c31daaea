import type {StyleProp, ViewStyle} from 'react-native'

export interface VideoViewProps {
  uri: string
  style?: StyleProp<ViewStyle>
  /** Read by screen readers. */
  label: string
  autoPlay?: boolean
  onEnd?: () => void
  onError?: () => void
}
/** Exported as `VideoView`: with the phone's own controls, scaled to fit. Load it when it is opened. */
