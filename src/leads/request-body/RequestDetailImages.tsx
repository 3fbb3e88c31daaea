import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {useIntl} from 'react-intl'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {lazyPart} from '@/Component/layout/lazyPart'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, WIDTH} from '@/Component/tokens'
import type {RequestImage} from '../requests'

const ImageViewer = lazyPart(() => import('./ImageViewer').then(m => m.ImageViewer))

/** The pictures of one answer; a press opens them full screen. */
export function RequestDetailImages({imageList}: {imageList: RequestImage[]}) {
  const {formatMessage} = useIntl()
  const photo = formatMessage({id: 'quoteTemplate.photo', defaultMessage: '照片'})
  const [viewer, setViewer] = useState<{index: number; visible: boolean}>()
  useEffect(() => ImageViewer.preload(), [])
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.strip}
      >
        {imageList.map(({label, url}, index) => (
          <Touchable
            key={`${index}-${url}`}
            aria-label={`${label || photo} ${index + 1}/${imageList.length}`}
            onPress={() => setViewer({index, visible: true})}
          >
            <CachedImage source={{uri: url}} style={styles.thumbnail} resizeMode="contain" />
          </Touchable>
        ))}
      </ScrollView>
      {viewer && (
        <ImageViewer
          visible={viewer.visible}
          activeIndex={viewer.index}
          imageUrls={imageList}
          onClose={() => setViewer({index: 0, visible: false})}
        />
      )}
    </>
  )
}

const SIDE = WIDTH / 3 + 10

const styles = StyleSheet.create({
  // As wide as the screen, so that a cut-off picture shows that there are more.
  scroll: {marginHorizontal: -16},
  strip: {columnGap: 10, paddingHorizontal: 16},
  thumbnail: {width: SIDE, height: SIDE, borderRadius: 4, backgroundColor: colorTokens.grey5},
})
