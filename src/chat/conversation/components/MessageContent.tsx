import {useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {PlaySVGIcon, RefreshSVGIcon} from '@/Component/icons'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {openAddress} from '@/core'
import {useLabels} from '../labels'
import {partsOf} from '../linkedText'
import {isSafeMedia} from '../media'
import {useMediaViewer} from '../MediaViewer'
import type {DisplayMessage} from '../messageModel'
import {quoteUpdated} from './SystemNotice'

interface ContentProps {
  message: DisplayMessage
  onLongPress: () => void
}

/** Text with its links, a picture, a video, or a picture with text. */
export const MessageContent = ({message, onLongPress}: ContentProps) => (
  <>
    {!!message.image && <ImageBubble key={message.image} message={message} onLongPress={onLongPress} />}
    {!!message.video && <VideoMessageBubble message={message} onLongPress={onLongPress} />}
    {message.isQuotePrice
      ? <Text style={styles.text}>{quoteUpdated}</Text>
      : !!message.text && <LinkedText text={message.text} isOwner={message.isOwner} />}
  </>
)

function LinkedText({text, isOwner}: {text: string; isOwner: boolean}) {
  const parts = useMemo(() => partsOf(text), [text])
  return (
    <Text style={styles.text}>
      {parts.map(({text: part, address}, at) => address
        ? (
          <Text key={at} role="link" style={[styles.link, isOwner && styles.ownLink]} onPress={() => void openAddress(address)}>
            {part}
          </Text>
        )
        : part)}
    </Text>
  )
}

/** On a bad line a picture takes its time, or does not come until it is asked for again. */
function ImageBubble({message: {image = ''}, onLongPress}: ContentProps) {
  const open = useMediaViewer()
  const label = useLabels()
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading')
  const hasFailed = status === 'failed'
  return (
    <Touchable
      aria-label={label(hasFailed ? 'loadAgain' : 'fullScreen')}
      onPress={() => hasFailed ? setStatus('loading') : open({url: image})}
      delayLongPress={300}
      onLongPress={onLongPress}
      style={styles.picture}
    >
      {status === 'loading' && <ProgressCircle />}
      {hasFailed ? <RefreshSVGIcon width={32} height={32} color={colorTokens.grey} /> : (
        <CachedImage
          source={{uri: image}}
          resizeMode="contain"
          style={styles.fill}
          onLoad={() => setStatus('shown')}
          onError={() => setStatus('failed')}
        />
      )}
    </Touchable>
  )
}

function VideoMessageBubble({message: {video, thumbnailUrl, thumbnail}, onLongPress}: ContentProps) {
  const open = useMediaViewer()
  const label = useLabels()
  const still = thumbnailUrl || thumbnail || ''
  const play = () => {
    if (isSafeMedia(video)) open({url: still, mediaType: 'VIDEO', videoUrl: video})
  }
  return (
    <Touchable aria-label={label('openVideo')} onPress={play} delayLongPress={300} onLongPress={onLongPress} style={styles.video}>
      {!!still && <CachedImage source={{uri: still}} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      <View style={styles.play}><PlaySVGIcon width={40} height={40} color={colorTokens.white} /></View>
    </Touchable>
  )
}

const side = WIDTH * 0.7
const styles = StyleSheet.create({
  text: {...typography.BodyLight, marginHorizontal: 4},
  link: {color: colorTokens.link, textDecorationLine: 'underline'},
  ownLink: {color: colorTokens.black},
  picture: {width: side, height: side, alignItems: 'center', justifyContent: 'center', marginBottom: 4},
  fill: {position: 'absolute', width: side, height: side, borderRadius: 13},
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
