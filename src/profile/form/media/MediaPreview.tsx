import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {PlaySVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'

interface MediaPreviewProps {
  imageUrl: string
  isCover?: boolean
  isVideo?: boolean
}

/** Shows one picture uncropped, across the width of the screen. */
export function MediaPreview({imageUrl, isCover = false, isVideo = false}: MediaPreviewProps) {
  return (
    <View style={styles.band}>
      <CachedImage source={{uri: imageUrl}} resizeMode="contain" style={styles.picture} />
      {isCover && (
        <Text style={styles.cover}>
          <FormattedMessage id="profile.mediaForms.cover" defaultMessage="封面圖" />
        </Text>
      )}
      {isVideo && <PlaySVGIcon width={40} height={40} color={colorTokens.white} style={styles.play} />}
    </View>
  )
}

const height = (WIDTH * 212) / 375

const styles = StyleSheet.create({
  band: {width: WIDTH, height, alignItems: 'center', backgroundColor: colorTokens.grey10},
  picture: {width: WIDTH - 48, height},
  cover: {
    ...typography.Small,
    position: 'absolute',
    top: 10,
    left: 8,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colorTokens.white,
  },
  play: {position: 'absolute', top: (height - 40) / 2},
})
