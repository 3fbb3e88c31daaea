import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {Header} from '@/Component/bars/Header'
import {CrossSVGIcon} from '@/Component/icons'
import {FadeLayer} from '@/Component/pictures/image-viewer/FadeLayer'
import {SwipeRow} from '@/Component/pictures/image-viewer/SwipeRow'
import {usePager} from '@/Component/pictures/image-viewer/usePager'
import {colorTokens, dimensions, HEIGHT, WIDTH} from '@/Component/tokens'
import {Touchable} from '@/Component/buttons/Touchable'

interface ImageViewerProps {
  visible: boolean
  imageUrls: readonly {url: string}[]
  /** Index of the picture that is shown first. */
  activeIndex?: number
  onClose: () => void
}

/** Shows a request's pictures full screen: swipe to the next one, pinch or double-tap to zoom. */
export function ImageViewer({visible, imageUrls, activeIndex = 0, onClose}: ImageViewerProps) {
  return (
    <FadeLayer visible={visible} onBack={onClose}>
      <Pages imageUrls={imageUrls} activeIndex={activeIndex} onClose={onClose} />
    </FadeLayer>
  )
}

const noAction = () => undefined
const canZoom = () => true

/** Mounted only while the viewer is open, so that each opening starts at its `activeIndex`. */
function Pages({imageUrls, activeIndex, onClose}: Required<Omit<ImageViewerProps, 'visible'>>) {
  const {formatMessage} = useIntl()
  const pager = usePager({
    count: imageUrls.length,
    firstIndex: activeIndex,
    size: pageSize,
    isRotated: false,
    canZoom,
    onTap: noAction,
    onSwipeDown: noAction,
  })
  return (
    <View style={styles.ground}>
      <View style={[styles.stage, pageSize]}>
        <SwipeRow pager={pager} count={imageUrls.length} size={pageSize}>
          {index => <CachedImage source={{uri: imageUrls[index]?.url}} style={styles.picture} resizeMode="contain" />}
        </SwipeRow>
      </View>
      <View style={styles.header}>
        <Header
          hideBottomBorder
          containerStyle={styles.transparent}
          title={`${pager.index + 1}/${imageUrls.length}`}
          titleStyle={styles.title}
          rightComponent={
            <Touchable
              onPress={onClose}
              style={styles.close}
              aria-label={formatMessage({id: 'common.error.closeButton', defaultMessage: '關閉'})}
            >
              <CrossSVGIcon width={16} height={16} color={colorTokens.white} />
            </Touchable>
          }
        />
      </View>
    </View>
  )
}

const BOTTOM = Math.min(dimensions.screenSafeAreaBottom, 40)
const pageSize = {width: WIDTH, height: HEIGHT - dimensions.navbarHeight - BOTTOM}

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: 'black', overflow: 'hidden'},
  stage: {position: 'absolute', top: dimensions.navbarHeight, left: 0},
  picture: {width: '100%', height: '100%'},
  header: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
  transparent: {backgroundColor: 'transparent'},
  title: {color: colorTokens.white},
  close: {width: 36, height: 36, alignItems: 'center', justifyContent: 'center'},
})
