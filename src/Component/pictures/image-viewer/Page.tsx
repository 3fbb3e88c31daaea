import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {WebView} from '@/platform/web-view'
import {CachedImage} from '../CachedImage'
import {useCommonLabel} from '../../displayable'
import {PlaySVGIcon} from '../../icons'
import {Touchable} from '../../buttons/Touchable'
import {colorTokens, WIDTH} from '../../tokens'
import type {ViewerItem} from '../ImageViewer'
import type {Size} from './usePager'

const PLAY_SIZE = 64

interface PageProps {
  item: ViewerItem
  size: Size
  isCurrent: boolean
  onPlay: (uri: string) => void
}

// No higher than the video, so that a swipe above or below it turns the page. `flex` overrides the default of web
// views, which is to fill their parent.
const videoFrame = {flex: -1, width: WIDTH - 32, height: WIDTH / 2}

export function Page({item, size, isCurrent, onPlay}: PageProps) {
  const commonLabel = useCommonLabel()
  const [imageSize, setImageSize] = useState<Size | null>(null)

  if (item.isYouTube) {
    // Only the current page loads the player, and only from a web address.
    return isCurrent && /^https?:/i.test(item.youtubeEmbedUrl ?? '') ? (
      <WebView source={{uri: item.youtubeEmbedUrl!}} title="YouTube" style={videoFrame} />
    ) : (
      <CachedImage source={{uri: item.url}} resizeMode="contain" style={videoFrame} />
    )
  }
  const fitted = fitInto(size, imageSize)
  return (
    <View style={fitted}>
      <CachedImage source={{uri: item.url}} resizeMode="contain" style={styles.fill} onLoad={setImageSize} />
      {item.mediaType === 'VIDEO' && !!item.videoUrl && (
        <Touchable
          aria-label={commonLabel('play')}
          onPress={() => onPlay(item.videoUrl!)}
          style={[styles.play, {top: fitted.height / 2.7, left: (fitted.width - PLAY_SIZE) / 2}]}
        >
          <PlaySVGIcon width={PLAY_SIZE} height={PLAY_SIZE} color={colorTokens.white} />
        </Touchable>
      )}
    </View>
  )
}

/** The largest size at which the whole image fits into the page. */
function fitInto(page: Size, image: Size | null): Size {
  if (!image?.width || !image.height) return page
  const scale = Math.min(page.width / image.width, page.height / image.height)
  return {width: image.width * scale, height: image.height * scale}
}

const styles = StyleSheet.create({
  fill: {width: '100%', height: '100%'},
  play: {position: 'absolute'},
})
