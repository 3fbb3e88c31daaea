import type {StyleProp, ViewStyle} from 'react-native'

export interface VideoViewProps {
  uri: string
  style?: StyleProp<ViewStyle>
  /** Read by screen readers. */
  label: string
  autoPlay?: boolean
  /** Somebody looks at something else. Only a press lets it go on. */
  isPaused?: boolean
}
/** Exported as `VideoView`: with the phone's own controls, scaled to fit. Load it when it is opened. */
