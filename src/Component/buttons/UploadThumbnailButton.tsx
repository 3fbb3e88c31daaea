import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {PlatformTouchable} from './PlatformTouchable'
import {UploadSVGIcon} from '../icons'
import {WIDTH, appColors, colorTokens, typography} from '../tokens'

/** The tile that adds a picture. Without `onPress` it leaves the press to the uploader around it. */
export function UploadThumbnailButton({onPress}: {onPress?: () => void}) {
  const tile = (
    <>
      <UploadSVGIcon width={24} height={24} color={appColors.main} />
      <Text style={styles.label}>
        <FormattedMessage id="fileUploaderV2.selectPhoto" defaultMessage="選擇照片" />
      </Text>
    </>
  )
  return onPress ? (
    <PlatformTouchable isWithoutFeedback role="button" onPress={onPress} style={styles.tile}>
      {tile}
    </PlatformTouchable>
  ) : (
    <View style={styles.tile}>{tile}</View>
  )
}

const side = (WIDTH - 56) / 4
const styles = StyleSheet.create({
  tile: {
    width: side,
    height: side,
    borderRadius: 8,
    backgroundColor: colorTokens.grey5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: {...typography.Tiny, color: appColors.main, marginTop: 8, textAlign: 'center'},
})
