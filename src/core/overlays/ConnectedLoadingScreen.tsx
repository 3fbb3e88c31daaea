import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {colorTokens, HEIGHT, WIDTH} from '@/Component/tokens'
import {useAppSelector} from '../hooks'
import {useShellTexts} from '../navigation/texts'

/** Blocks the whole app while a request runs that nothing may cross; even when transparent. */
export function ConnectedLoadingScreen() {
  const isLoading = useAppSelector(state => state.app.loading)
  const isTransparent = useAppSelector(state => state.app.transparentLoading)
  const isStill = useAppSelector(state => state.app.noLoadingAnimation)
  const texts = useShellTexts()
  if (!isLoading) return null
  return (
    <View
      accessibilityLabel={texts.loading}
      accessibilityRole="progressbar"
      aria-busy
      style={[styles.cover, !isTransparent && styles.dim]}
    >
      {!isTransparent && !isStill && <ActivityIndicator color={colorTokens.white} size="large" />}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: WIDTH,
    height: HEIGHT,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dim: {backgroundColor: 'rgba(0,0,0,0.5)'},
})
