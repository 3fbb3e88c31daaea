import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {CrossSVGIcon, DocumentSVGIcon} from '@/Component/icons'
import {ProgressBar} from '@/Component/bars/ProgressBar'
import {appColors, colorTokens} from '@/Component/tokens'
import {Touchable} from '@/Component/buttons/Touchable'

interface ThumbnailProps {
  type: 'image' | 'pdf' | (string & {})
  /** URL of the file, or its path on this phone. */
  uri: string
  /** Progress of the upload in percent. */
  progress?: number
  onDelete?: () => void
}

export function Thumbnail({type, uri, progress = 0, onDelete}: ThumbnailProps) {
  const {formatMessage} = useIntl()
  if (type !== 'image' && type !== 'pdf') return null
  return (
    <View style={styles.room}>
      <View style={styles.tile}>
        {type === 'image' ? (
          <CachedImage
            source={{uri: uri.startsWith('/') ? `file://${uri}` : uri}}
            style={styles.image}
            resizeMode="cover"
          />
        ) : (
          <DocumentSVGIcon width={32} height={32} color={colorTokens.grey50} />
        )}
        {progress > 0 && (
          <ProgressBar
            value={progress}
            total={100}
            hideText
            activeColor={appColors.main}
            containerStyle={styles.progress}
          />
        )}
      </View>
      {onDelete && (
        <Touchable
          aria-label={formatMessage({id: 'quoteTemplate.delete', defaultMessage: '刪除'})}
          hitSlop={12}
          onPress={onDelete}
          style={styles.delete}
        >
          <CrossSVGIcon width={14} height={14} color={colorTokens.white} />
        </Touchable>
      )}
    </View>
  )
}

export const TILE_SIDE = 80
/** Half of the delete button sticks out of its tile. */
const DELETE_SIDE = 20

const styles = StyleSheet.create({
  room: {paddingTop: DELETE_SIDE / 2},
  tile: {
    width: TILE_SIDE,
    height: TILE_SIDE,
    borderRadius: 8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.grey5,
  },
  image: {width: TILE_SIDE, height: TILE_SIDE},
  progress: {position: 'absolute', left: 8, right: 8, bottom: 8, height: 8},
  delete: {
    position: 'absolute',
    top: 0,
    left: -DELETE_SIDE / 2,
    width: DELETE_SIDE,
    height: DELETE_SIDE,
    borderRadius: DELETE_SIDE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.black,
  },
})
