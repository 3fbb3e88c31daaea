import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {PlaySVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {isSafeMedia} from '../media'
import {useMediaViewer} from '../MediaViewer'
import type {DisplayMessage} from '../messageModel'
import {LinkedText} from './LinkedText'
import {Picture} from './Picture'
import {quoteUpdated} from './SystemNotice'

interface ContentProps {
  message: DisplayMessage
  onLongPress: () => void
}

/** Text with its links, a picture, a video, or a picture with text. */
export const MessageContent = ({message, onLongPress}: ContentProps) => (
  <>
    {/* Keyed by row: the pro's own picture gets a new URL after the upload, and must not show a spinner again. */}
    {!!message.image && (
      <Picture
        key={message.rowKey ?? message.image}
        address={message.image}
        style={styles.picture}
        onLongPress={onLongPress}
      />
    )}
    {!!message.video && <VideoMessageBubble message={message} onLongPress={onLongPress} />}
    {message.isQuotePrice ? (
      <Text style={styles.text}>{quoteUpdated}</Text>
    ) : (
      !!message.text && <LinkedText text={message.text} isOwner={message.isOwner} onLongPress={onLongPress} />
    )}
  </>
)

function VideoMessageBubble({message: {video, thumbnailUrl = ''}, onLongPress}: ContentProps) {
  const open = useMediaViewer()
  const commonLabel = useCommonLabel()
  const play = () => {
    if (isSafeMedia(video)) open({url: thumbnailUrl, mediaType: 'VIDEO', videoUrl: video})
  }
  return (
    <Touchable
      aria-label={commonLabel('openVideo')}
      onPress={play}
      delayLongPress={300}
      onLongPress={onLongPress}
      style={styles.video}
    >
      {!!thumbnailUrl && (
        <CachedImage source={{uri: thumbnailUrl}} resizeMode="cover" style={StyleSheet.absoluteFill} />
      )}
      <View style={styles.play}>
        <PlaySVGIcon width={40} height={40} color={colorTokens.white} />
      </View>
    </Touchable>
  )
}

const side = WIDTH * 0.7
const styles = StyleSheet.create({
  text: {...typography.BodyLight, marginHorizontal: 4},
  picture: {width: side, height: side, marginTop: 6, marginLeft: 8, marginBottom: 4},
  video: {
    width: side,
    height: side,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colorTokens.grey15,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 4,
  },
  play: {borderRadius: 20, backgroundColor: colorTokens.black50},
})
