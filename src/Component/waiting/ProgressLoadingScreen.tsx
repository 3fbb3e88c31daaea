import {type StyleProp, View, type ViewStyle} from 'react-native'
import {overlayStyles} from './LoadingScreen'
import {ProgressCircle} from './ProgressCircle'

interface ProgressLoadingScreenProps {
  fullscreen?: boolean
  customStyle?: StyleProp<ViewStyle>
}

export function ProgressLoadingScreen({fullscreen = false, customStyle}: ProgressLoadingScreenProps) {
  return fullscreen ? (
    <View style={[overlayStyles.box, customStyle]}>
      <ProgressCircle size={44} />
      <View style={overlayStyles.dim} />
    </View>
  ) : (
    <View style={[overlayStyles.inline, customStyle]}>
      <ProgressCircle size={24} />
    </View>
  )
}
