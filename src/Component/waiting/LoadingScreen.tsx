import {ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {HEIGHT, WIDTH, appColors} from '../tokens'
import {useWaitingSign} from './useWaitingSign'

interface LoadingScreenProps {
  /** Lies dimmed over the whole window. */
  fullscreen?: boolean
  customStyle?: StyleProp<ViewStyle>
}

export function LoadingScreen({fullscreen = false, customStyle}: LoadingScreenProps) {
  const sign = useWaitingSign()
  return fullscreen ? (
    <View {...sign} style={[overlayStyles.box, customStyle]}>
      <ActivityIndicator aria-hidden size="large" color={appColors.main} />
      <View style={overlayStyles.dim} />
    </View>
  ) : (
    <View {...sign} style={[overlayStyles.inline, customStyle]}>
      <ActivityIndicator aria-hidden size="small" color={appColors.main} />
    </View>
  )
}

export const overlayStyles = StyleSheet.create({
  inline: {flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  box: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: WIDTH,
    height: HEIGHT,
    zIndex: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dim: {
    position: 'absolute',
    top: -100,
    left: 0,
    width: WIDTH,
    height: HEIGHT + 100,
    zIndex: 10,
    backgroundColor: 'rgba(0,0,0,0.21)',
  },
})
