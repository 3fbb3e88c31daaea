import {ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {HEIGHT, WIDTH, appColors} from '../tokens'
import {useLoadingProps} from './useLoadingProps'

interface LoadingScreenProps {
  /** Covers the whole window with a dimmed background. */
  fullscreen?: boolean
  customStyle?: StyleProp<ViewStyle>
}

export function LoadingScreen({fullscreen = false, customStyle}: LoadingScreenProps) {
  const loadingProps = useLoadingProps()
  return fullscreen ? (
    <View {...loadingProps} style={[overlayStyles.box, customStyle]}>
      <ActivityIndicator aria-hidden size="large" color={appColors.main} />
      <View style={overlayStyles.dim} />
    </View>
  ) : (
    <View {...loadingProps} style={[overlayStyles.inline, customStyle]}>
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
    // Also covers a header above the parent.
    top: -100,
    left: 0,
    width: WIDTH,
    height: HEIGHT + 100,
    zIndex: 10,
    backgroundColor: 'rgba(0,0,0,0.21)',
  },
})
