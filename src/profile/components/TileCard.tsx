import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {IconButton} from '@/Component/buttons/IconButton'
import {Touchable} from '@/Component/buttons/Touchable'
import type {Displayable} from '@/Component/displayable'
import {useCommonLabel} from '@/Component/displayable'
import {DeleteSVGIcon, DragSVGIcon, PencilSVGIcon, PlaySVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, typography} from '@/Component/tokens'

interface TileCardProps {
  imageUrl?: string
  caption: Displayable
  /** Counts from 1. Screen readers use it to say which card a button belongs to. */
  position: number
  isCover?: boolean
  showPlayIcon?: boolean
  /** A press on the picture. */
  onPress?: () => void
  onEditPress: () => void
  onDeletePress: () => void
}

/** One picture in a `TileScreen`, with its caption and buttons to edit and delete it. */
export function TileCard({
  imageUrl,
  caption,
  position,
  isCover = false,
  showPlayIcon = false,
  onPress,
  onEditPress,
  onDeletePress,
}: TileCardProps) {
  const commonLabel = useCommonLabel()
  const {formatMessage} = useIntl()
  const name = formatMessage({id: 'viewComponent.profile.media', defaultMessage: '媒體檔案'})
  return (
    <View style={styles.card}>
      <CachedImage source={{uri: imageUrl}} resizeMode="cover" style={styles.picture} />
      {showPlayIcon && <PlaySVGIcon width={60} height={60} color={colorTokens.white} style={styles.play} />}
      {onPress && <Touchable aria-label={`${name} ${position}`} onPress={onPress} style={StyleSheet.absoluteFill} />}
      <View style={styles.handle}>
        <DragSVGIcon width={20} height={20} color={colorTokens.white} />
      </View>
      <View style={styles.buttons}>
        <IconButton
          size={32}
          color="white"
          iconColor="black"
          icon={<PencilSVGIcon />}
          aria-label={`${commonLabel('edit')} ${position}`}
          onPress={onEditPress}
        />
        <IconButton
          size={32}
          color="white"
          iconColor="black"
          icon={<DeleteSVGIcon />}
          aria-label={`${commonLabel('delete')} ${position}`}
          onPress={onDeletePress}
        />
      </View>
      <View style={styles.bottom}>
        {isCover && (
          <Text style={styles.tag}>
            <FormattedMessage id="editProfile.profileEditMedia.cover" defaultMessage="封面" />
          </Text>
        )}
        <View style={styles.band}>
          <Text numberOfLines={2} style={styles.caption}>
            {caption}
          </Text>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colorTokens.grey10,
  },
  picture: {width: '100%', height: '100%'},
  play: {position: 'absolute', top: 42, left: 0, right: 0, alignItems: 'center'},
  handle: {
    position: 'absolute',
    top: 8,
    left: 8,
    padding: 2,
    borderRadius: 12,
    backgroundColor: colorTokens.black50,
    pointerEvents: 'none',
  },
  buttons: {position: 'absolute', top: 8, right: 8, rowGap: 8},
  bottom: {position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'flex-start', pointerEvents: 'none'},
  tag: {
    ...typography.Tiny,
    margin: 8,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colorTokens.white,
  },
  band: {
    alignSelf: 'stretch',
    height: 48,
    justifyContent: 'center',
    paddingHorizontal: 8,
    backgroundColor: colorTokens.black80,
  },
  caption: {...typography.Tiny, color: colorTokens.white},
})
