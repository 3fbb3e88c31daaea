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

// No higher than the video, so that a swipe above or below it turns the page.
const frame = {flex: -1, width: WIDTH - 32, height: WIDTH / 2}

export function Page({item, size, isCurrent, onPlay}: PageProps) {
  const commonLabel = useCommonLabel()
  const [natural, setNatural] = useState<Size | null>(null)

  if (item.isYouTube) {
    // Only the current page loads the player, and only from a web address.
    return isCurrent && /^https?:/i.test(item.youtubeEmbedUrl ?? '') ? (
      <WebView source={{uri: item.youtubeEmbedUrl!}} title="YouTube" style={frame} />
    ) : (
      <CachedImage source={{uri: item.url}} resizeMode="contain" style={frame} />
    )
  }
  const fitted = fit(natural, size)
  return (
    <View style={fitted}>
      <CachedImage source={{uri: item.url}} resizeMode="contain" style={styles.fill} onLoad={setNatural} />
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

/** The whole picture, as large as the page allows. */
function fit(natural: Size | null, page: Size): Size {
  if (!natural?.width || !natural.height) return page
  const scale = Math.min(page.width / natural.width, page.height / natural.height)
  return {width: natural.width * scale, height: natural.height * scale}
}

const styles = StyleSheet.create({
  fill: {width: '100%', height: '100%'},
  play: {position: 'absolute'},
})
