import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {colorTokens} from '@/Component/tokens'
import {useAppSelector} from '../hooks'
import {useShellTexts} from '../navigation/texts'

/** The loading overlay. It blocks the whole app, open sheets included, even when it is transparent. */
export function ConnectedLoadingScreen() {
  const isLoading = useAppSelector(state => state.app.loading)
  const isTransparent = useAppSelector(state => state.app.transparentLoading)
  const isStill = useAppSelector(state => state.app.noLoadingAnimation)
  const texts = useShellTexts()
  return (
    <ModalLayer visible={isLoading}>
      <View
        accessibilityLabel={texts.loading}
        accessibilityRole="progressbar"
        aria-busy
        style={[styles.cover, !isTransparent && styles.dim]}
      >
        {!isTransparent && !isStill && <ActivityIndicator aria-hidden color={colorTokens.white} size="large" />}
      </View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  cover: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  dim: {backgroundColor: 'rgba(0,0,0,0.5)'},
})
