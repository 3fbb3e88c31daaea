import {useCallback, useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {colorTokens, dimensions, typography, WIDTH} from '@/Component/tokens'
import type {ScreenProps} from '@/core'
import type {CropParams} from './cropGeometry'
import {closeAfterSave} from '../components/closeAfterSave'
import {ImageCropper} from './ImageCropper'
import {useCropUpload} from './useCropUpload'

export interface UserAvatarCropperParams {
  /** The picked photo, which has already been uploaded. */
  logoUrl: string
  mediaCategory?: string
  /** Called with the URL of the cropped picture, just before the screen closes. */
  onSave: (url: string) => void
}

const cropAreaSize = WIDTH - 32

export function UserAvatarCropperScreen({navigation, route}: ScreenProps<UserAvatarCropperParams>) {
  const {logoUrl, mediaCategory, onSave} = route.params
  const params = useRef<CropParams>(undefined)
  const keepParams = useCallback((next: CropParams) => {
    params.current = next
  }, [])
  const cropAndUpload = useCropUpload({imageUri: logoUrl, cropAreaSize, mediaCategory})

  const choose = async () => {
    const url = await cropAndUpload(params.current)
    if (!url) return
    onSave(url)
    closeAfterSave(navigation)
  }
  return (
    <View style={styles.screen}>
      <Text role="heading" style={styles.title}>
        <FormattedMessage id="userAvatarCropper.header" defaultMessage="移動及縮放" />
      </Text>
      <View style={styles.window}>
        <ImageCropper
          imageUri={logoUrl}
          cropAreaWidth={cropAreaSize}
          cropAreaHeight={cropAreaSize}
          setCropperParams={keepParams}
        />
      </View>
      <View style={styles.footer}>
        <RippleButton
          text
          textLabelStyle={styles.button}
          onPress={navigation.goBack}
          label={<FormattedMessage id="userAvatarCropper.cancel" defaultMessage="取消" />}
        />
        <RippleButton
          text
          textLabelStyle={styles.button}
          onPress={() => void choose()}
          label={<FormattedMessage id="userAvatarCropper.choose" defaultMessage="選擇" />}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', backgroundColor: colorTokens.darkOverlay80},
  title: {...typography.Large, color: colorTokens.white, marginTop: dimensions.statusBarHeight + 80, marginBottom: 54},
  window: {borderRadius: cropAreaSize / 2, overflow: 'hidden'},
  footer: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: dimensions.safeAreaBottom || 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  button: {color: colorTokens.white},
})
