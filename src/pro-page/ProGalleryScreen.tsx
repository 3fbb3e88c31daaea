import {useEffect, useMemo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {FlashList} from '@/Component/lists/FlashList'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {colorTokens, WIDTH} from '@/Component/tokens'
import type {ScreenProps} from '@/core'
import {orientation} from '@/platform/orientation'
import type {ProMedia} from '@/profile'
import {ChipBar} from './gallery/ChipBar'
import {chipsOf, mapImagesForViewer, shownMedia} from './gallery/media'
import {MediaPicture} from './gallery/MediaPicture'
import type {GalleryParams} from './gallery/params'
import {useGalleryMedia} from './queries'
import {useOwnTexts} from './texts'
import {ImageViewer} from './usePictureViewer'

/** All photos and videos of a profile. Those of home carers can be filtered by subject. */
export function ProGalleryScreen({navigation, route}: ScreenProps<GalleryParams>) {
  const {proId, quoteId, projectId, isHomeCare = false, index: indexOnPage = 0, initialImage} = route.params
  const text = useOwnTexts()
  const media = useGalleryMedia(proId, {quoteId, projectId})
  const medias = media.data
  const [group, setGroup] = useState('all')
  const shown = useMemo(() => (isHomeCare ? shownMedia(medias, group) : medias), [medias, group, isHomeCare])
  const viewerItems = useMemo(() => shown.map(mapImagesForViewer), [shown])

  // Grouping by subject may have moved the pressed picture to another index than on the page.
  const pressedIndex = shown.findIndex(({thumbnailUrl, mediaUrl}) => (thumbnailUrl || mediaUrl) === initialImage)
  const initialIndex = pressedIndex < 0 ? indexOnPage : pressedIndex
  const [viewer, setViewer] = useState<{index?: number; visible: boolean}>({visible: Boolean(initialImage)})
  useEffect(() => void orientation.lock('portrait'), [])

  return (
    <View style={styles.screen}>
      <Header title={text('proGalleryScreen.title')} leftIconButtonType={{type: 'back', onPress: navigation.goBack}} />
      {isHomeCare && (
        <ChipBar
          items={chipsOf(medias).map(({label, value}) => ({label: text(label), value}))}
          selectedValue={group}
          onPress={setGroup}
        />
      )}
      {media.isError && !media.isLoading && !medias.length ? (
        <TryAgain error={media.error} onPress={() => void media.refetch()} />
      ) : (
        <FlashList
          data={shown}
          numColumns={2}
          keyExtractor={({id}, index) => `${id}-${index}`}
          renderItem={({item, index}) => (
            <Tile
              media={item}
              name={`${index + 1}/${shown.length}`}
              onPress={() => setViewer({index, visible: true})}
            />
          )}
          contentContainerStyle={styles.grid}
        />
      )}
      {viewerItems.length > 0 && (
        <ImageViewer
          visible={viewer.visible}
          activeIndex={viewer.index ?? initialIndex}
          imageUrls={viewerItems}
          onClose={() => setViewer({...viewer, visible: false})}
        />
      )}
    </View>
  )
}

function Tile({media, name, onPress}: {media: ProMedia; name: string; onPress: () => void}) {
  const commonLabel = useCommonLabel()
  return (
    <Touchable aria-label={`${commonLabel('photo')} ${name}`} onPress={onPress} style={styles.tile}>
      <MediaPicture media={media} playSize={48} />
    </Touchable>
  )
}

const SIDE = WIDTH / 2 - 24

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  grid: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: 100},
  tile: {width: SIDE, height: SIDE, margin: 4, borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey5},
})
