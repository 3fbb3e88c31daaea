import {type ReactNode, useEffect, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {orientation} from '@/platform/orientation'
import {Circle, Path, Svg} from '@/platform/svg'
import {VideoView} from '@/platform/video'
import {useCommonLabel} from '../displayable'
import {useIsCovered} from '../hooks'
import {Header} from '../bars/Header'
import {FadeLayer} from './image-viewer/FadeLayer'
import {Page} from './image-viewer/Page'
import {SwipeRow} from './image-viewer/SwipeRow'
import {type Size, usePager} from './image-viewer/usePager'
import {Touchable} from '../buttons/Touchable'
import {colorTokens, dimensions, HEIGHT, typography, WIDTH} from '../tokens'

export interface ViewerItem {
  /** The picture, or the thumbnail of a video. */
  url: string
  isYouTube?: boolean
  youtubeEmbedUrl?: string
  /** "VIDEO" for a video file. */
  mediaType?: string
  videoUrl?: string
  /** Shown under the counter while this item is visible. */
  footerComponent?: ReactNode
}
interface ImageViewerProps {
  visible: boolean
  imageUrls: readonly ViewerItem[]
  activeIndex?: number
  onClose: () => void
}

/** Pictures and videos over the whole screen. Heavy: load it when the first thumbnail is pressed. */
export function ImageViewer({visible, imageUrls, activeIndex, onClose}: ImageViewerProps) {
  const commonLabel = useCommonLabel()
  const isCovered = useIsCovered()
  const [videoUri, setVideoUri] = useState('')
  const firstItem = activeIndex === undefined ? undefined : imageUrls[activeIndex]

  // If the viewer opens with a video, that plays at once. The state is undefined while the viewer is closed.
  const firstVideoUrl = firstItem?.mediaType === 'VIDEO' ? firstItem.videoUrl : undefined
  const [autoPlayUrl, setAutoPlayUrl] = useState<string>()
  if (visible && autoPlayUrl === undefined) setAutoPlayUrl(firstVideoUrl ?? '')
  if (!visible && autoPlayUrl !== undefined) setAutoPlayUrl(undefined)
  useEffect(() => {
    if (autoPlayUrl) return clock.after(100, () => setVideoUri(autoPlayUrl))
  }, [autoPlayUrl])

  const leaveVideo = () => {
    // With a single item there is nothing to go back to, so the viewer closes as well.
    const isOnlyItem = imageUrls.length === 1
    if (isOnlyItem) onClose()
    clock.after(isOnlyItem ? 150 : 0, () => setVideoUri(''))
  }
  return (
    <FadeLayer visible={visible} onBack={onClose}>
      <Pages
        items={imageUrls}
        firstIndex={Math.max(0, Math.min(activeIndex ?? 0, imageUrls.length - 1))}
        onClose={onClose}
        onPlay={setVideoUri}
      />
      <FadeLayer visible={videoUri !== ''} onBack={leaveVideo}>
        <View style={styles.player}>
          <Header
            hideBottomBorder
            containerStyle={styles.transparent}
            leftIconButtonType={{color: colorTokens.white, onPress: leaveVideo}}
          />
          {videoUri !== '' && (
            <VideoView uri={videoUri} label={commonLabel('play')} autoPlay isPaused={isCovered} style={styles.fill} />
          )}
        </View>
      </FadeLayer>
    </FadeLayer>
  )
}

interface PagesProps {
  items: readonly ViewerItem[]
  firstIndex: number
  onClose: () => void
  onPlay: (uri: string) => void
}

function Pages({items, firstIndex, onClose, onPlay}: PagesProps) {
  const commonLabel = useCommonLabel()
  const [hasControls, setHasControls] = useState(true)
  const [isLandscape, setIsLandscape] = useState(false)
  const [phoneSize, setPhoneSize] = useState<Size>({width: WIDTH, height: HEIGHT})
  // A browser window does not rotate, so there the viewer itself is rotated.
  const isViewRotated = isLandscape && device.isBrowser
  const size = isViewRotated ? {width: phoneSize.height, height: phoneSize.width} : phoneSize

  const pager = usePager({
    count: items.length,
    firstIndex,
    size,
    isRotated: isViewRotated,
    canZoom: page => !items[page]?.isYouTube,
    onTap: () => setHasControls(shown => !shown),
    onSwipeDown: onClose,
  })
  const {index, turnPage} = pager

  useEffect(() => {
    if (!isLandscape) return
    void orientation.lock('landscape')
    return () => void orientation.lock('portrait')
  }, [isLandscape])

  const arrowKeys = {
    onKeyDown: ({key}: {key: string}) => {
      if (key === 'ArrowRight') turnPage(1)
      if (key === 'ArrowLeft') turnPage(-1)
    },
  }
  const current = items[index]
  return (
    <View
      style={styles.background}
      onLayout={({nativeEvent: {layout}}) => setPhoneSize({width: layout.width, height: layout.height})}
    >
      <View
        style={[
          styles.pages,
          size,
          isViewRotated && {
            left: (size.height - size.width) / 2,
            top: (size.width - size.height) / 2,
            transform: [{rotate: '90deg'}],
          },
        ]}
      >
        <SwipeRow
          {...arrowKeys}
          pager={pager}
          count={items.length}
          size={size}
          tabIndex={0}
          accessibilityActions={[
            {name: 'increment', label: commonLabel('next')},
            {name: 'decrement', label: commonLabel('previous')},
          ]}
          onAccessibilityAction={({nativeEvent}) => turnPage(nativeEvent.actionName === 'increment' ? 1 : -1)}
        >
          {(page, isCurrent) => <Page item={items[page]!} size={size} isCurrent={isCurrent} onPlay={onPlay} />}
        </SwipeRow>

        {hasControls && (
          <>
            <View style={styles.header}>
              <Header
                hideBottomBorder
                containerStyle={styles.transparent}
                leftIconButtonType={{color: colorTokens.white, onPress: onClose}}
              />
            </View>
            <View style={[styles.footer, {width: size.width}]}>
              <View style={styles.footerRow}>
                <View style={styles.counter}>
                  <Text role="status" style={styles.counterText}>
                    {index + 1}/{items.length}
                  </Text>
                </View>
                <Touchable
                  aria-label={commonLabel('rotate')}
                  aria-pressed={isLandscape}
                  onPress={() => setIsLandscape(!isLandscape)}
                  style={styles.rotate}
                >
                  <RotateIcon />
                </Touchable>
              </View>
              {!!current?.footerComponent && <View style={styles.itemFooter}>{current.footerComponent}</View>}
            </View>
          </>
        )}
      </View>
    </View>
  )
}

const RotateIcon = () => (
  <Svg width={36} height={36} viewBox="0 0 36 36" fill="none">
    <Circle cx={18} cy={18} r={18} fill="#191B1F" />
    <Path
      d="M14 11.5h8a1 1 0 0 1 1 1v11a1 1 0 0 1-1 1h-8a1 1 0 0 1-1-1v-11a1 1 0 0 1 1-1ZM17 22.5h2M8 15a10.5 10.5 0 0 1 7-7l-2-1.5M15 8l-1.5 2M28 21a10.5 10.5 0 0 1-7 7l2 1.5M21 28l1.5-2"
      stroke="white"
      strokeWidth={1.2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
)

const styles = StyleSheet.create({
  fill: {flex: 1},
  background: {flex: 1, backgroundColor: colorTokens.black, overflow: 'hidden'},
  pages: {position: 'absolute'},
  header: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2},
  transparent: {backgroundColor: 'transparent'},
  footer: {
    position: 'absolute',
    bottom: 0,
    minHeight: 105,
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
    padding: 16,
    paddingBottom: dimensions.safeAreaBottom || 16,
  },
  footerRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  counter: {
    backgroundColor: 'grey',
    borderRadius: 15,
    overflow: 'hidden',
    paddingVertical: 6,
    paddingHorizontal: 12,
    minWidth: 44,
    alignItems: 'center',
  },
  counterText: {...typography.Small, color: colorTokens.white},
  rotate: {width: 36, height: 36, borderRadius: 18, overflow: 'hidden'},
  itemFooter: {marginTop: 4},
  player: {flex: 1, backgroundColor: 'black'},
})
